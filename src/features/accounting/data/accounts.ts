import type { CustomFieldInput } from '@/component/customFields/data/records';

export type Side = 'DEBIT' | 'CREDIT';

/** An account of the chart. */
export interface Account {
  id: number;
  /** What other records refer to it by. */
  code: string;
  /** The code that the user gave it. */
  accountCode?: string | null;
  name: string;
  description?: string | null;
  accountGroup?: string | null;
  accountGroupId?: number | null;
  accountNature?: string | null;
  currency?: string | null;
  exchangeRate?: number | null;
  status?: string | null;
  taxCode?: string | null;
  /** Its side tells debit from credit, never its sign. */
  openingBalance?: number | null;
  openingBalanceCdType?: string | null;
  openingBalanceEditable?: boolean | number | null;
  /** In the organisation's currency. */
  totalCOABalance?: number | null;
  totalCOABalanceInAccountCurrency?: number | null;
  customField?: CustomFieldInput[] | null;
  /** India: tax is deducted at source from what is booked here. */
  isTdsApplicable?: boolean | null;
  natureOfIncomePayment?: string | null;
}

/** Asks for the accounts of the groups named in `data`. */
export interface AccountsByGroups {
  url?: string;
  data: string[];
  /** Only those that are kept in it. */
  currencyCode?: string;
}

export interface AccountGroup {
  id: number;
  name: string;
}

/** One booking on an account. */
export interface GeneralLedgerEntry {
  jeCode: string;
  documentSequenceCode?: string | null;
  transactionType?: string | null;
  amountInDocumentCurrency?: number | null;
}

/** The body that creates or changes an account. What is not set travels as null. */
export class UpdateOrCreateAccountRequest {
  id: number | null = null;
  accountCode: string | null = null;
  name: string | null = null;
  code: string | null = null;
  description: string | null = null;
  taxCode: string | null = null;
  currency: string | null = null;
  accountGroup: string | null = null;
  accountGroupId: string | null = null;
  status: string | null = null;
  openingBalance: number | null = null;
  balance: number | null = null;
  totalBalance: number | null = null;
  totalCOABalance: number | null = null;
  openingBalanceCdType: string | null = null;
  accountNature: string | null = null;
  customField: CustomFieldInput[] | null = [];
  exchangerate: number | null = null;
  isTdsApplicable?: boolean;
  natureOfIncomePayment?: string;
}

export interface AddOpeningBalanceRequest {
  /** The account's `code`, not the one that the user gave it. */
  accountCode: string | null;
  openingBalance: number | null;
  cdType: string | null;
  exchangerate: number | null;
}

/** A locked account can be neither edited nor deleted. */
export const isLocked = ({ openingBalanceEditable }: Account) => openingBalanceEditable === false || openingBalanceEditable === 0;
