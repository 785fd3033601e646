import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppModules } from '@/core/constants/AppModules';

/** How the money that comes in, or the money that goes out, is served. */
export interface MoneySide {
  type: typeof AppModules.Deposit | typeof AppModules.Expense;
  path: string;
  /** Below `path`: where its deposits or expenses are listed, looked up by code, and saved. */
  list: string;
  search: string;
  save: string;
  /** Also the module of its custom fields. */
  attachments: 'DEPOSIT' | 'EXPENSE';
  cachedList: string;
  /** The organisation's own account, and the lines. */
  accountKey: 'accountCodePayTo' | 'accountCodePayFrom';
  linesKey: 'receivePaymentItemDtoList' | 'makePaymentItemDtoList';
  accountNameKey: 'accountNamePayTo' | 'accountNamePayFrom';
  lineTextKey: 'description' | 'paymentDescription';
  /** The `documentType` of a plain record, of one that is paid ahead, and of a payment against a document. */
  kinds: { direct: 'DEPOSIT' | 'EXPENSE'; advance: 'DEPOSIT_ADVPAYMENT' | 'EXPENSE_PREPAYMENT'; settling: 'RECEIVE_PAYMENT' | 'MAKE_PAYMENT' };
  /** The invoices, or the bills, that this money settles. */
  settles: {
    documentType: 'SALES_INVOICE' | 'PURCHASE_INVOICE';
    codeKey: 'salesInvoiceCode' | 'purchaseInvoiceCode';
    dateKey: 'salesInvoiceDate' | 'purchaseInvoiceDate';
    dueDateKey: 'salesInvoiceDueDate' | 'purchaseInvoiceDueDate';
  };
  /** What its permissions begin with. */
  permission: 'erp_deposit' | 'erp_expense';
}

export const moneySides: Record<'in' | 'out', MoneySide> = {
  in: {
    type: AppModules.Deposit,
    path: 'payments/receive',
    list: '/deposits',
    search: '/deposits',
    save: '/taxgroupdeposit',
    attachments: 'DEPOSIT',
    cachedList: CacheConstants.DepositApiClient.getDepositList,
    accountKey: 'accountCodePayTo',
    linesKey: 'receivePaymentItemDtoList',
    accountNameKey: 'accountNamePayTo',
    lineTextKey: 'description',
    kinds: { direct: 'DEPOSIT', advance: 'DEPOSIT_ADVPAYMENT', settling: 'RECEIVE_PAYMENT' },
    settles: { documentType: 'SALES_INVOICE', codeKey: 'salesInvoiceCode', dateKey: 'salesInvoiceDate', dueDateKey: 'salesInvoiceDueDate' },
    permission: 'erp_deposit',
  },
  out: {
    type: AppModules.Expense,
    path: 'payments/make',
    list: '/expenses',
    search: '',
    save: '/expensetaxgroup',
    attachments: 'EXPENSE',
    cachedList: CacheConstants.ExpenseApiClient.getExpenseList,
    accountKey: 'accountCodePayFrom',
    linesKey: 'makePaymentItemDtoList',
    accountNameKey: 'accountNamePayFrom',
    lineTextKey: 'paymentDescription',
    kinds: { direct: 'EXPENSE', advance: 'EXPENSE_PREPAYMENT', settling: 'MAKE_PAYMENT' },
    settles: { documentType: 'PURCHASE_INVOICE', codeKey: 'purchaseInvoiceCode', dateKey: 'purchaseInvoiceDate', dueDateKey: 'purchaseInvoiceDueDate' },
    permission: 'erp_expense',
  },
};
