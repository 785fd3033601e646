import { type Amount, roundToScale } from '@/core/format/money';
import { ExciseType } from '@/features/product/data/productEnums';
import type { LineTax } from '../embeddedRecords';
import { toNumber } from './amounts';
import { evaluateCess } from './cessRule';
import type { TaxCalculationResult, TaxDetail } from './Tax';

/** Each formula reads only what concerns it. Rates are in percent. */
export interface FormulaInput {
  unitPrice?: Amount;
  isUnitPriceInclusiveTax?: boolean;
  taxRate?: Amount;
  quantity?: Amount;
  /** The quantity was converted from another unit and is not rounded: 125 g are not 0.13 kg. */
  isConvertedQuantity?: boolean;
  discount?: Amount;
  discountInPercent?: boolean;

  igstRate?: Amount;
  cgstRate?: Amount;
  sgstRate?: Amount;
  cessRule?: string | null;
  /** The other party pays cess, but no GST. */
  cessOnly?: boolean;

  exciseApplicable?: boolean;
  exciseRate?: Amount;
  exciseType?: string | null;

  taxInfo?: LineTax | null;
}

type TypedTaxes = Partial<Pick<TaxCalculationResult, 'taxAmount' | 'igstAmount' | 'cgstAmount' | 'sgstAmount' | 'cessAmount'>>;

const quantityOrOne = ({ quantity }: FormulaInput) => toNumber(quantity) || 1;

export const gstRateOf = ({ igstRate, cgstRate, sgstRate }: FormulaInput) => toNumber(igstRate) || toNumber(cgstRate) + toNumber(sgstRate);

/** What all regimes share. Only the quantity, the discount and the tax are rounded. */
function calculate(input: FormulaInput, { rate = toNumber(input.taxRate), quantity = quantityOrOne(input), withExcise = false } = {}): TaxCalculationResult {
  const unitPrice = toNumber(input.unitPrice);
  const price = input.isUnitPriceInclusiveTax && rate > 0 ? unitPrice / (1 + rate / 100) : unitPrice;
  const goods = price * (input.isConvertedQuantity ? quantity : roundToScale(quantity));
  const cost = withExcise ? roundToScale(getCostIncludingExcise(goods, input)) : goods;
  const totalDiscount = input.discountInPercent ? (cost * toNumber(input.discount)) / 100 : toNumber(input.discount);
  const subTotal = cost - roundToScale(totalDiscount);
  const taxAmount = roundToScale((subTotal * rate) / 100);
  return { unitPrice, totalDiscount, subTotal, taxAmount, totalAmount: subTotal + taxAmount };
}

/** One rate. The only formula in which a quantity of 0 stays 0. */
export function calculateTaxNormal(input: FormulaInput): TaxCalculationResult {
  const result = calculate(input, { quantity: Number(input.quantity ?? 1) });
  return { ...result, otherTaxAmount: result.taxAmount };
}

export const calculateTaxMY = (input: FormulaInput) => calculate(input);

/** Discount and VAT are taken on the cost with its excise. */
export const calculateTaxUAE = (input: FormulaInput) => calculate(input, { withExcise: !!input.exciseApplicable && toNumber(input.exciseRate) !== 0 });

function getCostIncludingExcise(cost: number, input: FormulaInput): number {
  const rate = Math.max(toNumber(input.exciseRate), 0);
  if (input.exciseType === ExciseType.FLAT) return cost + quantityOrOne(input) * rate;
  return input.exciseType === ExciseType.PERCENT ? cost + (cost * rate) / 100 : cost;
}

export const DocumentItemCalculationUtils_Testable = { getCostIncludingExcise };

/** Here `taxAmount` is the GST alone; the total holds the cess too. */
export function calculateTaxIN(input: FormulaInput): TaxCalculationResult {
  const result = calculate(input, { rate: gstRateOf(input) });
  const { subTotal } = result;
  const cessAmount = subTotal >= 0 && input.cessRule ? evaluateCess(input.cessRule, { amount: subTotal, quantity: quantityOrOne(input) }) : undefined;
  const tax = input.cessOnly ? 0 : result.taxAmount || 0;
  return { ...result, ...gstParts(tax, input), cessAmount, taxAmount: tax, otherTaxAmount: tax, totalAmount: subTotal + tax + (cessAmount ?? 0) };
}

export const noGst = { igstAmount: 0, cgstAmount: 0, sgstAmount: 0 };

function gstParts(tax: number, { cessOnly, igstRate, cgstRate, sgstRate }: FormulaInput) {
  if (cessOnly) return noGst;
  const half = !toNumber(igstRate) && toNumber(cgstRate) && toNumber(sgstRate) ? tax / 2 : undefined;
  return { igstAmount: toNumber(igstRate) ? tax : undefined, cgstAmount: half, sgstAmount: half };
}

/** The user has typed the taxes: they stay as they are. */
export function calculateEditedTaxIN(input: FormulaInput & TypedTaxes): TaxCalculationResult {
  const result = calculate(input, { rate: gstRateOf(input) });
  const { taxAmount = 0, igstAmount, cgstAmount, sgstAmount, cessAmount } = input;
  const totalAmount = result.subTotal + (input.cessOnly ? 0 : taxAmount);
  return { ...result, igstAmount, cgstAmount, sgstAmount, cessAmount, taxAmount, otherTaxAmount: taxAmount, totalAmount };
}

export function getCalculatedTaxDetails(input: FormulaInput) {
  const { taxAmount: totalTax, totalAmount, totalDiscount, subTotal } = calculate(input);
  return { totalTax, totalAmount, totalDiscount, subTotal };
}

/** A tax that may be a group, with a row for each of its components. */
export function calculateTaxCA(input: FormulaInput): TaxCalculationResult {
  const { totalTax, ...amounts } = getCalculatedTaxDetails(input);
  return { ...amounts, unitPrice: toNumber(input.unitPrice), taxAmount: totalTax, taxDetails: detailsOf(input.taxInfo ?? {}, amounts.subTotal, totalTax) };
}

const namesOf = ({ code, name, id, type }: Pick<TaxDetail, 'code'> & { name?: string | null; id?: number | null; type?: string | null }) => ({
  taxSeqCode: code,
  taxCode: code,
  taxName: name,
  taxId: id,
  taxType: type,
});

function detailsOf(tax: LineTax, subTotal: number, totalTax: number): TaxDetail[] {
  const components = Array.isArray(tax.taxGroupDetails) ? tax.taxGroupDetails : [];
  if (!components.length) return tax.code ? [{ ...namesOf(tax), taxableAmount: subTotal, taxRate: tax.percent, taxAmount: totalTax }] : [];
  let before = 0;
  return components.map((component, index) => {
    const { percentage } = component;
    const taxApplyTo = component.taxApplyTo || component.applyTo;
    const isCompound = taxApplyTo === 'AFTER';
    const taxableAmount = isCompound ? subTotal + before : subTotal;
    // The last one takes what is left, so that the rows add up to the rounded tax.
    const share = index === components.length - 1 ? totalTax - before : (subTotal * percentage) / 100;
    before += share;
    return { ...namesOf(component), taxableAmount, taxApplyTo, taxRate: percentage, taxAmount: isCompound ? (taxableAmount * percentage) / 100 : share };
  });
}
