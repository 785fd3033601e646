import { AppModules, type DocumentType, hasAccountLines, isSalesDocument } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat, getDatePlusDays, getMaxOfTodayOrBBDate, getTimeStampNow } from '@/core/format/dates';
import { roundQuantity, toAmount, withoutNoise } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { AdditionalCharges, BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDocumentLines, isDocumentType, usualTermDays } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { restOfLine } from '@/features/documents/data/lines/partsOfLines';
import { inUnitOf } from '@/features/documents/data/lines/sourceRest';
import { termsOf } from '@/features/documents/data/lines/sourceTerms';

const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;

/** Those of these fields that the record has. */
const reduceObject = <Source extends object>(record: Source, keys: readonly string[]) =>
  Object.fromEntries(Object.entries(record).filter(([key]) => keys.includes(key))) as Partial<Source>;

const without = <Source extends object>(record: Source, keys: readonly string[]) =>
  Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key))) as Source;

const amounts = ['exchangeRate', 'memo', 'unitPriceGstInclusive', 'taxAmount', 'roundOffAmountInDocumentCurrency'];
/** India: without these an export, or a delivery to a special economic zone, would be charged GST. */
const taxStanding = ['customerType', 'vendorType', 'gstTreatment'];
const ofTheDeal = [...amounts, ...taxStanding, 'shipTo', 'shipFrom', 'billTo', 'customField'];

const copied = [...ofTheDeal, 'totalAmount', 'subTotal', 'paymentTermCode', 'roundOffAmountInBaseCurrency'];
const booked = [...copied, 'totalDiscount', 'gstin', 'placeOfSupply'];
const tcs = ['tcsAmount', 'tcsRateId', 'tcsPercentage'];
const ofBills = [...booked, 'purchaseInvoiceType', 'totalTdsAmount'];

const keptInCopies: Record<DocumentType, string[]> = {
  [Quotation]: copied,
  [SalesOrder]: copied,
  [SalesInvoice]: [...booked, ...tcs],
  [PurchaseOrder]: [...booked, 'orderType'],
  [Bill]: [...ofBills, ...tcs],
  [ExpenseBill]: ofBills,
};

const keptOfAccountLines = [
  ...['accountCode', 'accountName', 'accountDescription', 'account', 'accountOrder', 'unitPrice', 'amount', 'amountInBaseCurrency', 'productQuantity'],
  ...['discount', 'discountInPercent', 'totalDiscount', 'taxCode', 'taxName', 'taxRate', 'tax', 'taxAmount', 'taxDetails', 'totalAmount'],
  ...['tdsInfoIndia', 'isTdsApplicableContact', 'isTdsApplicableProduct', 'isTdsApplicableAccount'],
];

/** Where a line came from and how far it has got: a copy starts afresh. */
const historyOfLines = [
  ...['linkedQuoteItem', 'linkedQuoteItemCode', 'linkedOrderItem', '_itemId', '_itemCode', 'isPartialInvoice', 'isPartialSalesOrder'],
  ...['pendingQuantity', 'uomPendingQuantity', 'fulfilledQuantity', 'quantityFulfilled', 'receivedQuantityInOrder', 'receivedQuantityInBills'],
];

const linksToSource = ['linkedDocuments', 'linkedQuotationDocuments', 'sourceTerms', 'isPartialInvoice', 'isPartialSalesOrder', 'fulfillmentStatus'];

/** Lines that the server doesn't know: without ids, each with a key of its own. */
function newLines(lines: DocumentLine[], make: (line: DocumentLine) => DocumentLine) {
  const now = getTimeStampNow();
  return lines.map((line, index) => ({
    ...without(make(line), ['id']),
    ...(line.taxDetails && { taxDetails: line.taxDetails.map((detail) => without(detail, ['id'])) }),
    _localId: now + index,
  }));
}

const copyDocumentItem = (line: DocumentLine) => without(line, historyOfLines);
const copyAccountItem = (line: DocumentLine) => reduceObject(line, keptOfAccountLines);
const generateDocumentItem = (line: DocumentLine) => ({ ...line, _itemId: line.id, _itemCode: line.quotationItemCode });

/** `pendingQuantity` counts base units, as `productQuantity` does. */
function pendingPart(lines: DocumentLine[], flag: 'isPartialInvoice' | 'isPartialSalesOrder'): DocumentLine[] {
  return lines.flatMap((line) => {
    const pendingQuantity = withoutNoise(toAmount(line.pendingQuantity));
    if (roundQuantity(pendingQuantity) <= 0) return [];
    return [{ ...restOfLine(line, pendingQuantity), uomQuantity: inUnitOf(line, pendingQuantity), [flag]: true }];
  });
}

/** The source's contact and currency under the target's keys, dated today or when the books begin. */
function headOf(source: BusinessDocument, from: DocumentType, to: DocumentType, termDays: number): BusinessDocument {
  const { contactKey, currencyKey, dateKey, dueDateKey } = documentDesigns[to];
  const code = source[documentDesigns[from].contactKey];
  const start = getMaxOfTodayOrBBDate();
  return {
    [contactKey]: code,
    contact: { ...source.contact, code },
    [currencyKey]: source[documentDesigns[from].currencyKey],
    [dateKey]: getDateInDDMMYYYYFormat(start),
    [dueDateKey]: getDateInDDMMYYYYFormat(getDatePlusDays(start, termDays)),
  };
}

