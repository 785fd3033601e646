/*
 * Works out the text and colour of a document's status chip, and separately how far its goods have
 * come. The status functions return English texts, which then serve as keys for both the
 * translation and the colour table, so a changed text must be changed in all three places.
 * Quotations, sales orders, invoices and bills compare a date with today, so their status can
 * change while the stored document stays the same.
 */
import { AppDateFormat } from '@/core/constants/dateFormats';
import { isFutureDate } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';

// Each status is the English text of its chip.
export const QuotationStatus = { DRAFT: 'Draft', PROCESSED: 'Processed', PENDING: 'Pending', EXPIRED: 'Expired' } as const;
export const SalesOrderStatus = { DRAFT: 'Draft', PENDING: 'Pending', EXPIRED: 'Expired', CLOSED: 'Closed' } as const;
export const InvoiceStatus = { DRAFT: 'Draft', PAID: 'Paid', UNPAID: 'Unpaid', PARTIAL: 'Partially Paid', OVERDUE: 'Overdue' } as const;
/**
 * The keys stay those of InvoiceStatus, so payableStatus accepts either table; only the text of
 * PARTIAL differs.
 */
export const PurchaseInvoiceStatus = { ...InvoiceStatus, PARTIAL: 'Partial Payment' } as const;
export const PurchaseOrderStatus = { DRAFT: 'Draft', OPEN: 'Open', BILLED: 'Billed', CLOSED: 'Closed' } as const;

/**
 * A text without an entry here makes getStatusName return undefined.
 */
const statusNames: Record<string, TextKey> = {
  Draft: 'Draft',
  Processed: 'processed',
  Pending: 'pending',
  Expired: 'expired',
  Closed: 'Closed',
  Paid: 'Paid',
  Unpaid: 'UnPaid',
  'Partially Paid': 'partially_paid',
  'Partial Payment': 'partial_payment',
  Overdue: 'Overdue',
  Open: 'Open',
  Billed: 'Billed',
};

/** A status in the user's language. */
export function getStatusName(status: string) {
  const name = statusNames[status];
  return name && strings(name);
}

/** On the day itself it no longer does. */
const liesAhead = (day?: string) => isFutureDate(day, AppDateFormat.Format_DD_MM_YYYY);

/**
 * `done` is the one finished status that this type of offer shows. A sales order passes CLOSED, so
 * one with status PROCESSED gets an empty text, while a quotation with it gets "Processed".
 */
function offerStatus(status: string | undefined, lastDay: string | undefined, texts: Record<string, string>, done: string) {
  if (status === 'OPEN') return (liesAhead(lastDay) ? texts.PENDING : texts.EXPIRED) ?? '';
  return ((status === 'DRAFT' || status === done) && texts[status]) || '';
}

/**
 * The order of the checks decides: a draft stays a draft whatever its amounts, and a paid document
 * can't become overdue because its amount is looked at before its date.
 */
function payableStatus({ draft, dueAmount, totalAmount }: BusinessDocument, dueDate: string | undefined, texts: Record<keyof typeof InvoiceStatus, string>) {
  if (draft) return texts.DRAFT;
  if (dueAmount == null) return texts.UNPAID;
  // Leaves room for remainders of rounding: 0.0005 due counts as paid, 0.01 doesn't.
  if (dueAmount <= 0.001) return texts.PAID;
  // Lateness goes before part payment: with 40 of 100 still due and the day reached, the result is
  // Overdue, not the partial text.
  if (!liesAhead(dueDate)) return texts.OVERDUE;
  return dueAmount === totalAmount ? texts.UNPAID : texts.PARTIAL;
}

