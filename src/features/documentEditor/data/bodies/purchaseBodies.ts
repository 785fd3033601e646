/*
 * Defines what purchase orders, bills and expense bills send beyond the common fields. The first
 * two share the product line and the header made by `newPurchase`; an expense bill has account
 * lines and builds its own header. Bills of both kinds add the TDS flags to their lines and
 * describe the vendor more fully than an order does.
 */
import { ReceivedGoodsStatus } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact } from '@/features/documents/data/embeddedRecords';
import type { DocumentEditorState } from '../DocumentEditorState';
import { anyLine, type DocumentBody, links, nameAndTerm, pick, productLine, roundOff, tcs, tcsAsGiven, totalTds } from './DocumentBody';

/**
 * `resident` is sent as false when the contact does not say.
 */
const vendor = (contact: DocumentContact = {}) => ({ ...nameAndTerm(contact), resident: contact.resident ?? false, tdsInfoIndia: contact.tdsInfoIndia });

function newPurchase(state: DocumentEditorState, opened: BusinessDocument): BusinessDocument {
  // Either source can make it a drop shipment: the document that was opened or the editor's own
  // choice.
  return { status: 'OPEN', dropShip: opened.dropShip || state.isDropShipped, linkedDocuments: links(state) };
}

/**
 * The flags become real booleans, so a line without them sends false instead of leaving them out.
 */
function tdsOf({ tdsInfoIndia, isTdsApplicableContact, isTdsApplicableProduct, isTdsApplicableAccount }: DocumentLine): DocumentLine {
  return {
    tdsInfoIndia,
    isTdsApplicableContact: !!isTdsApplicableContact,
    isTdsApplicableProduct: !!isTdsApplicableProduct,
    isTdsApplicableAccount: !!isTdsApplicableAccount,
  };
}

export const purchaseOrder: DocumentBody = {
  shared: (state) => ({ draft: state.draft, ...roundOff(state) }),
  create: (state, opened) => ({ ...newPurchase(state, opened), contact: nameAndTerm(state.contact), orderType: 'INVENTORY' }),
  update: () => ({}),
  line: (line, position) => ({ ...productLine(line, position), product: line.product }),
};

export const bill: DocumentBody = {
  // `draft` is a flag beside the status, which creation sets to OPEN even for a draft.
  shared: (state) => ({ draft: state.draft, ...roundOff(state), receivedComplete: state.isAutoFulfilled }),
  create: (state, opened) => ({
    ...newPurchase(state, opened),
    contact: vendor(state.contact),
    purchaseInvoiceType: 'INVENTORY',
    receiveGoodsStatus: opened.receiveGoodsStatus,
    receiptDate: state.receiptDate || undefined,
    ...tcs(state),
  }),
  // Unlike creation, this gives a missing TCS amount no 0: the undefined key removes the stored
  // amount. The TDS total does fall back to 0.
  update: (state) => ({ ...tcsAsGiven(state), ...totalTds(state) }),
  // A line under conversion links to the item it comes from, here 41 for `_itemId` 41; otherwise
  // it keeps the link it has.
  line: (line, position) => ({
    ...productLine(line, position),
    ...pick(line, 'product', 'receivedQuantityInOrder', 'receivedQuantityInBills'),
    ...tdsOf(line),
    linkedOrderItem: line._itemId ?? line.linkedOrderItem,
  }),
};

export const expenseBill: DocumentBody = {
  // The TDS total is shared, so it goes out on creation too, which a plain bill does only through
  // its country.
  shared: (state) => ({ draft: state.draft, receiveGoodsStatus: ReceivedGoodsStatus.NOT_APPLICABLE, ...totalTds(state) }),
  // The round-off is fixed at 0, whatever the state holds.
  create: (state) => ({
    status: 'OPEN',
    contact: { ...vendor(state.contact), tdsApplicableIndia: true },
    purchaseInvoiceType: 'EXPENSE',
    roundOffAmountInDocumentCurrency: 0,
  }),
  update: () => ({}),
  line: (line, position) => ({
    ...anyLine(line, position),
    ...pick(line, 'accountCode', 'accountDescription', 'accountName', 'amount'),
    ...tdsOf(line),
    accountOrder: position,
  }),
};
