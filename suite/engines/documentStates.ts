/*
 * Derives the fields of a document that nobody enters: totals, open amount, payment status,
 * pending quantities and links. `workOut` writes them straight into the document it is given.
 * Totals come first, because the open amount is taken from them; then payable kinds follow their
 * payments, and the others the documents made from them. The caller finds those documents and
 * brings the rounding of the organisation.
 */
import { amountOf, roundQuantity, sumOf } from './amounts';
import { documentKinds, type Line, linesOf, type StoredDocument } from './documentKinds';
import type { Fields, Row } from './store';

type Document = Row<StoredDocument>;
type Round = (amount: number) => number;

/** The line of a quotation or an order that it comes from, by its id. */
export const sourceLineOf = ({ linkedQuoteItem, linkedOrderItem }: Line) => Number(linkedQuoteItem ?? linkedOrderItem);

/** Works out all that follows from its lines, its payments, its goods and the documents made from it. */
export function workOut(document: Document, madeFromIt: Document[], round: Round) {
  const { isPayable, isSale } = documentKinds[document.documentType];
  workOutTotals(document, round);
  if (!isSale) document.receiptStatus = document.receiveGoodsStatus;
  if (isPayable) workOutOpenAmount(document, round);
  else workOutConversions(document, madeFromIt);
}

/** An opening invoice may come without lines: it is then worth what it says. */
function workOutTotals(document: Document, round: Round) {
  const lines = linesOf(document);
  const charges = (document.additionalCharges ?? {}) as { additionalChargeAmount?: number; additionalChargeTaxAmount?: number; globalDiscount?: Fields };
  const added = [document.tcsAmount, document.roundOffAmountInDocumentCurrency, charges.additionalChargeAmount, charges.additionalChargeTaxAmount];
  const taken = [document.totalTdsAmount, charges.globalDiscount?.amount];
  // Lines of 100 and 50 with 10 added and 5 taken make 155. Without lines, charges and discounts
  // are left out of the sum.
  document.totalAmount = round(
    lines.length ? sumOf(lines.map(({ totalAmount }) => totalAmount)) + sumOf(added) - sumOf(taken) : amountOf(document.totalAmount),
  );
  document.taxAmount = round(sumOf(lines.map(({ taxAmount }) => taxAmount)));
  document.totalAmountInBaseCurrency = round(document.totalAmount / (document.exchangeRate || 1));
}

/**
 * With 500 settled of 800, 300 is due and the status is PARTIAL. A total of 0 is RECEIVED even
 * without a payment.
 */
function workOutOpenAmount(document: Document, round: Round) {
  const settled = sumOf((document.knockoffInfo ?? []).map(({ amount }) => amount));
  document.dueAmount = round(document.totalAmount - settled);
  document.paymentStatus = document.dueAmount <= 0 ? 'RECEIVED' : settled ? 'PARTIAL' : 'PENDING';
  // Other code asks only whether `knockoffInfo` is there to tell if a document has payments, so an
  // empty list must not stay.
  if (!document.knockoffInfo?.length) delete document.knockoffInfo;
}

function workOutConversions(document: Document, madeFromIt: Document[]) {
  const lines = linesOf(document);
  const taken = madeFromIt.flatMap(linesOf);
  for (const line of lines) {
    // Such a line gets no `pendingQuantity`, and so never keeps the document open.
    if (!line.productCode) continue;
    const converted = taken.filter((other) => sourceLineOf(other) === line.id);
    // Of 10 ordered with 8 invoiced, 2 are pending. With 12 invoiced it is 0, not -2.
    line.pendingQuantity = Math.max(0, roundQuantity(amountOf(line.productQuantity) - sumOf(converted.map(({ productQuantity }) => productQuantity))));
    line.pendingAmount = line.unitPrice;
  }

  const statusWhenDone = (done: string) => {
    // The first condition is needed because `every` is also true for a document that has no lines
    // with a pending quantity.
    if (madeFromIt.length && lines.every(({ pendingQuantity }) => !pendingQuantity)) return done;
    return document.status === 'DRAFT' ? 'DRAFT' : 'OPEN';
  };
  const [orders, invoices] = [linksTo(madeFromIt, 'SALES_ORDER'), linksTo(madeFromIt, 'SALES_INVOICE')];
  const states: Partial<Record<string, Fields>> = {
    QUOTATION: { status: statusWhenDone('PROCESSED'), linkedSalesOrders: orders, hasPartialSalesOrder: !!orders, hasPartialInvoice: !!invoices },
    SALES_ORDER: { status: statusWhenDone('CLOSED'), linkedSalesInvoices: invoices },
    PURCHASE_ORDER: { billed: madeFromIt.length > 0, pendingReceipt: document.receiveGoodsStatus !== 'FULLY_RECEIVED' },
  };
  // Links that are undefined are assigned too, which clears an old link once the document it named
  // has been deleted.
  Object.assign(document, states[document.documentType]);
}

/** Oldest first. Nothing instead of an empty list: the app takes any value for a link. */
export function linksTo(documents: Document[], kind: StoredDocument['documentType']) {
  const links = documents
    .filter(({ documentType }) => documentType === kind)
    .map(({ code, documentSequenceCode }) => ({ [documentKinds[kind].codeKey]: code, documentSequenceCode }));
  // The documents come newest first, hence the turn. It works on the new array from `map`, so the
  // caller's stays as it was.
  return links.length ? links.reverse() : undefined;
}
