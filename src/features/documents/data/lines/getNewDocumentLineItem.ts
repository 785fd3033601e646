/*
 * Maps a calculated product to the fields of a document line and, where taxes are split by state,
 * divides its GST into parts. The split comes second, because it reads the tax rate and the
 * converted tax amount that the mapping has set. It also works on an existing line without a
 * product, whose cess and exemption then stay. The country defaults to that of the session, read
 * at each call.
 */
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { taxesIn } from '@/core/constants/countryRules';
import { CurrencyUtils, roundToScale } from '@/core/format/money';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
import { toNumber } from '../tax/amounts';
import { gstRates } from '../tax/gst';
import { pricesIn } from './quantities';

const ownCountry = () => TokenManager.shared().getTaxComplianceCode();

/**
 * A missing rate stays `undefined`; `Number(null)` would make it a rate of 0.
 */
const excise = ({ exciseApplicable, exciseRate, exciseType }: LineProduct) => ({
  exciseApplicable,
  exciseRate: exciseRate == null ? undefined : Number(exciseRate),
  exciseType: exciseType ?? undefined,
});

const noField = () => ({});

/**
 * These are spread last into the new line, so a key given here as `undefined` clears the value set
 * before, such as `taxCode` for `us`.
 */
const countryFields: Record<TaxComplianceCode | '', (product: LineProduct, isSell: boolean) => DocumentLine> = {
  ae: (product, isSell) => (isSell ? excise(product) : { exciseApplicable: false, exciseRate: 0 }),
  id: excise,
  my: ({ exemptedMalaysia }) => ({ exemptedMalaysia }),
  us: () => ({ taxCode: undefined }),
  in: ({ taxExemptionReason }) => ({ otherTaxAmount: 0, ...(taxExemptionReason && { taxCode: undefined, taxName: undefined }) }),
  ph: noField,
  sg: noField,
  ca: noField,
  au: noField,
  nz: noField,
  uk: noField,
  '': noField,
};

/** One unit of a product that a calculator has seen, in the document's currency. `newLine` takes all the steps. */
export function getNewDocumentLineItem(calculated: LineProduct, isSell: boolean, exchangeRate: number, country = ownCountry()): DocumentLine {
  // The result is taken off, so that the product kept on the line doesn't carry it along.
  const { taxCalculationResult: result, ...product } = calculated;
  const side = isSell ? 'sales' : 'purchase';
  const price = toNumber(product[`${side}Price`]);
  const taxCode = product[`${side}TaxCode`];
  // The calculator's amounts are in the organisation's currency. At a rate of 0.5 a price of 100
  // gives a `unitPrice` of 50, while `initialUnitPrice` and `unitPriceInBaseCurrency` stay 100.
  const converted = (amount: number) => CurrencyUtils.convertFromBase(amount, exchangeRate);
  return {
    product,
    productName: product.name,
    productDescription: product.description ?? '',
    productCode: product.productId,
    productQuantity: 1,
    initialUnitPrice: price,
    unitPriceInBaseCurrency: price,
    unitPrice: pricesIn(exchangeRate, price).unitPrice,
    taxable: product.taxable,
    tax: product.tax,
    taxCode: taxCode?.trim() ? taxCode : undefined,
    taxRate: product[`${side}TaxRate`],
    taxName: product[`${side}TaxName`],
    taxDetails: result?.taxDetails ?? product.taxDetails,
    totalDiscount: converted(result?.totalDiscount ?? 0),
    subTotal: converted(result?.subTotal ?? price),
    taxAmount: converted(result?.taxAmount ?? 0),
    totalAmount: converted(result?.totalAmount ?? price),
    customField: product.customField,
    advancedTracking: product.advancedTracking,
    ...countryFields[country](product, isSell),
  };
}

/** Where taxes go by the state: splits the line's `taxRate` and its GST into IGST, or CGST and SGST, and takes the product's cess and exemption. */
export function getDocumentWithTaxDetails(
  given: DocumentLine,
  product: LineProduct | null | undefined,
  interState: boolean | null | undefined,
  country = ownCountry(),
  exchangeRate = 1,
): DocumentLine {
  // `false` means the same state and goes on; only null or undefined, where the states aren't
  // known, leaves the line unsplit.
  if (!taxesIn(country).splitByState || interState == null) return given;
  const line = product ? { ...given, ...indianFields(product, exchangeRate) } : given;
  // The tax amount includes the cess, which isn't split: 20 with a cess of 6 leaves 14, so 7 and 7
  // within a state.
  const gst = roundToScale(toNumber(line.taxAmount) - toNumber(line.cessAmount));
  const half = (!interState && gst / 2) || undefined;
  // The rate is cleared once `gstRates` has read it. Another split needs a `taxRate` set anew, as
  // `withTax` does before it calls this.
  return { ...line, ...gstRates(line.taxRate, interState), igstAmount: interState ? gst : undefined, cgstAmount: half, sgstAmount: half, taxRate: undefined };
}

/**
 * The cess still comes in the organisation's currency, unlike the line's other amounts by now, and
 * is converted here. Only an explicit `false` exempts; a missing preference counts as taxable.
 */
function indianFields({ cessRule, hsnOrSacCode, taxPreference, taxExemptionReason, taxCalculationResult }: LineProduct, exchangeRate: number): DocumentLine {
  const isExempt = taxPreference === false;
  const cessAmount = CurrencyUtils.convertFromBase(taxCalculationResult?.cessAmount ?? 0, exchangeRate);
  return { cessRule, cessAmount, hsnOrSacCode, taxPreference: !isExempt, taxExemptionReason: isExempt ? taxExemptionReason : undefined };
}
