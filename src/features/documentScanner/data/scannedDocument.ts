/*
 * Turns the values read from a scanned page into a document that the editor can open. Fixed
 * defaults come first, then those of the kind of document, then the scanned values under the field
 * names which that kind uses. Numbers, dates and lines are taken over as they come and nothing is
 * computed, so the caller must have settled them.
 */
import { AppModules } from '@/core/constants/AppModules';
import { getCurrencyCode } from '@/core/format/money';
import type { OpenedDocument } from '@/features/documentEditor/data/editorParams';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';

/**
 * Gives an object with null under each of the names, so "memo contact" becomes { memo: null,
 * contact: null }. A double space would add an empty key.
 */
const nulls = (keys: string) => Object.fromEntries(keys.split(' ').map((key) => [key, null]));

const newDocument = {
  ...nulls('id attachmentIds attachments warehouseCode dropShip customField linkedDocuments memo documentSequenceCode'),
  ...nulls('contact contactDto shipFrom shipTo billTo'),
  status: 'OPENING',
  draft: false,
  backOrder: false,
  exchangeRate: 1,
  roundOffAmountInDocumentCurrency: 0,
};

const newInvoice = {
  ...nulls('openingDocumentNumber payableAccountCode contactCode purchaseOrderRefNo journalEntryCode knockoffInfo paymentStatus'),
  recurring: false,
  recurringActivated: false,
  openingInvoice: false,
};

/** What a scan can become. An invoice or bill also tells its tax and what is due. */
const scannedKinds = {
  [AppModules.PurchaseInvoiceProduct]: { numberKey: 'scanDocSeqNumber', isInvoice: true, rest: newInvoice },
  [AppModules.PurchaseOrder]: {
    numberKey: 'scanDocSeqNumber',
    isInvoice: false,
    rest: { billed: false, openingOrder: false, pendingReceipt: false, orderType: '', placeOfSupply: '', vendorCode: '' },
  },
  [AppModules.SalesInvoice]: {
    numberKey: 'salesInvoiceCode',
    isInvoice: true,
    rest: { ...newInvoice, ...nulls('withheldAmount tdsInfo fulfillmentStatus fulfillmentType'), shipByDate: '' },
  },
};

export type ScannedType = keyof typeof scannedKinds;

export interface ScannedValues {
  number: string;
  /** Both DD-MM-YYYY, or empty for the user to choose. */
  documentDate: string;
  dueDate: string;
  totalAmount: number;
  taxAmount: number;
  lines: DocumentLine[];
  /** The prices include tax. */
  inclusive?: boolean;
}

/** A new document for the editor, in the organisation's currency and without a contact. */
export function buildScannedDocument(
  type: ScannedType,
  { number, documentDate, dueDate, totalAmount, taxAmount, lines, inclusive = false }: ScannedValues,
): OpenedDocument {
  // The field names differ by kind: a bill has purchaseInvoiceProducts and currency where an order
  // has purchaseOrderItems and currencyCode.
  const { linesKey, dateKey, dueDateKey, currencyKey } = documentDesigns[type];
  const { numberKey, isInvoice, rest } = scannedKinds[type];
  // Later spreads win, so a scanned value replaces a default of the same name. For an order,
  // spreading false adds no key. For an invoice over 1298, the amount due and the total in base
  // currency are both 1298, which fits the exchange rate of 1.
  return {
    ...newDocument,
    ...rest,
    [numberKey]: number,
    [currencyKey]: getCurrencyCode(),
    [dateKey]: documentDate,
    [dueDateKey]: dueDate,
    [linesKey]: lines,
    totalAmount,
    unitPriceGstInclusive: inclusive,
    ...(isInvoice && { taxAmount, dueAmount: totalAmount, totalAmountInBaseCurrency: totalAmount }),
  };
}
