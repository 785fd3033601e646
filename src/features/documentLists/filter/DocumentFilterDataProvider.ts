/*
 * Supplies the filter sheet with titles and choices for a document type, and finds the choice that
 * belongs to a stored value. Fixed tables map text keys to filter values; the getters look up the
 * type and translate when they are called. Each list of choices starts with "All", which has no
 * data, so an unset value leads back to it.
 */
import {
  AppModules,
  type ByDocumentType,
  InvoiceListType,
  isSalesDocument,
  PurchaseOrderListType,
  QuotationsListType,
  SalesOrderListType,
} from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';

export interface Choice<Value> {
  /**
   * A missing `data` means no restriction.
   */
  name: string;
  data?: Value;
}

type Choices<Value> = Partial<Record<TextKey, Value>>;

/**
 * Keeps the order of the table, so the recurring choices become "All", then true, then false.
 * Without a table, "All" stands alone.
 */
const afterAll = <Value>(choices: Choices<Value> = {}): Choice<Value>[] => [
  { name: strings('All') },
  ...Object.entries(choices).map(([key, data]) => ({ name: strings(key as TextKey), data })),
];

/**
 * `getStatusTitle` recognises this object by identity; a copy with equal values would get the
 * title "status" instead of "payment".
 */
const payments = { UnPaid: InvoiceListType.unpaid, Paid: InvoiceListType.paid, Partial: InvoiceListType.partial, Overdue: InvoiceListType.overdue };

/** The expense bills are listed among the other bills. */
const sheets: ByDocumentType<{ name: TextKey; statuses: Choices<number> } | undefined> = {
  [AppModules.Quotation]: {
    name: 'quotations',
    statuses: { pending: QuotationsListType.pending, processed: QuotationsListType.processed, expired: QuotationsListType.expired },
  },
  [AppModules.SalesOrder]: {
    name: 'sales_order',
    statuses: { expired: SalesOrderListType.expired, pending: SalesOrderListType.pending, Closed: SalesOrderListType.closed },
  },
  [AppModules.SalesInvoice]: { name: 'Sales Invoice', statuses: payments },
  [AppModules.PurchaseInvoiceProduct]: { name: 'Purchase Invoice', statuses: payments },
  [AppModules.PurchaseInvoiceExpense]: undefined,
  [AppModules.PurchaseOrder]: {
    name: 'Purchase Order',
    statuses: { Open: PurchaseOrderListType.open, Billed: PurchaseOrderListType.billed, Closed: PurchaseOrderListType.closed },
  },
};

const fulfilment = { doc_fil_not_fulfilled: 'UNFULFILLED', doc_fil_partially_fulfilled: 'PARTIAL_FULFILLED', doc_fil_fully_fulfilled: 'FULLY_FULFILLED' };
const receipt = { doc_fil_not_received: 'UNRECEIVED', doc_fil_partially_received: 'PARTIAL_RECEIVED', doc_fil_fully_received: 'FULLY_RECEIVED' };

/** The choices and texts of the filter sheet. */
export const DocumentFilterDataProvider = {
  getStatusTitle: (type: string) => strings(sheets[type]?.statuses === payments ? 'payment' : 'status'),
  getDocStatus: (type: string) => afterAll(sheets[type]?.statuses),
  getFFOrGRTitle: (type: string) => strings(isSalesDocument(type) ? 'fulfillment' : 'doc_fil_goods_received'),
  getFFOrGROptions: (type: string) => afterAll<string>(isSalesDocument(type) ? fulfilment : receipt),
  getRecurringTitle: () => strings('filter_document_type'),
  // False is a value of its own here and differs from undefined, which stands for "All".
  getRecurringOptions: () => afterAll({ filter_recurring_only: true, filter_non_recurring_only: false }),
  // Undefined for a type without a sheet, such as the expense bills.
  getCustomFieldTitle(type: string) {
    const name = sheets[type]?.name;
    return name && strings(name);
  },
};

/** The choice with exactly this value, else "All". */
export const resolveChoice = <Value>(choices: Choice<Value>[], value?: Value) => choices.find(({ data }) => data === value) ?? choices[0];
