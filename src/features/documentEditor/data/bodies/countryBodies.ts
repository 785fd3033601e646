/*
 * Works out what the organisation's country adds to a document body: GST fields in India, excise
 * in the Emirates and Indonesia, and a tax invoice number in Indonesia. `countryBody` looks the
 * country up in one table and returns a partial body, whose parts may be missing. The amounts of
 * excise are computed here, while those of GST are taken from the line.
 */
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { type DocumentType, hasAccountLines, isBillDocument, isProductInvoice, isSalesDocument } from '@/core/constants/AppModules';
import { taxesIn } from '@/core/constants/countryRules';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { purchaserAddress } from '@/features/documents/data/lines/purchaseAddress';
import { ExciseType } from '@/features/product/data/productEnums';
import { type DocumentBody, pick, totalTds } from './DocumentBody';

/** Discount and taxes play no part in it. */
export function getExciseAmount({ exciseRate, exciseType, productQuantity = 0, unitPrice = 0 }: DocumentLine): number | undefined {
  // A missing, zero or negative rate means no excise at all, not an amount of 0.
  if (!exciseRate || exciseRate < 0) return undefined;
  if (exciseType === ExciseType.PERCENT) return (exciseRate / 100) * (productQuantity * unitPrice);
  // A flat rate is charged per unit, whatever the price: rate 10 on 3 units gives 30, where 10
  // percent at a price of 50 gives 15.
  return exciseType === ExciseType.FLAT ? exciseRate * productQuantity : undefined;
}

/**
 * The amount is worked out afresh from the line, so an older `exciseAmount` on it is ignored.
 */
const excise = (line: DocumentLine) => ({ exciseAmount: getExciseAmount(line), ...pick(line, 'exciseApplicable', 'exciseRate', 'exciseType') });

/**
 * Amounts fall back to 0, but rates and codes stay undefined when the line lacks them.
 */
const gst = (line: DocumentLine): DocumentLine => ({
  ...pick(line, 'sgstRate', 'cgstRate', 'igstRate', 'cessRule', 'hsnOrSacCode', 'taxPreference', 'taxExemptionReason', 'userSetTaxes'),
  sgstAmount: line.sgstAmount ?? 0,
  cgstAmount: line.cgstAmount ?? 0,
  igstAmount: line.igstAmount ?? 0,
  cessAmount: line.cessAmount ?? 0,
});

/** Invoices and bills, where they name their tax invoice. */
export const hasTaxInvoiceNumber = (type: DocumentType, country: string) => taxesIn(country).invoiceNumber && isProductInvoice(type);

const noAddition = () => ({});

const additions: Record<TaxComplianceCode | '', (type: DocumentType) => Partial<DocumentBody>> = {
  in: (type) => ({
    line: gst,
    // Part of creation only, so this adds nothing to the header of an update.
    create(state) {
      // The organisation's own address: it ships from there on a sale, and is the receiving side
      // on a purchase.
      const own = isSalesDocument(type) ? state.shipFrom : purchaserAddress(state.shipTo, state.billTo);
      // A null address gives a null place of supply, which is sent; a missing one gives undefined,
      // which JSON drops.
      return {
        placeOfSupply: own === null ? null : own?.state,
        gstin: TokenManager.shared().getSelectedTenant()?.gstin,
        ...pick(state.contact ?? {}, 'customerType', 'vendorType', 'gstTreatment'),
        ...(isBillDocument(type) && totalTds(state)),
      };
    },
  }),
  // Purchases carry no excise here, unlike in Indonesia below.
  ae: (type) => (isSalesDocument(type) ? { line: excise } : {}),
  id: (type) => ({ line: excise, shared: (state) => (hasTaxInvoiceNumber(type, 'id') ? pick(state, 'taxInvoiceNo') : {}) }),
  us: noAddition,
  my: noAddition,
  ph: noAddition,
  sg: noAddition,
  ca: noAddition,
  au: noAddition,
  nz: noAddition,
  uk: noAddition,
  '': noAddition,
};

/** What a country adds to the bodies of a type. None adds to those with accounts. */
export function countryBody(type: DocumentType, country: TaxComplianceCode | ''): Partial<DocumentBody> {
  return hasAccountLines(type) ? {} : additions[country](type);
}
