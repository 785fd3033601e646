import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { AttachmentModule } from '@/core/files/AttachmentApiClient';
import type { TextKey } from '@/core/localisation/strings';
import type { BusinessDocument, DocumentCodeKey, DocumentDateKey, DocumentLinesKey } from './BusinessDocument';
import type { ERPPaymentType } from './ERPPaymentType';
import type { ZelkDocumentType } from './ZelkDocumentType';

/** After so many days a document is due, unless its contact has another term. */
export const usualTermDays = 30;

/** The records of goods that have left or arrived for a document. */
interface MovedGoods {
  deleteAt: string;
  /** What the query that deletes a record calls the document's code. */
  codeQuery: string;
  /** That query also names the document's number. */
  asksNumber?: true;
}

interface Fulfilments {
  receiptsOf?: undefined;
  /** What the warehouse calls the sale. */
  saleKind: TextKey;
}

interface Receipts {
  receiptsOf: ZelkDocumentType;
  saleKind?: undefined;
}

/** How one type of document is named, shaped and served. */
export interface DocumentDesign {
  type: DocumentType;
  /** An expense bill has neither of these two: it is never a draft, and never needs approval. */
  serverType?: ZelkDocumentType;
  draftText?: string;
  codeKey: DocumentCodeKey;
  linesKey: DocumentLinesKey;
  lineCodeKey: 'quotationItemCode' | 'salesOrderItemCode' | 'salesInvoiceItemCode' | 'purchaseOrderItemCode' | 'purchaseInvoiceItemCode';
  dateKey: DocumentDateKey;
  dueDateKey: DocumentDateKey;
  contactKey: 'contactCode' | 'vendorCode';
  currencyKey: 'currency' | 'currencyCode';
  path: string;
  attachments: AttachmentModule;
  cache: { summary: string; list?: string };
  /** Where the answer to an update holds the record, if it isn't the answer itself. */
  updateField?: 'content';
  /** The documents made from this one: their type, where they are listed, and the key that they are read into. */
  links?: { type: DocumentType; part: string; into: 'linkedSalesInvoices' | 'linkedDocument' };
  /** The kinds of payment that are taken off it through its repository, and where. */
  payments?: { kinds: ERPPaymentType[]; part: string };
  goods: MovedGoods & (Fulfilments | Receipts);
}

const bill = {
  codeKey: 'purchaseInvoiceCode',
  lineCodeKey: 'purchaseInvoiceItemCode',
  dateKey: 'purchaseInvoiceDate',
  dueDateKey: 'purchaseInvoiceDueDate',
  contactKey: 'contactCode',
  currencyKey: 'currency',
  path: 'invoices/purchase',
  attachments: 'PURCHASE_INVOICE',
  cache: { summary: CacheConstants.PurchaseInvoiceApiClient.getPISummary, list: CacheConstants.PurchaseInvoiceApiClient.getPIList },
  updateField: 'content',
  payments: { kinds: ['MAKE_PAYMENT', 'EXPENSE_PREPAYMENT'], part: '/payment' },
  goods: { receiptsOf: 'PURCHASE_INVOICE', deleteAt: 'invoices/purchase/purchase/receipt', codeQuery: 'purchaseInvoiceCode' },
} satisfies Partial<DocumentDesign>;

