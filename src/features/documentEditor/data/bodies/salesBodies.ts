/*
 * Defines what quotations, sales orders and sales invoices send beyond the common fields.
 * Quotations and orders share `offer` and `offeredLine`, and express a draft through their status;
 * an invoice has a `draft` flag instead. Orders and invoices also link their lines to those of a
 * quotation, each with its own precedence.
 */
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentEditorState } from '../DocumentEditorState';
import { type DocumentBody, links, nameAndTerm, pick, productLine, roundOff, tcs, tcsAsGiven } from './DocumentBody';

/**
 * Shared by create and update, so the status follows the draft choice both times, and a missing
 * TCS amount is sent as 0.
 */
const offer = (state: DocumentEditorState) => ({ status: state.draft ? 'DRAFT' : 'OPEN', ...roundOff(state), ...tcs(state) });

function offeredLine(line: DocumentLine, position: number): DocumentLine {
  // The whole quantity counts as pending, whatever the line said before.
  return { ...productLine(line, position), otherTaxAmount: line.otherTaxAmount, pendingQuantity: line.productQuantity };
}

export const quotation: DocumentBody = {
  shared: offer,
  create: (state) => ({ contact: nameAndTerm(state.contact) }),
  update: (state) => ({ taxAmount: state.documentSummary?.taxAmount }),
  line: (line, position) => ({ ...offeredLine(line, position), product: line.product }),
};

export const salesOrder: DocumentBody = {
  shared: (state) => ({ ...offer(state), fulfillmentComplete: state.isAutoFulfilled }),
  // The one source document goes out under both link keys; without a source both are undefined.
  create: (state, opened) => ({
    contact: nameAndTerm(state.contact),
    linkedDocuments: links(state),
    linkedQuotationDocuments: links(state),
    ...pick(opened, 'fulfillmentStatus', 'fulfillmentType'),
    isPartialSalesOrder: opened.isPartialSalesOrder || undefined,
  }),
  update: () => ({}),
  // A link that the line already has wins over `_itemId`, the reverse of the order in `sourceOf`.
  line: (line, position) => ({
    ...offeredLine(line, position),
    linkedQuoteItem: line.linkedQuoteItem ?? line._itemId,
    isPartialSalesOrder: line.isPartialSalesOrder || undefined,
  }),
};

export const salesInvoice: DocumentBody = {
  shared: (state) => ({ draft: state.draft, ...roundOff(state), fulfillmentComplete: state.isAutoFulfilled }),
  // Null addresses become undefined here and so are left out of the request, and the contact is
  // sent whole.
  create: (state, opened) => ({
    status: 'OPEN',
    contact: state.contact,
    shipTo: state.shipTo ?? undefined,
    shipFrom: state.shipFrom ?? undefined,
    billTo: state.billTo ?? undefined,
    taxAmount: state.documentSummary?.taxAmount,
    linkedDocuments: links(state),
    ...pick(opened, 'fulfillmentStatus', 'fulfillmentType'),
    isPartialInvoice: opened.isPartialInvoice || undefined,
    ...tcs(state),
  }),
  update: tcsAsGiven,
  // The tax system is the code of the signed-in organisation in capitals, such as UK, so the
  // session must be ready before lines are built.
  line: (line, position) => ({
    ...productLine(line, position),
    ...pick(line, 'product', 'isPartialInvoice', 'fulfilledQuantity', 'pendingQuantity'),
    ...sourceOf(line),
    taxSystem: TokenManager.shared().getTaxComplianceCode().toUpperCase(),
    quantityFulfilled: line.quantityFulfilled ?? line.fulfilledQuantity,
  }),
};

/** Only a line that is being converted has `_itemId`. One that was saved before keeps the source that it has. */
function sourceOf(line: DocumentLine) {
  if (!line._itemId) return pick(line, 'linkedQuoteItem', 'linkedQuoteItemCode');
  // The item's code goes along only for a partial invoice: `_itemId` 41 with `_itemCode` QI41
  // otherwise sends just 41.
  return { linkedQuoteItem: line._itemId, linkedQuoteItemCode: line.isPartialInvoice ? line._itemCode : undefined };
}
