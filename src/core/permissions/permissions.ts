import { AppModules, type ByDocumentType, type DocumentType } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import {
  COA_GROUP,
  GOODS_RECEIPT_RECEIPT,
  hasOwnerRole,
  hasWriteAccess,
  INVENTORY_STOCK_ADJ,
  ORGANISATION_MANAGE_ROLE,
  PRODUCT_GROUP,
  SALE_ORDER,
} from './roles';

/** Most codes are their group's prefix and the action in small letters: EDIT_TAX of invoices is "erp_invoice_edit_tax". */
function codes<Prefix extends string, Action extends string>(prefix: Prefix, ...actions: Action[]) {
  return Object.fromEntries(actions.map((action) => [action, prefix + action.toLowerCase()])) as { [Name in Action]: `${Prefix}${Lowercase<Name>}` };
}

const record = ['VIEW', 'CREATE', 'EDIT', 'DELETE'] as const;
const exchange = ['IMPORT', 'EXPORT'] as const;
const prices = ['VIEW_PRICE', 'EDIT_PRICE', 'EDIT_DISCOUNT', 'EDIT_TAX'] as const;

/** The rights that the server grants one by one, under its names. */
export const PERMISSIONS_BY_MODULE = {
  INVOICE: codes('erp_invoice_', ...record, ...exchange, ...prices, 'FULFILL', 'SET_RECURRING', 'DESIGN', 'EMAIL', 'PRINT'),
  QUOTATION: codes('erp_quote_', ...record, ...exchange, ...prices, 'CONVERT', 'FULFILL'),
  SALES_ORDER: { TEST: 'erp_so_view' },
  BILL: {
    ...codes('erp_bill_', ...record, ...prices, 'PRINT', 'EMAIL', 'RECEIVE_GOODS', 'OFFSET_PAYMENTS', 'DESIGN', 'CREATE_PAYMENT_TXN'),
    RECURRING: 'erp_bill_set_recurring',
  },
  PURCHASE_ORDER: codes('erp_po_', ...record, ...exchange, ...prices, 'RECEIVE_GOODS', 'PRINT', 'EMAIL'),
  CONTACTS: codes('erp_contact_', ...record, ...exchange),
  PRODUCTS: codes('erp_product_', ...record, ...exchange),
  PURCHASE_SELL_RETURN: codes('erp_pur_sell_', ...record, ...exchange, 'CONVERT'),
  REPORTS: {
    ...codes('erp_rpt_', 'VIEW', 'EXPORT', 'VIEW_SMART'),
    CREATE: 'erp_rpt_create_smart',
    EDIT: 'erp_rpt_edit_smart',
    DELETE: 'erp_rpt_delete_smart',
  },
  WAREHOUSE: codes('erp_warehouse_', 'CREATE', 'EDIT', 'DELETE'),
  COA: codes('erp_coa_', ...record, ...exchange, 'CREATE_SUBTYPE'),
  CREDIT_DEBIT_NOTES: codes('erp_cndn_', ...record, ...exchange, 'APPLY_INV_BILL'),
  JOURNAL_ENTRY: codes('erp_je_', ...record, ...exchange),
  CUSTOM_FIELDS: codes('erp_cf_', 'CREATE', 'EDIT'),
  BANK: {
    ...codes('erp_bank_', 'RECONCILE', 'DELETE'),
    BANK_CONNECT: 'erp_bank_connect',
    IMPORT_STATEMENT: 'erp_bank_import_stmnt',
    EXPORT_BANK_TRANSACTION: 'erp_bank_export_bank_txn',
  },
  EXPENSE: { ...codes('erp_expense_', ...record, ...exchange), ATTACH_FILE: 'erp_expense_attachfile' },
  DEPOSIT: { ...codes('erp_deposit_', ...record, ...exchange), ATTACH_FILE: 'erp_deposit_attachfile' },
  SETTINGS: {
    ...codes('erp_settings_', 'CURRENCY', 'TAX', 'TDS_SETUP', 'TCS_SETUP', 'PAYMENT_TERMS', 'UOM', 'EMAIL', 'IMPORT_LOG', 'AUDIT_LOG', 'UOM_SCHEMA'),
    ...codes('erp_settings_', 'SEQ_NUMBER', 'CREDIT_LIMIT', 'CUSTOM_FIELD', 'ADVANCED', 'ITEM_LANDED_COST', 'LOCATIONS', 'CLASSES'),
    ORGANISATION: 'erp_settings_org',
    PERMISSIONS: 'erp_settings_user_perm',
  },
  /** What everybody may do. */
  DEFAULT: codes('erp_', 'IS_DEFAULT'),
} as const;

