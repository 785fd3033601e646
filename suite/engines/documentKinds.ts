import { turned } from './days';
import type { Numbering } from './sequences';
import type { Fields } from './store';

export type DocumentKindName = 'QUOTATION' | 'SALES_ORDER' | 'SALES_INVOICE' | 'PURCHASE_ORDER' | 'PURCHASE_INVOICE';

/** Where a kind of document is served, and what its records call their parts. */
export interface DocumentKind {
  path: string;
  /** What its codes begin with, and the module that numbers it. */
  prefix: string;
  numberedAs: string;
  codeKey: string;
  linesKey: string;
  lineCodeKey: string;
  dateKey: string;
  dueDateKey: string;
  contactKey: string;
  currencyKey: string;
  isSale: boolean;
  /** It has an open amount. */
  isPayable: boolean;
}

const usual = { contactKey: 'contactCode', currencyKey: 'currency', isSale: true, isPayable: false };

export const documentKinds: Record<DocumentKindName, DocumentKind> = {
  QUOTATION: {
    ...usual,
    path: 'quotations',
    prefix: 'QO',
    numberedAs: 'QUOTE',
    codeKey: 'quotationCode',
    linesKey: 'quotationItemDtoList',
    lineCodeKey: 'quotationItemCode',
    dateKey: 'documentDate',
    dueDateKey: 'validTillDate',
  },
  SALES_ORDER: {
    ...usual,
    path: 'invoices/salesorder',
    prefix: 'SO',
    numberedAs: 'SALES_ORDER',
    codeKey: 'salesOrderCode',
    linesKey: 'salesOrderItems',
    lineCodeKey: 'salesOrderItemCode',
    dateKey: 'salesOrderDate',
    dueDateKey: 'salesOrderDueDate',
  },
  SALES_INVOICE: {
    ...usual,
    path: 'invoices/sales',
    prefix: 'SI',
    numberedAs: 'SALES_INVOICE',
    codeKey: 'salesInvoiceCode',
    linesKey: 'salesInvoiceItems',
    lineCodeKey: 'salesInvoiceItemCode',
    dateKey: 'salesInvoiceDate',
    dueDateKey: 'salesInvoiceDueDate',
    isPayable: true,
  },
  PURCHASE_ORDER: {
    ...usual,
    path: 'orders/purchase',
    prefix: 'PO',
    numberedAs: 'Order',
    codeKey: 'poCode',
    linesKey: 'purchaseOrderItems',
    lineCodeKey: 'purchaseOrderItemCode',
    dateKey: 'documentDate',
    dueDateKey: 'dueDate',
    contactKey: 'vendorCode',
    currencyKey: 'currencyCode',
    isSale: false,
  },
  PURCHASE_INVOICE: {
    ...usual,
    path: 'invoices/purchase',
    prefix: 'PI',
    numberedAs: 'PURCHASE_INVOICE',
    codeKey: 'purchaseInvoiceCode',
    linesKey: 'purchaseInvoiceProducts',
    lineCodeKey: 'purchaseInvoiceItemCode',
    dateKey: 'purchaseInvoiceDate',
    dueDateKey: 'purchaseInvoiceDueDate',
    isSale: false,
    isPayable: true,
  },
};

export interface Line extends Fields {
  id?: number;
  productCode?: string;
  accountCode?: string;
  taxCode?: string | null;
  productQuantity?: number;
  pendingQuantity?: number;
  unitPrice?: number;
  taxAmount?: number;
  totalAmount?: number;
  linkedQuoteItem?: number;
  linkedOrderItem?: number;
}

/** What a payment, an advance or a note has settled of a document, in the document's currency. */
export interface Settled extends Fields {
  documentCode: string;
  documentType: string;
  amount: number;
  uid: string | null;
}

export interface SentDocument extends Fields, Numbering {
  linkedDocuments?: { documentType: string; documentCode: string; documentSequenceCode?: string }[];
  status?: string;
  draft?: boolean;
  exchangeRate?: number;
}

export interface StoredDocument extends SentDocument {
  documentType: DocumentKindName;
  documentSequenceCode: string;
  totalAmount: number;
  dueAmount?: number;
  knockoffInfo?: Settled[];
}

/** An expense bill has accounts where all others have products. */
export const linesKeyOf = (kind: DocumentKindName, document: Fields) =>
  document.purchaseInvoiceType === 'EXPENSE' ? 'purchaseInvoiceAccounts' : documentKinds[kind].linesKey;

export const linesOf = (document: StoredDocument) => (document[linesKeyOf(document.documentType, document)] ?? []) as Line[];

export const contactCodeOf = (document: StoredDocument) => document[documentKinds[document.documentType].contactKey] as string;

/** One of its dates as "YYYY-MM-DD", in which days can be compared; the records have them the other way round. */
export const dayOf = (document: StoredDocument, which: 'dateKey' | 'dueDateKey') => turned(String(document[documentKinds[document.documentType][which]] ?? ''));
