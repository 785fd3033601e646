import { type Amount, roundToScale } from '@/core/format/money';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
import { toNumber } from './amounts';
import { calculateTaxNormal, type FormulaInput } from './DocumentItemCalculationUtils';
import type { TaxCalculationResult } from './Tax';
import type { DocumentResult, ExpenseAmounts, ExpenseLine, ExpenseOptions, TaxFactors } from './TaxCalculator';

export interface Terms {
  isSell: boolean;
  inclusive: boolean;
  factors: TaxFactors;
}

/** How one country's taxes are worked out. The calculator does the rest, which is the same everywhere. */
export interface TaxRegime {
  productLine(line: DocumentLine, terms: Terms): DocumentLine;
  accountLine(line: DocumentLine, inclusive: boolean): DocumentLine;
  /** The product with its `taxCalculationResult`. */
  product(product: LineProduct, terms: Terms): LineProduct;
  /** What the line needs to know of the other party before it is calculated. */
  expenseRates?(line: ExpenseLine, options: ExpenseOptions): Partial<ExpenseLine>;
  expenseLine(line: ExpenseLine, inclusive: boolean): ExpenseAmounts;

  // What the summaries have besides the plain sums
  documentTotals?(result: DocumentResult, extraAmount: number, tcsPercent: number): DocumentResult;
  accountTotals?(result: DocumentResult): DocumentResult;
  expenseTotals?(lines: ExpenseAmounts[]): Partial<ExpenseAmounts>;
}

export type Formula = (input: FormulaInput) => TaxCalculationResult;

export function productInput(line: DocumentLine, inclusive: boolean): FormulaInput {
  const { unitPrice, productQuantity: quantity, taxRate, discount, discountInPercent, tax: taxInfo } = line;
  const isConvertedQuantity = !!line.documentUOMSchemaDefinition;
  return { unitPrice, quantity, isConvertedQuantity, taxRate, taxInfo, discount, discountInPercent, isUnitPriceInclusiveTax: inclusive };
}

export function accountInput({ amount, taxRate, tax, discount, discountInPercent }: DocumentLine, inclusive: boolean): FormulaInput {
  return { unitPrice: amount, quantity: 1, taxRate, taxInfo: tax, discount, discountInPercent, isUnitPriceInclusiveTax: inclusive };
}

export function priceInput(product: LineProduct, { isSell, inclusive }: Terms): FormulaInput {
  const [unitPrice, taxRate] = isSell ? [product.salesPrice, product.salesTaxRate] : [product.purchasePrice, product.purchaseTaxRate];
  return { unitPrice, taxRate, isUnitPriceInclusiveTax: inclusive };
}

/**
 * The amounts that a line takes of a formula's result. Where the price includes tax, the formula's total of 100 is
 * 99.9957…, and two such lines would make 199.99: the line gets the price as its total, and what the tax leaves as its sub-total.
 */
export function lineAmounts(result: TaxCalculationResult, inclusive: boolean | undefined, rate: Amount) {
  const { totalDiscount, subTotal, taxAmount, totalAmount, cessAmount = 0 } = result;
  if (!inclusive) return { totalDiscount, subTotal, taxAmount, totalAmount };
  const withTax = roundToScale(subTotal * (1 + toNumber(rate) / 100));
  return { totalDiscount, subTotal: roundToScale(withTax - taxAmount), taxAmount, totalAmount: withTax + cessAmount };
}

/** The line with the amounts of a formula of one rate. */
export function calculated(line: DocumentLine, formula: Formula, input: FormulaInput): DocumentLine {
  const result = formula(input);
  return { ...line, ...lineAmounts(result, input.isUnitPriceInclusiveTax, input.taxRate), ...(result.taxDetails && { taxDetails: result.taxDetails }) };
}

export const priced = (product: LineProduct, taxCalculationResult: TaxCalculationResult) => Object.assign(product, { taxCalculationResult });

export const expenseRateOf = ({ taxRate, taxList }: ExpenseLine) => toNumber(taxRate) || toNumber(taxList?.[0]?.taxRate);

/** One rate and nothing more: what each regime starts from. */
export const oneRate: TaxRegime = {
  productLine: (line, { inclusive }) => calculated(line, calculateTaxNormal, productInput(line, inclusive)),
  accountLine: (line, inclusive) => calculated(line, calculateTaxNormal, accountInput(line, inclusive)),
  product: (product, terms) => priced(product, calculateTaxNormal(priceInput(product, terms))),
  expenseLine(line, inclusive) {
    const taxRate = expenseRateOf(line);
    const result = calculateTaxNormal({ unitPrice: line.amount, taxRate, isUnitPriceInclusiveTax: inclusive });
    const { taxAmount, totalAmount } = lineAmounts(result, inclusive, taxRate);
    return { taxAmount, totalAmount, paymentAmount: toNumber(line.amount) };
  },
};

export const withOtherTax = <Taxed extends { taxAmount?: number }>(taxed: Taxed) => ({ ...taxed, otherTaxAmount: taxed.taxAmount });