export const getQuotationStatus = ({ status, validTillDate }: BusinessDocument) => offerStatus(status, validTillDate, QuotationStatus, 'PROCESSED');
export const getSalesOrderStatus = ({ status, salesOrderDueDate }: BusinessDocument) => offerStatus(status, salesOrderDueDate, SalesOrderStatus, 'CLOSED');
export const getInvoiceStatus = (invoice: BusinessDocument) => payableStatus(invoice, invoice.salesInvoiceDueDate, InvoiceStatus);
/** Of both kinds of bill. */
export const getPurchaseInvoiceStatus = (bill: BusinessDocument) => payableStatus(bill, bill.purchaseInvoiceDueDate, PurchaseInvoiceStatus);

/**
 * Goods matter only once the order is billed: until then it is Open, even if everything has been
 * received.
 */
export function getPurchaseOrderStatus({ draft, billed, pendingReceipt }: BusinessDocument): string {
  if (draft) return PurchaseOrderStatus.DRAFT;
  if (!billed) return PurchaseOrderStatus.OPEN;
  return pendingReceipt ? PurchaseOrderStatus.BILLED : PurchaseOrderStatus.CLOSED;
}

const { grey6, green, lightgreen, orange, blue, red } = colors;

const statusColours: Record<string, string> = {
  Draft: grey6,
  Processed: green,
  Paid: lightgreen,
  Billed: lightgreen,
  Pending: orange,
  Unpaid: orange,
  Open: orange,
};

/**
 * Red is also the colour of Expired, Overdue, Closed and both partial texts, which have no entry
 * of their own.
 */
export const getStatusColor = (status: string) => statusColours[status] ?? red;

/** How far the goods have come. "unknown" also stands for a document to which this doesn't apply. */
export type GoodsState = 'none' | 'part' | 'all' | 'unknown';

/**
 * Sales and purchases share the four states, and differ in the field they read and the words they
 * show.
 */
export interface Goods {
  stateOf(document: BusinessDocument): GoodsState;
  chipOf(state: GoodsState): string;
  /** Of the link to the records, and of the return. */
  linkLabel: 'fulfilment_details' | 'received_goods';
  returnLabel: 'r_sale_return' | 'r_purchase_return';
}

/**
 * A document without a status counts as "none", but a status that the table lacks as "unknown":
 * undefined gives "none", NOT_APPLICABLE gives "unknown".
 */
const stateBy = (status: string | undefined, states: Record<string, GoodsState>) => (status ? (states[status] ?? 'unknown') : 'none');

export const fulfilment: Goods = {
  stateOf: ({ fulfillmentStatus }) => stateBy(fulfillmentStatus, { UNFULFILLED: 'none', PARTIAL_FULFILLED: 'part', FULLY_FULFILLED: 'all' }),
  chipOf: (state) => (state === 'unknown' ? '' : strings(({ none: 'unfulfilled', part: 'partial_fulfilled', all: 'fully_fulfilled' } as const)[state])),
  linkLabel: 'fulfilment_details',
  returnLabel: 'r_sale_return',
};

export const receipt: Goods = {
  stateOf: ({ receiptStatus }) => stateBy(receiptStatus, { UNRECEIVED: 'none', PARTIAL_RECEIVED: 'part', FULLY_RECEIVED: 'all' }),
  chipOf: (state) => (state === 'unknown' ? '' : strings(({ none: 'unreceived', part: 'partial_received', all: 'fully_received' } as const)[state])),
  linkLabel: 'received_goods',
  returnLabel: 'r_purchase_return',
};

/**
 * The empty colour goes with the empty chip text of "unknown".
 */
export const goodsColours: Record<GoodsState, string> = { none: red, part: blue, all: green, unknown: '' };

/**
 * Also true when the document has no fulfillmentStatus at all, so a new document passes the
 * editing and deleting tests that use this.
 */
export const isUnFulfilled = (document: BusinessDocument) => fulfilment.stateOf(document) === 'none';
export const isUnReceived = (document: BusinessDocument) => receipt.stateOf(document) === 'none';
/**
 * A missing type counts as available; just an explicit NONE rules it out.
 */
export const isFulfillmentAvailable = ({ fulfillmentType }: BusinessDocument) => (fulfillmentType as string | undefined) !== 'NONE';
