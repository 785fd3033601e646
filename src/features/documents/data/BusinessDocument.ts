import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { APPROVAL_STATUS, FulfillmentStatus, FulfillmentType, ReceivedGoodsStatus } from '@/core/constants/AppModules';
import type { Address } from '@/core/session/records';
import type { DocumentLine } from './DocumentLine';
import type { ERPPaymentType } from './ERPPaymentType';
import type { DocumentContact } from './embeddedRecords';
import type { SourceTerms } from './lines/sourceTerms';
import type { ZelkDocumentType } from './ZelkDocumentType';

export type DocumentCodeKey = 'quotationCode' | 'salesOrderCode' | 'salesInvoiceCode' | 'poCode' | 'purchaseInvoiceCode';

export type DocumentLinesKey =
  'quotationItemDtoList' | 'salesOrderItems' | 'salesInvoiceItems' | 'purchaseOrderItems' | 'purchaseInvoiceProducts' | 'purchaseInvoiceAccounts';

/** These hold "DD-MM-YYYY". */
export type DocumentDateKey =
  | 'documentDate'
  | 'validTillDate'
  | 'dueDate'
  | 'salesOrderDate'
  | 'salesOrderDueDate'
  | 'salesInvoiceDate'
  | 'salesInvoiceDueDate'
  | 'purchaseInvoiceDate'
  | 'purchaseInvoiceDueDate';

/** Each type uses its own of these keys: its `DocumentDesign` tells which. */
type KeysOfTheTypes = Partial<Record<DocumentCodeKey | DocumentDateKey, string> & Record<DocumentLinesKey, DocumentLine[]>>;

/** Names another document: the one that this was made from, or one made from it. */
export interface LinkedDocument extends Partial<Record<DocumentCodeKey, string>> {
  documentType?: ZelkDocumentType;
  documentCode?: string;
  documentSequenceCode?: string;
}

export interface DocumentAttachment {
  id: number;
  name: string;
}

/** What a payment or a note has settled of an invoice or a bill. */
export interface PaymentEntry {
  documentCode: string;
  documentType?: ERPPaymentType | ZelkDocumentType;
  linkedDocumentSequence?: string | null;
  /** Null for an offset. */
  uid?: string | null;
  amount?: number;
  currency?: string;
  exchangeRate?: number;
  documentDate?: string;
}

/** Freight, packing or the like. In India it has the four parts of its tax, elsewhere the tax's name and amount. */
export interface AdditionalCharge extends Partial<Record<'sgst' | 'cgst' | 'igst' | 'cess', number>> {
  /** Its name. */
  additionalCharge?: string;
  isPercent?: boolean;
  percent?: number;
  chargeAmount?: number;
  taxName?: string;
  taxAmount?: number;
}

export interface AdditionalCharges {
  additionalChargesDetails?: AdditionalCharge[] | null;
  additionalChargeAmount?: number;
  additionalChargeTaxAmount?: number;
  /** With `isSubTotalOnly` it is taken before tax. */
  globalDiscount?: { amount?: number; isSubTotalOnly?: boolean } | null;
}

export type ApprovalStatus = keyof typeof APPROVAL_STATUS;
export type Decision = 'APPROVED' | 'REJECTED';

/** Who has decided what about a document that needs approval. */
export interface ApprovalDetails {
  /** The level that waits for decisions; the first is 1. */
  currentLevel?: number;
  currentLevelName?: string;
  approvalHistory?: { level: number; approvedBy: string; approvedDate: string; status: Decision; Remarks: string }[];
  /** E-mail addresses by level. */
  approverUsers?: Record<number, string[]>;
  rejectedUsers?: Record<number, string[]>;
  approvalRequiredFor?: string;
}

/** A quotation, sales order, invoice, purchase order, bill or expense bill: as it is stored, and as it is sent. */
export interface BusinessDocument extends KeysOfTheTypes {
  id?: number;
  documentType?: ZelkDocumentType;
  /** The number that people know it by. */
  documentSequenceCode?: string;
  sequenceFormat?: number | string;
  status?: string;
  draft?: boolean;
  recurringActivated?: boolean;
  memo?: string | null;
  customField?: CustomFieldInput[] | null;
  /** Null when they could not be loaded. */
  attachments?: DocumentAttachment[] | null;

  contact?: DocumentContact | null;
  contactCode?: string;
  contactDto?: DocumentContact | null;
  vendorCode?: string;
  shipFrom?: Address | null;
  shipTo?: Address | null;
  billTo?: Address | null;

  currency?: string;
  currencyCode?: string;
  /** Units of the document's currency for one of the organisation's. */
  exchangeRate?: number;
  gstExchangeRate?: number;
  unitPriceGstInclusive?: boolean;
  taxAmount?: number;
  roundOffAmountInDocumentCurrency?: number;
  additionalCharges?: AdditionalCharges | null;
  totalAmount?: number;
  totalAmountInBaseCurrency?: number;

  dueAmount?: number;
  paymentStatus?: string;
  knockoffInfo?: PaymentEntry[] | null;
  openingInvoice?: boolean;

  fulfillmentComplete?: boolean;
  fulfillmentStatus?: keyof typeof FulfillmentStatus;
  fulfillmentType?: keyof typeof FulfillmentType;
  receivedComplete?: boolean;
  receiveGoodsStatus?: keyof typeof ReceivedGoodsStatus;
  receiptDate?: string;
  receipt?: unknown;
  fulfillments?: unknown[] | null;
  billed?: boolean;
  pendingReceipt?: boolean;
  receiptStatus?: keyof typeof ReceivedGoodsStatus;
  dropShip?: boolean;
  orderType?: string;
  purchaseInvoiceType?: 'INVENTORY' | 'EXPENSE';

  /** What it was made from. */
  linkedDocuments?: LinkedDocument[];
  linkedQuotationDocuments?: LinkedDocument[];
  /** The invoices made from a quotation, and the bills made from a purchase order. Never empty. */
  linkedSalesInvoices?: LinkedDocument[];
  linkedDocument?: LinkedDocument[];
  linkedSalesOrders?: LinkedDocument[] | null;
  /** Whether there are such invoices or bills could not be found out: `getLinks` first, before it is changed, deleted or taken further. */
  linksUnknown?: true;
  /** A copy: the date of its source, whose price lists and rates of TDS its lines may have. */
  pricedOn?: string;
  isPartialInvoice?: boolean;
  isPartialSalesOrder?: boolean;
  hasPartialSalesOrder?: boolean;
  hasPartialInvoice?: boolean;

  /** Only in one that is being made from another, and never sent. */
  sourceTerms?: SourceTerms;

  /** India. */
  placeOfSupply?: string | null;
  gstin?: string | null;
  gstTreatment?: string | null;
  customerType?: string | null;
  vendorType?: string | null;
  tcsAmount?: number;
  tcsRateId?: number | null;
  tcsPercentage?: number | null;
  totalTdsAmount?: number;
  /** Indonesia. */
  taxInvoiceNo?: string;

  /** Drafts only. `items` repeats the lines, for the suite's web application. */
  approvalStatus?: ApprovalStatus;
  multiApprovalDetails?: ApprovalDetails | null;
  items?: DocumentLine[];
  isDocumentTouched?: boolean;
  /** The editor changes this one instead of making a new one, although it has no `id`. */
  isEdit?: boolean;
}
