/*
 * Gathers in one record per document type what the viewer has to know about it: labels, rights,
 * tests of the document's state and the next step. Rights and tests are kept apart: `isEditable`
 * looks at the document alone, `may.edit` at the user alone, and an action needs both. Rights are
 * functions because the records are built once at load, while the session they ask about can
 * change later. Quotations and sales orders share one partial record, the two kinds of bill
 * another, and each entry adds what is its own.
 */
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { roundQuantity, sumOf } from '@/core/format/quantity';
import { strings, type TextKey } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import {
  getPermission,
  MAKE_PAYMENT,
  type PermissionRecord,
  PURCHASE_INVOICE_GROUP,
  PURCHASE_ORDER_GROUP,
  RECEIVE_PAYMENT,
  SALE_INVOICE,
  SALE_ORDER,
  SALE_QUOTE,
} from '@/core/permissions/roles';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument, LinkedDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import {
  fulfilment,
  type Goods,
  getInvoiceStatus,
  getPurchaseInvoiceStatus,
  getPurchaseOrderStatus,
  getQuotationStatus,
  getSalesOrderStatus,
  isFulfillmentAvailable,
  isUnFulfilled,
  isUnReceived,
  receipt,
} from './statuses';

/** A document that was made from this one. The two codes are named the other way round than in its record. */
export interface ActionItem {
  /** The number that people know it by. */
  documentCode?: string;
  /** The code by which it is opened. */
  documentSequenceCode?: string;
  documentType: DocumentType;
  /**
   * True when the item is a sales order, false when it is an invoice.
   */
  linkedSO?: boolean;
}

/** What the document's card offers. */
export interface NextStep {
  actionCompleted: boolean;
  /**
   * Already translated, except on a purchase order with a linked document, where it is that
   * document's number.
   */
  actionText: string;
  hasAccess: boolean;
  /** Quotations and sales orders only. */
  actionItems?: ActionItem[];
}

type Test = (document: BusinessDocument) => boolean;
type Right = () => boolean;

/** How the viewer treats one type of document. */
export interface ViewDesign {
  testIdPrefix: string;
  dateLabel: TextKey;
  /**
   * printedLines calls this with a line, the document's flag for prices that include GST, and its
   * exchange rate.
   */
  prepare: typeof EditDataProviderUtils.prepareItem;
  /** Which of India's two amounts count in its total. */
  hasTcs?: true;
  hasTds?: true;
  /**
   * Moving goods and seeing them are separate rights because a sales order shows its goods to
   * everyone but lets only some move them.
   */
  may: Record<'create' | 'edit' | 'delete' | 'print' | 'moveGoods' | 'seeGoods', Right>;
  statusOf(document: BusinessDocument): string;
  isDraft: Test;
  isEditable: Test;
  isDeletable: Test;
  nextStep(document: BusinessDocument): NextStep;
  goods?: Goods;
  /** Only orders and quotations have it: their goods are another document's business. */
  handsOnGoods?: Test;
  /** Whether it has records of goods at all. */
  recordsGoods?: Test;
  hasReturns?: true;
  /** Where it names the document that it was made from, and whether the viewer shows that one. */
  source?: { key: 'linkedDocuments' | 'linkedQuotationDocuments'; shown: boolean };
  /** The role group of its payments. */
  payments?: PermissionRecord;
  hasLocalPage: boolean;
  /** With sales orders in use, it goes on as one. */
  becomesOrder: boolean;
  /** Its goods can be picked, packed and shipped. Those with serials or batches then leave without a question. */
  isPicked: boolean;
}

const { QUOTATION, INVOICE, PURCHASE_ORDER, BILL } = PERMISSIONS_BY_MODULE;
const { prepareItem, prepareItemTotalASAmount, prepareItemUnitPriceASAmount } = EditDataProviderUtils;

/**
 * Reads the session at each call and keeps nothing, so a right follows whoever is signed in at
 * that moment.
 */
export const rightsIn = (group: PermissionRecord) => getPermission(TokenManager.shared().getZelkUser()?.appUserRoleXrefs, group);
/**
 * One group without the right to write is enough to refuse.
 */
const writes = (...groups: PermissionRecord[]) => groups.every((group) => rightsIn(group).can_write);
const always = () => true;
/**
 * Without a code there is nothing to ask, so the answer is yes; this happens for PRINT, which a
 * permission group may leave out. With a code, the question is put off until the right is needed.
 */
const granted = (code?: string) => (code ? () => hasPermissionFor(code) : always);

/**
 * A single goods code answers for both moving and seeing.
 */
function rightsOf({ CREATE, EDIT, DELETE, PRINT }: Record<'CREATE' | 'EDIT' | 'DELETE', string> & { PRINT?: string }, goods: string): ViewDesign['may'] {
  return { create: granted(CREATE), edit: granted(EDIT), delete: granted(DELETE), print: granted(PRINT), moveGoods: granted(goods), seeGoods: granted(goods) };
}