/** Older answers call the totals `amount` and `amountInBaseCurrency`. */
type Source = BusinessDocument & { amount?: number; amountInBaseCurrency?: number };

function madeFrom(source: Source, from: DocumentType, to: DocumentType, lines = getDocumentLines(from, source)): BusinessDocument {
  const { serverType, codeKey } = documentDesigns[from];
  return {
    ...reduceObject(source, amounts),
    totalAmount: source.totalAmount ?? source.amount,
    [documentDesigns[to].linesKey]: newLines(lines, generateDocumentItem),
    linkedDocuments: [{ documentType: serverType, documentCode: source[codeKey], documentSequenceCode: source.documentSequenceCode }],
    sourceTerms: termsOf(source, from),
  };
}

function nextDocument(source: Source, from: DocumentType, to: DocumentType, lines?: DocumentLine[]): BusinessDocument {
  return {
    ...reduceObject(source, ofTheDeal),
    ...headOf(source, from, to, usualTermDays),
    ...madeFrom(source, from, to, lines),
    exchangeRate: source.exchangeRate || 1,
    totalAmountInBaseCurrency: source.totalAmountInBaseCurrency ?? source.amountInBaseCurrency,
  };
}

/** The totals of a partial one are still the source's: the editor works them out anew. */
function nextSale(source: BusinessDocument, from: DocumentType, to: typeof SalesOrder | typeof SalesInvoice, partial: boolean): BusinessDocument {
  const flag = to === SalesOrder ? 'isPartialSalesOrder' : 'isPartialInvoice';
  return {
    ...nextDocument(source, from, to, partial ? pendingPart(getDocumentLines(from, source), flag) : undefined),
    ...reduceObject(source, ['isPartialInvoice', flag, 'fulfillmentStatus', 'fulfillmentType']),
    ...(partial && { [flag]: true, roundOffAmountInDocumentCurrency: 0 }),
    tcsAmount: source.tcsAmount ?? 0,
    tcsRateId: source.tcsRateId || undefined,
    tcsPercentage: source.tcsPercentage || undefined,
  };
}

/** The phone can neither change these nor carry them over. A tax or a discount that isn't told may be there. */
export function hasAdditionalCharges(charges: AdditionalCharges | null | undefined) {
  return !!charges && (charges.additionalChargeTaxAmount !== 0 || charges.globalDiscount?.amount !== 0 || !!charges.additionalChargeAmount);
}

/** Makes what the editor starts from out of a saved document, which stays as it is. */
export const DocumentConvertUtils = {
  copy(document: BusinessDocument, type: string): BusinessDocument {
    if (!isDocumentType(type)) return document;
    const { paymentTerms } = (document.contact ?? {}) as { paymentTerms?: { termDays?: number } | null };
    return {
      ...reduceObject(document, keptInCopies[type]),
      ...headOf(document, type, type, paymentTerms?.termDays ?? usualTermDays),
      pricedOn: document[documentDesigns[type].dateKey],
      [documentDesigns[type].linesKey]: newLines(getDocumentLines(type, document), hasAccountLines(type) ? copyAccountItem : copyDocumentItem),
    };
  },

  generate(document: BusinessDocument, targetType: string, partial = false, fromSalesOrder = false): BusinessDocument | undefined {
    if (targetType === SalesInvoice) return nextSale(document, fromSalesOrder ? SalesOrder : Quotation, SalesInvoice, partial);
    if (targetType === SalesOrder) return nextSale(document, Quotation, SalesOrder, partial);
    if (targetType !== Bill) return undefined;
    const { dueDate, receiptStatus, purchaseInvoiceType, dropShip } = document;
    return { ...nextDocument(document, PurchaseOrder, Bill), receiptDate: dueDate, receiveGoodsStatus: receiptStatus, purchaseInvoiceType, dropShip };
  },

  /** What was made from a document that is gone, as one of its own. */
  withoutSource(document: BusinessDocument, type: DocumentType): BusinessDocument {
    return { ...without(document, linksToSource), [documentDesigns[type].linesKey]: getDocumentLines(type, document).map(copyDocumentItem) };
  },

  /** It has no vendor yet, and the dates of the sale, and goes to the customer. */
  createPurchaseOrderForDropShip(document: BusinessDocument, sourceType: string): BusinessDocument | undefined {
    if (!isDocumentType(sourceType) || !isSalesDocument(sourceType)) return undefined;
    const { dateKey, dueDateKey } = documentDesigns[sourceType];
    // A partial sale has settled its own prices, not the vendor's.
    const lines = getDocumentLines(sourceType, document).map((line) => without(line, ['isPartialInvoice', 'isPartialSalesOrder']));
    return {
      ...madeFrom(document, sourceType, PurchaseOrder, lines),
      shipTo: document.shipTo,
      billTo: TokenManager.shared().getFirstBillingAddress(),
      currency: document.currency,
      documentDate: document[dateKey],
      dueDate: document[dueDateKey],
      dropShip: true,
    };
  },
};