/** Rights in manufacturing. They are granted in the "MRP" list, which `hasPermissionFor` does not read. */
export const MRP_PERMISSIONS_BY_MODULE = { JOB_CARDS: { EDIT: 'mrp_job_cards_edit', VIEW: 'mrp_job_cards_view' } } as const;

/** Whether the user was granted the right. An organisation's owner has them all. */
export function hasPermissionFor(code: string): boolean {
  const session = TokenManager.shared();
  if (hasOwnerRole(session.getZelkUser()) || code === PERMISSIONS_BY_MODULE.DEFAULT.IS_DEFAULT) return true;
  return session.getUserRolesPermission()?.ERP?.includes(code) ?? false;
}

/** What no such right is granted for: whoever may write in one of its areas may change it, others who see it only look. */
const areasOf = {
  /** It is posted to the books. */
  depreciation: [COA_GROUP],
  fixedAssets: [PRODUCT_GROUP, COA_GROUP],
  goodsReceipts: [GOODS_RECEIPT_RECEIPT],
  openingBalances: [COA_GROUP],
  roles: [ORGANISATION_MANAGE_ROLE],
  salesOrders: [SALE_ORDER],
  stock: [PRODUCT_GROUP, INVENTORY_STOCK_ADJ],
};

export const mayChange = (what: keyof typeof areasOf) =>
  areasOf[what].some((area) => hasWriteAccess(TokenManager.shared().getZelkUser()?.appUserRoleXrefs, area));

// By the type code of a document

const { INVOICE, QUOTATION, BILL, PURCHASE_ORDER } = PERMISSIONS_BY_MODULE;

const groups: ByDocumentType<Record<(typeof record)[number] | (typeof prices)[number], string>> = {
  [AppModules.Quotation]: QUOTATION,
  [AppModules.SalesOrder]: QUOTATION,
  [AppModules.SalesInvoice]: INVOICE,
  [AppModules.PurchaseInvoiceProduct]: BILL,
  [AppModules.PurchaseInvoiceExpense]: BILL,
  [AppModules.PurchaseOrder]: PURCHASE_ORDER,
};

/** Denied for kinds without rights of their own. */
const granted = (action: keyof (typeof groups)[DocumentType]) => (kind: string) => {
  const group = groups[kind];
  return !!group && hasPermissionFor(group[action]);
};

export const hasViewPermission = granted('VIEW');
export const hasCreateDocPermission = granted('CREATE');
export const hasPriceChangePermission = granted('EDIT_PRICE');
export const hasDiscountChangePermission = granted('EDIT_DISCOUNT');
export const hasTaxChangePermission = granted('EDIT_TAX');

/** Allowed for kinds that need no such right. */
const unlessDenied = (needed: ByDocumentType<string | undefined>) => (kind: string) => {
  const code = needed[kind];
  return !code || hasPermissionFor(code);
};
const ofBills = (code: string) => ({
  [AppModules.Quotation]: undefined,
  [AppModules.SalesOrder]: undefined,
  [AppModules.SalesInvoice]: undefined,
  [AppModules.PurchaseOrder]: undefined,
  [AppModules.PurchaseInvoiceProduct]: code,
  [AppModules.PurchaseInvoiceExpense]: code,
});

export const getRecurringPermission = unlessDenied({ ...ofBills(BILL.RECURRING), [AppModules.SalesInvoice]: INVOICE.SET_RECURRING });
export const getOffsetPermission = unlessDenied(ofBills(BILL.OFFSET_PAYMENTS));
export const getTransactionsPermission = unlessDenied(ofBills(BILL.CREATE_PAYMENT_TXN));