/** A line that doesn't tell its pending quantity may have some. */
const nothingPending = (lines?: DocumentLine[]) => roundQuantity(sumOf(lines ?? [], ({ pendingQuantity }) => pendingQuantity ?? Number.NaN)) <= 0;

/**
 * `linkedSO` picks the code and the type together, so that an item can't carry an order's code
 * with an invoice's type. A null or missing list gives no items.
 */
function getActionItems(links: LinkedDocument[] | null | undefined, linkedSO = false): ActionItem[] {
  return (links ?? []).map((link) => ({
    documentCode: link.documentSequenceCode,
    documentSequenceCode: linkedSO ? link.salesOrderCode : link.salesInvoiceCode,
    documentType: linkedSO ? AppModules.SalesOrder : AppModules.SalesInvoice,
    linkedSO,
  }));
}

/**
 * An unknown due amount leaves the step open, since it doesn't prove that anything was paid. Zero
 * or less completes it and switches the text from `open` to `done`.
 */
function payment({ dueAmount }: BusinessDocument, open: TextKey, done: TextKey, hasAccess: boolean): NextStep {
  const actionCompleted = dueAmount != null && dueAmount <= 0;
  return { actionCompleted, actionText: strings(actionCompleted ? done : open), hasAccess };
}

/**
 * Two undefined amounts are equal as well, so a document that has neither counts as unpaid.
 */
const isUnpaid: Test = ({ dueAmount, totalAmount }) => dueAmount === totalAmount;
const isMarkedDraft: Test = ({ draft }) => !!draft;
/**
 * Empty lists of links don't count; one linked invoice or order is enough to close the offer to
 * editing and deleting.
 */
const isUntouchedOffer: Test = (offer) => isUnFulfilled(offer) && !offer.linkedSalesInvoices?.length && !offer.linkedSalesOrders?.length;

/**
 * `satisfies` checks these members but keeps their exact types, so the compiler still notices when
 * an entry that spreads them lacks a required one. Annotated as Partial, all of them would look
 * optional.
 */
const offer = {
  prepare: prepareItemTotalASAmount,
  hasTcs: true,
  // Quotations and sales orders carry their draft state in `status`; the other types have a
  // `draft` flag.
  isDraft: ({ status }) => status === 'DRAFT',
  isEditable: isUntouchedOffer,
  isDeletable: isUntouchedOffer,
  goods: fulfilment,
  handsOnGoods: ({ linkedDocument }) => !!linkedDocument?.length,
  recordsGoods: isFulfillmentAvailable,
} satisfies Partial<ViewDesign>;

/**
 * Leaves `prepare`, `isEditable`, `nextStep` and the test prefix to the two entries. `goods` is
 * missing here too, because an expense bill has none.
 */
const bill = {
  dateLabel: 'purchase_date',
  hasTcs: true,
  hasTds: true,
  may: rightsOf(BILL, BILL.RECEIVE_GOODS),
  statusOf: getPurchaseInvoiceStatus,
  isDraft: isMarkedDraft,
  isDeletable: always,
  payments: MAKE_PAYMENT,
  hasLocalPage: true,
  becomesOrder: false,
  isPicked: false,
} satisfies Partial<ViewDesign>;

/**
 * The Record type demands an entry for every DocumentType, so a new type doesn't compile until its
 * design is written.
 */
