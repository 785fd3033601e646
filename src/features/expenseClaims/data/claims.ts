import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { rateText } from '@/core/format/money';
import { TokenManager } from '@/core/session/TokenManager';
import type { ScannedClaimData } from '@/features/documentScanner/data/reading/expenseClaim';
import type { Picture } from '@/platform/pictures';
import { ClaimStatus } from './statuses';

/** Whose claims are asked for. */
export const ClaimType = { PERSONAL: 'EMPLOYEE', ADMIN: 'ADMIN', MANAGER: 'MANAGER' } as const;
export type ClaimType = (typeof ClaimType)[keyof typeof ClaimType];

export const ExpenseClaimAction = { APPROVE: 'APPROVE', REJECT: 'REJECT' } as const;
export type ExpenseClaimAction = keyof typeof ExpenseClaimAction;

export const UserRole = { admin: 'admin', manager: 'manager', employee: 'employee', no_access: 'no_access' } as const;
export const DashboardActionType = { MANUAL_ENTRY: 'manual_entry', SCAN_RECEIPT: 'scan_receipt' } as const;

export const MAX_CAPTURE_PICTURE_CLAIMS = 3;

/** The id of an attachment; older claims keep a file's path. */
export type ClaimAttachment = number | string;

export interface ExpenseClaim {
  id: number;
  code: string;
  merchant?: string | null;
  userName?: string | null;
  spendDate?: string | null;
  expenseDate?: string | null;
  status?: string | null;
  /** The name under which it was filed together with others. */
  expenseGroup?: string | null;
  category?: string | null;
  /** In the currency of `getClaimCurrency`. */
  totalAmount?: number | null;
  taxAmount?: number | null;
  attachments?: ClaimAttachment[] | null;
  otherDetails?: string | null;
}

export interface ClaimsPage {
  content?: ExpenseClaim[] | null;
}

export interface ClaimStatusSummary {
  status: string;
  count?: number | null;
  totalAmount?: number | null;
}

export interface ExpenseCategory {
  id: number;
  name: string;
}

/** Employees who share their categories. */
export type ExpenseGroup = ExpenseCategory;

export interface NewCategory {
  groupIds: number[];
  name: string;
}

export interface RolesAnswer {
  groupRolesList?: { roles?: string[] | null }[] | null;
}

export interface UserRoleDetails {
  name: string;
  isAdmin: boolean;
}

/** A claim as it stands in a form. */
export interface ManualEntryData {
  merchant?: string;
  /** As typed; a number when it was read from a receipt. */
  totalAmount?: string | number;
  /** That of the receipt, until the user has entered the amount. */
  currency?: string;
  categoryId?: number;
  spendDate: string;
  otherDetails?: string;
  status: string;
  attachmentImageArray: Picture[];
}

/** The service spells both keys so. */
export interface GroupClaimBody {
  expneseGroupName?: string;
  expneses: (ManualEntryData & { currency: string })[];
}

/** Of a receipt that couldn't be read there is only the picture. */
export type AnalysedReceipt = Partial<ScannedClaimData<Picture>>;

/** Claims are in the currency of the organisation that employs the user, which needn't be the selected one's. */
export const getClaimCurrency = () => TokenManager.shared().getPeopleTenantCurrency() ?? '';

export function getUserRoleDetails(answer: RolesAnswer): UserRoleDetails {
  const roles = answer.groupRolesList?.[0]?.roles ?? [];
  if (roles.includes('ADMIN')) return { name: UserRole.admin, isAdmin: true };
  return { name: roles.includes('MANAGER') ? UserRole.manager : UserRole.employee, isAdmin: false };
}

export function getDefaultManualEntryData(): ManualEntryData {
  return { spendDate: getDateInYYYYMMDDFormat(new Date()), status: ClaimStatus.PENDING, attachmentImageArray: [] };
}

export function entryOfReceipt(receipt: AnalysedReceipt): ManualEntryData {
  const { documentDate, documentImageObject } = receipt;
  return {
    ...getDefaultManualEntryData(),
    merchant: receipt.docExpenseContactName,
    totalAmount: Number(receipt.docExpenseTotalAmount) || 0,
    currency: receipt.docExpenseCurrency,
    attachmentImageArray: documentImageObject ? [documentImageObject] : [],
    ...(documentDate && { spendDate: documentDate }),
  };
}

export const entryOfDraft = ({ merchant, totalAmount, spendDate, otherDetails }: ExpenseClaim): ManualEntryData => ({
  ...getDefaultManualEntryData(),
  merchant: merchant ?? undefined,
  totalAmount: totalAmount == null ? undefined : rateText(totalAmount),
  otherDetails: otherDetails ?? undefined,
  ...(spendDate && { spendDate: spendDate.slice(0, 10) }),
});

/** A claim with pictures is a draft until they have arrived. */
const firstStatus = (entry: ManualEntryData) => (entry.attachmentImageArray.length ? ClaimStatus.DRAFT : ClaimStatus.PENDING);

export function groupClaimBody(name: string, entries: ManualEntryData[]): GroupClaimBody {
  return {
    ...(name && { expneseGroupName: name }),
    expneses: entries.map((entry) => ({
      ...entry,
      currency: getClaimCurrency(),
      status: firstStatus(entry),
      attachmentImageArray: entry.attachmentImageArray.map((picture) => ({ ...picture, path: picture.uri })),
    })),
  };
}

export function singleClaimRecord(entry: ManualEntryData) {
  const { categoryId = '', merchant, otherDetails = '', spendDate } = entry;
  const unused = { attachments: [], invoiceNo: '', purpose: '', valid: true };
  const [currency, status, totalAmount] = [getClaimCurrency(), firstStatus(entry), Number(entry.totalAmount)];
  return { ...unused, categoryId, currency, merchant, otherDetails, spendDate, status, totalAmount };
}
