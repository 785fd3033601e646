import { AppModules, type DocumentType, hasAccountLines, isSalesDocument, natureOf } from '@/core/constants/AppModules';
import { sumOf } from '@/core/format/quantity';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';

const { prepareItem, prepareItemTotalASAmount, prepareItemUnitPriceASAmount, getSummary, getContacts, getTenantAddress, parseDate } = EditDataProviderUtils;

/** How a type's stored lines are read, and which of India's two amounts count in its total. */
const readings: Record<DocumentType, { prepare: typeof prepareItem; hasTcs?: true; hasTds?: true }> = {
  [AppModules.Quotation]: { prepare: prepareItemTotalASAmount, hasTcs: true },
  [AppModules.SalesOrder]: { prepare: prepareItemTotalASAmount, hasTcs: true },
  [AppModules.SalesInvoice]: { prepare: prepareItem, hasTcs: true, hasTds: true },
  [AppModules.PurchaseOrder]: { prepare: prepareItem },
  [AppModules.PurchaseInvoiceProduct]: { prepare: prepareItem, hasTcs: true, hasTds: true },
  [AppModules.PurchaseInvoiceExpense]: { prepare: prepareItemUnitPriceASAmount, hasTds: true },
};

/** Whether the type's requests carry TCS. */
export const hasTcs = (type: DocumentType) => !!readings[type].hasTcs;

export type DocumentEditInfo = ReturnType<typeof getDocumentInfo>;

/** What the editor shows of the document that it is opened with. Lines and contact are copies, and no amount is worked out anew. */
export function getDocumentInfo(type: DocumentType, document: BusinessDocument) {
  const { dateKey, dueDateKey } = documentDesigns[type];
  const { prepare, hasTds } = readings[type];
  const exchangeRate = EditDataProviderUtils.getExchangeRate(document);
  const documentItems = getDocumentLines(type, document).map((line) => prepare({ ...line }, document.unitPriceGstInclusive, exchangeRate));
  const roundOff = document.roundOffAmountInDocumentCurrency;
  const tcs = hasTcs(type) ? document.tcsAmount : 0;
  const totalTdsAmount = (hasTds && document.totalTdsAmount) || 0;
  const { additionalChargeAmount = 0, additionalChargeTaxAmount = 0, globalDiscount } = document.additionalCharges ?? {};
  const summaryWith = (rounding?: number) => ({
    ...getSummary(
      documentItems,
      type,
      rounding,
      tcs,
      totalTdsAmount,
      additionalChargeAmount,
      additionalChargeTaxAmount,
      globalDiscount,
      document.unitPriceGstInclusive,
    ),
    totalTdsAmount,
  });
  return {
    exchangeRate,
    currencyCode: EditDataProviderUtils.getCurrency(document),
    linkedDocument: document.linkedDocuments?.[0],
    memo: document.memo ?? '',
    /** The total of this summary is the one to show: it holds the round-off. */
    docItemSummary: { documentItems, summary: summaryWith(roundOff) },
    /** What a calculator would answer: without the round-off, and with a sub-total after discounts. */
    documentSummary: { ...summaryWith(0), subTotal: sumOf(documentItems, (line) => line.subTotal) },
    customField: document.customField,
    roundOff: natureOf(type).roundsOff ? roundOff : undefined,
    isInclusiveTax: document.unitPriceGstInclusive,
    docDate: parseDate(document[dateKey]),
    docDueDate: parseDate(document[dueDateKey]),
    orgAddress: isSalesDocument(type) ? getTenantAddress(document.shipFrom) : getTenantAddress(document.shipTo, document.billTo),
    contact: contactOf(type, document),
  };
}

/** A contact counts only with a code: without one the document would be saved for nobody. */
function contactOf(type: DocumentType, document: BusinessDocument) {
  const code = document.contact?.code || document.contactCode || document.vendorCode;
  if (!document.contact || !code) return undefined;
  const contact = { ...document.contact, code };
  const isSale = isSalesDocument(type);
  if (ownTaxes().splitByState && !hasAccountLines(type)) {
    // As it was when the document was made. Copies and conversions may not know.
    for (const key of ['gstTreatment', isSale ? 'customerType' : 'vendorType'] as const) contact[key] = document[key] || contact[key];
  }
  return isSale ? getContacts(contact, document.shipTo, document.billTo) : getContacts(contact, document.shipFrom);
}