export const viewDesigns: Record<DocumentType, ViewDesign> = {
  [AppModules.Quotation]: {
    ...offer,
    testIdPrefix: 'quotationView',
    dateLabel: 'quote_date',
    may: rightsOf(QUOTATION, QUOTATION.FULFILL),
    statusOf: getQuotationStatus,
    // Being PROCESSED is enough. Otherwise part of the quotation must have been converted and
    // nothing may be pending: lines with 0 and 2 pending add up to 2, so the step stays open.
    // Linked orders are listed only when no invoice is linked.
    nextStep: ({ status, hasPartialSalesOrder, hasPartialInvoice, quotationItemDtoList, linkedSalesInvoices, linkedSalesOrders }) => ({
      actionCompleted: status === 'PROCESSED' || (!!(hasPartialSalesOrder || hasPartialInvoice) && nothingPending(quotationItemDtoList)),
      actionText: strings('generate_invoice'),
      hasAccess: hasPermissionFor(QUOTATION.CONVERT),
      actionItems: linkedSalesInvoices?.length ? getActionItems(linkedSalesInvoices) : getActionItems(linkedSalesOrders, true),
    }),
    hasReturns: true,
    source: { key: 'linkedDocuments', shown: false },
    hasLocalPage: true,
    becomesOrder: true,
    isPicked: true,
  },
  [AppModules.SalesOrder]: {
    ...offer,
    testIdPrefix: 'salesOrderView',
    dateLabel: 'sales_order_date',
    may: {
      create: granted(QUOTATION.CREATE),
      // Editing, deleting and moving goods go by the role group here, where other types use
      // permission codes.
      edit: () => writes(SALE_ORDER),
      delete: () => rightsIn(SALE_ORDER).can_delete,
      print: always,
      moveGoods: () => writes(SALE_ORDER),
      seeGoods: always,
    },
    statusOf: getSalesOrderStatus,
    // A linked invoice is needed besides the empty pending quantity, so an order without invoices
    // stays open until its status says otherwise. Access takes write rights in both the quotation
    // and the invoice group.
    nextStep: ({ status, salesOrderItems, linkedSalesInvoices }) => ({
      actionCompleted: status === 'CLOSED' || status === 'PROCESSED' || (!!linkedSalesInvoices?.length && nothingPending(salesOrderItems)),
      actionText: strings('generate_invoice'),
      hasAccess: writes(SALE_QUOTE, SALE_INVOICE),
      actionItems: getActionItems(linkedSalesInvoices),
    }),
    source: { key: 'linkedQuotationDocuments', shown: true },
    hasLocalPage: false,
    becomesOrder: false,
    isPicked: false,
  },
  [AppModules.SalesInvoice]: {
    testIdPrefix: 'invoiceView',
    dateLabel: 'invoice_date',
    prepare: prepareItem,
    hasTcs: true,
    may: rightsOf(INVOICE, INVOICE.FULFILL),
    statusOf: getInvoiceStatus,
    isDraft: isMarkedDraft,
    // The presence of knockoffInfo counts, not its length: an empty list blocks editing too.
    isEditable: (invoice) => isUnpaid(invoice) && isUnFulfilled(invoice) && !invoice.knockoffInfo,
    isDeletable: isUnFulfilled,
    nextStep: (invoice) => payment(invoice, 'receive_payment', 'payment_received', writes(SALE_INVOICE, RECEIVE_PAYMENT)),
    goods: fulfilment,
    hasReturns: true,
    source: { key: 'linkedDocuments', shown: true },
    payments: RECEIVE_PAYMENT,
    hasLocalPage: true,
    becomesOrder: false,
    isPicked: true,
  },
  [AppModules.PurchaseOrder]: {
    testIdPrefix: 'purchaseOrderView',
    dateLabel: 'purchase_date',
    prepare: prepareItem,
    may: rightsOf(PURCHASE_ORDER, PURCHASE_ORDER.RECEIVE_GOODS),
    statusOf: getPurchaseOrderStatus,
    isDraft: isMarkedDraft,
    // An order that was fully received but not yet billed can still be edited, though not deleted.
    // A linkedDocument rules out both, even as an empty list.
    isEditable: (order) => (isUnReceived(order) || !order.billed) && !order.linkedDocument,
    isDeletable: (order) => isUnReceived(order) && !order.linkedDocument,
    // Unlike the two tests above, this looks at the length, so an empty list still offers to
    // generate a bill.
    nextStep: ({ linkedDocument }) => ({
      actionCompleted: !!linkedDocument?.length,
      actionText: linkedDocument?.length ? (linkedDocument[0]?.documentSequenceCode ?? '') : strings('generate_bill'),
      hasAccess: writes(PURCHASE_ORDER_GROUP, PURCHASE_INVOICE_GROUP),
    }),
    goods: receipt,
    // Reads `linkedDocuments`, another field than the `linkedDocument` of the tests above; an
    // order with only the latter keeps its goods to itself.
    handsOnGoods: ({ linkedDocuments }) => !!linkedDocuments?.length,
    hasReturns: true,
    source: { key: 'linkedDocuments', shown: false },
    hasLocalPage: true,
    becomesOrder: false,
    isPicked: false,
  },
  [AppModules.PurchaseInvoiceProduct]: {
    ...bill,
    testIdPrefix: 'purchaseInvoiceView',
    prepare: prepareItem,
    // Unpaid alone isn't enough: once goods have come in, the lines are fixed.
    isEditable: (document) => isUnpaid(document) && !document.fulfillments && isUnReceived(document),
    nextStep: (document) => payment(document, 'make_payment', 'payment_done', hasPermissionFor(BILL.CREATE_PAYMENT_TXN)),
    goods: receipt,
    hasReturns: true,
    source: { key: 'linkedDocuments', shown: true },
  },
  [AppModules.PurchaseInvoiceExpense]: {
    ...bill,
    testIdPrefix: 'expenseInvoiceView',
    prepare: prepareItemUnitPriceASAmount,
    // Without a goods state to ask, an expense bill goes by whether a receipt is present.
    isEditable: (document) => isUnpaid(document) && !document.fulfillments && !document.receipt,
    nextStep: (document) => payment(document, 'make_payment', 'payment_done', writes(PURCHASE_INVOICE_GROUP, MAKE_PAYMENT)),
  },
};

/**
 * Hands out the shared record itself, so a change made by a caller would reach every document of
 * that type.
 */
export const getDocumentViewProvider = (type: DocumentType) => viewDesigns[type];

/** Where the organisation works with sales orders, a quotation's goods are its order's business. */
export const becomesOrder = (type: DocumentType) =>
  viewDesigns[type].becomesOrder && !!TokenManager.shared().getSelectedTenant()?.additionalSettings?.ENABLE_SO;
