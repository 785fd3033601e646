/*
 * Calculates India's GST, cess, TDS and TCS for lines, products, expenses and document totals. A
 * product line gets its amounts from its rates or from what the user typed, and its TDS is then
 * adjusted to the new subtotal. The totals build on finished lines: TDS is taken off and, for
 * documents, TCS is added. The session supplies the scale for rounding TDS and the country for
 * comparing states.
 */
import { roundingOff, roundToScale } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '../DocumentLine';
import { toNumber } from './amounts';
import { calculateEditedTaxIN, calculateTaxIN, type FormulaInput, gstRateOf, noGst } from './DocumentItemCalculationUtils';
import { gstRates, gstRows, isIGSTApplicable } from './gst';
import type { DocumentResult } from './TaxCalculator';
import { expenseRateOf, lineAmounts, oneRate, priced, priceInput, productInput, type TaxRegime, withOtherTax } from './TaxRegime';

/** On a line `taxAmount` holds GST and cess together, also where the user has typed it; the three parts hold GST alone. */
export const india: TaxRegime = {
  productLine(given, { inclusive, factors: { cessOnly } }) {
    // Only an explicit false exempts; a missing preference is taxed. `gstRates(0, true)` leaves
    // all three rates undefined, and the result keeps them so.
    const line = given.taxPreference === false ? { ...given, ...gstRates(0, true), cessRule: undefined } : given;
    const { igstRate, cgstRate, sgstRate, cessRule } = line;
    const input = { ...productInput(line, inclusive), igstRate, cgstRate, sgstRate, cessRule, cessOnly };
    // TDS comes last because it reads the `subTotal` that has just been calculated.
    return withTdsFollowing(withOtherTax({ ...line, ...(line.userSetTaxes ? typedTaxes(line, input) : calculatedTaxes(input)) }));
  },

  accountLine: (line, inclusive) => withTdsFollowing(withOtherTax(oneRate.accountLine(line, inclusive))),

  product(given, terms) {
    const product = given.taxPreference === false ? { ...given, salesTaxRate: undefined, purchaseTaxRate: undefined, cessRule: undefined } : given;
    const input = priceInput(product, terms);
    // A product has no addresses to compare, so its whole rate goes in as IGST. That amount is
    // taken out of the result and put into `taxAmount` with the cess: 18 and 12 on 100 give 30.
    const { igstAmount = 0, ...result } = calculateTaxIN({ ...input, igstRate: input.taxRate, cessRule: product.cessRule, cessOnly: terms.factors.cessOnly });
    return priced(product, withOtherTax({ ...result, taxAmount: igstAmount + (result.cessAmount ?? 0) }));
  },

  expenseRates: (line, { contact, shippingAddressOrg }) => gstRates(expenseRateOf(line), isIGSTApplicable(contact, shippingAddressOrg)),

  expenseLine({ amount, igstRate, cgstRate, sgstRate }, inclusive) {
    // No cess rule is passed, so an expense bears GST alone.
    const input = { unitPrice: amount, isUnitPriceInclusiveTax: inclusive, igstRate, cgstRate, sgstRate };
    const { taxAmount, totalAmount, igstAmount, cgstAmount, sgstAmount } = calculatedTaxes(input);
    const parts = { igstAmount, cgstAmount, sgstAmount };
    // `paymentAmount` is the amount as entered, so 1000 at 18 percent on top stays 1000 while the
    // total is 1180.
    return { ...parts, taxAmount, totalAmount, paymentAmount: toNumber(amount), taxDetails: gstRows([parts]) };
  },

  documentTotals(result, extraAmount, tcsPercent) {
    const lines = result.documentItems;
    // TCS is charged on the lines' totals with tax, before TDS is taken off and without the extra
    // amount.
    const tcsAmount = tcsPercent > 0 ? roundToScale(sumOf(lines, (line) => line.totalAmount) * (tcsPercent / 100)) : 0;
    const { summary } = lessTds(result);
    // The extra amount is shown as cess here, and this step doesn't add it to the total.
    const cessAmount = sumOf(lines, (line) => line.cessAmount) + extraAmount;
    return { ...result, tcsAmount, summary: { ...summary, cessAmount, totalAmount: summary.totalAmount + tcsAmount } };
  },

  accountTotals: lessTds,
  expenseTotals: (lines) => ({ taxDetails: gstRows(lines) }),
};

function calculatedTaxes(input: FormulaInput) {
  const result = calculateTaxIN(input);
  const { igstAmount, cgstAmount, sgstAmount, cessAmount } = result;
  // With cess only, no GST is charged, so the price isn't treated as including it.
  const amounts = lineAmounts(result, input.isUnitPriceInclusiveTax && !input.cessOnly, gstRateOf(input));
  // The formula's `taxAmount` is GST alone, so cess is added for the line.
  return { ...amounts, igstAmount, cgstAmount, sgstAmount, cessAmount, taxAmount: result.taxAmount + (cessAmount ?? 0) };
}

function typedTaxes(line: DocumentLine, input: FormulaInput) {
  const taxAmount = toNumber(input.cessOnly ? line.cessAmount : line.taxAmount);
  // `cessOnly` has already decided which typed amount counts, so the formula gets false. Of 17 GST
  // and 3 cess on 100, the total is 120, or 103 with cess only.
  const { totalDiscount, subTotal, totalAmount } = calculateEditedTaxIN({ ...input, cessOnly: false, taxAmount });
  return { ...(input.cessOnly && noGst), totalDiscount, subTotal, taxAmount, totalAmount };
}

function lessTds(result: DocumentResult): DocumentResult {
  const totalTdsAmount = sumOf(result.documentItems, (line) => line.tdsInfoIndia?.tdsAmount);
  return { ...result, summary: { ...withOtherTax(result.summary), totalTdsAmount, totalAmount: result.summary.totalAmount - totalTdsAmount } };
}

/** TDS is withheld on the line as it is now. A part of it that was chosen stays, as far as the line still reaches. */
function withTdsFollowing(line: DocumentLine): DocumentLine {
  const tds = line.tdsInfoIndia;
  const lineAmount = roundToScale(toNumber(line.subTotal));
  // Without a recorded line amount there is nothing to follow. An unchanged one returns the same
  // line, which keeps its TDS amount as it stands.
  if (tds?.lineAmount == null || tds.lineAmount === lineAmount) return line;
  const { assessableAmount: before = tds.lineAmount } = tds;
  // TDS on the whole line moves with it, up or down. A chosen 600 stays 600 on a line of 2000 and
  // becomes 500 on one of 500.
  const assessableAmount = before === tds.lineAmount ? lineAmount : Math.min(before, lineAmount);
  const tdsAmount = roundingOff((toNumber(tds.tdsRate) / 100) * assessableAmount, TokenManager.shared().getDecimalScale());
  return { ...line, tdsInfoIndia: { ...tds, lineAmount, assessableAmount, tdsAmount } };
}