export const documentDesigns: Record<DocumentType, DocumentDesign> = {
  [AppModules.Quotation]: {
    type: AppModules.Quotation,
    serverType: 'QUOTATION',
    draftText: 'Quote',
    codeKey: 'quotationCode',
    linesKey: 'quotationItemDtoList',
    lineCodeKey: 'quotationItemCode',
    dateKey: 'documentDate',
    dueDateKey: 'validTillDate',
    contactKey: 'contactCode',
    currencyKey: 'currency',
    path: 'quotations',
    attachments: 'QUOTATION',
    cache: { summary: CacheConstants.QuotationInvoiceApiClient.getQSummary, list: CacheConstants.QuotationInvoiceApiClient.getQList },
    links: { type: AppModules.SalesInvoice, part: '/linked-quotation/', into: 'linkedSalesInvoices' },
    goods: { saleKind: 'quote', deleteAt: 'products/fulfillment/quotation', codeQuery: 'quotationCode', asksNumber: true },
  },
  [AppModules.SalesOrder]: {
    type: AppModules.SalesOrder,
    serverType: 'SALES_ORDER',
    draftText: 'Sales Order',
    codeKey: 'salesOrderCode',
    linesKey: 'salesOrderItems',
    lineCodeKey: 'salesOrderItemCode',
    dateKey: 'salesOrderDate',
    dueDateKey: 'salesOrderDueDate',
    contactKey: 'contactCode',
    currencyKey: 'currency',
    path: 'invoices/salesorder',
    attachments: 'SALES_ORDER',
    cache: { summary: CacheConstants.SalesOrderInvoiceApiClient.getSOSummary, list: CacheConstants.SalesOrderInvoiceApiClient.getSOList },
    goods: { saleKind: 'sales_order', deleteAt: 'invoices/salesorder/fulfillments', codeQuery: 'salesOrderCode' },
  },
  [AppModules.SalesInvoice]: {
    type: AppModules.SalesInvoice,
    serverType: 'SALES_INVOICE',
    draftText: 'Invoice',
    codeKey: 'salesInvoiceCode',
    linesKey: 'salesInvoiceItems',
    lineCodeKey: 'salesInvoiceItemCode',
    dateKey: 'salesInvoiceDate',
    dueDateKey: 'salesInvoiceDueDate',
    contactKey: 'contactCode',
    currencyKey: 'currency',
    path: 'invoices/sales',
    attachments: 'INVOICE',
    cache: { summary: CacheConstants.SalesInvoiceApiClient.getSISummary, list: CacheConstants.SalesInvoiceApiClient.getSIList },
    payments: { kinds: ['RECEIVE_PAYMENT'], part: '/receive' },
    goods: { saleKind: 'invoice', deleteAt: 'invoices/sales/fulfillments', codeQuery: 'salesInvoiceCode' },
  },
  [AppModules.PurchaseOrder]: {
    type: AppModules.PurchaseOrder,
    serverType: 'PURCHASE_ORDER',
    draftText: 'Purchase Order',
    codeKey: 'poCode',
    linesKey: 'purchaseOrderItems',
    lineCodeKey: 'purchaseOrderItemCode',
    dateKey: 'documentDate',
    dueDateKey: 'dueDate',
    contactKey: 'vendorCode',
    currencyKey: 'currencyCode',
    path: 'orders/purchase',
    attachments: 'ORDER',
    cache: { summary: CacheConstants.PurchaseOrderApiClient.getPOSummary },
    updateField: 'content',
    links: { type: AppModules.PurchaseInvoiceProduct, part: '/linked-order/', into: 'linkedDocument' },
    goods: { receiptsOf: 'PURCHASE_ORDER', deleteAt: 'products/goodsreceipt/receipt/order', codeQuery: 'purchaseOrderCode' },
  },
  [AppModules.PurchaseInvoiceProduct]: {
    ...bill,
    type: AppModules.PurchaseInvoiceProduct,
    serverType: 'PURCHASE_INVOICE',
    draftText: 'Bill',
    linesKey: 'purchaseInvoiceProducts',
  },
  [AppModules.PurchaseInvoiceExpense]: { ...bill, type: AppModules.PurchaseInvoiceExpense, linesKey: 'purchaseInvoiceAccounts' },
};

export const isDocumentType = (type: string | undefined): type is DocumentType => !!type && Object.hasOwn(documentDesigns, type);

export const getDocumentDesign = (type: string | undefined) => (isDocumentType(type) ? documentDesigns[type] : undefined);

/** For "PURCHASE_INVOICE" that is the bill with products. */
export function getDesignByServerType(serverType: unknown) {
  return serverType ? Object.values(documentDesigns).find((design) => design.serverType === serverType) : undefined;
}

/** The kind of a sales document whose goods are to leave. */
export const saleKind = (serverType?: string | null): TextKey => getDesignByServerType(serverType)?.goods.saleKind ?? 'invoice';

export const getStringDocumentType = (type: string) => getDocumentDesign(type)?.serverType;

/** What the drafts' table calls the type. */
export const getDocumentTypeFromAppModules = (type: string) => getDocumentDesign(type)?.draftText;

export const getDocumentLines = (type: DocumentType, document: BusinessDocument) => document[documentDesigns[type].linesKey] ?? [];
