/*
 * Works out taxes for expense, account and product lines, whole documents and single products. The
 * country picks a regime once, at construction; the regime calculates each line, and this class
 * sums the lines and lets the regime adjust the totals. Sales in a country whose taxes come from a
 * service bypass the regime and are answered through the callback. Factors are kept between calls,
 * so they must be set before the product and document calculations that rely on them.
 */
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { taxesIn } from '@/core/constants/countryRules';
import type { Amount } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '../DocumentLine';
import type { LineProduct } from '../embeddedRecords';
import { summaryOf, toNumber } from './amounts';
import type {
  CalculatedLine,
  Callback,
  DocumentResult,
  ExpenseAmounts,
  ExpenseLine,
  ExpenseOptions,
  ExpenseResult,
  TaxCalculator,
  TaxFactors,
} from './TaxCalculator';
import { priced, type TaxRegime } from './TaxRegime';
import { taxRegimes } from './taxRegimes';
import { USTaxCalculationRepo } from './USTaxCalculationRepo';

/** A new calculator for the organisation's country. Documents and their lines have a shorter way: `lines/lines.ts`. */
export const getTaxCalculator = (): TaxCalculator => new TaxCalculatorImpl(TokenManager.shared().getTaxComplianceCode());

export class TaxCalculatorImpl implements TaxCalculator {
  private factors: TaxFactors = {};

  private readonly regime: TaxRegime;

  constructor(private readonly country: TaxComplianceCode | '') {
    this.regime = taxRegimes[country];
  }

  /**
   * Replaces the earlier factors altogether; calling it without any clears them, so nothing of a
   * previous document lingers. Only product lines, documents and products read them, not expense
   * or account lines.
   */
  setCalculationFactors(factors?: TaxFactors) {
    this.factors = factors ?? {};
  }

  computeExpenseDepositItems<Line extends ExpenseLine>(lines: Line[], options: ExpenseOptions = {}, callback?: Callback<ExpenseResult<Line>>) {
    // Rates that the regime derives from the other party are spread last and replace those on the
    // line before it is calculated.
    const accountItems = lines.map((line) => this.expenseLine({ ...line, ...this.regime.expenseRates?.(line, options) }, options.unitPriceGstInclusive));
    const { taxAmount, totalAmount } = summaryOf(accountItems);
    const paymentAmount = sumOf(accountItems, (line) => line.paymentAmount);
    // The regime's totals come last, so they add to the plain sums or override them.
    return deliver({ summary: { paymentAmount, taxAmount, totalAmount, ...this.regime.expenseTotals?.(accountItems) }, accountItems }, callback);
  }

  /**
   * Unlike the method for several lines, this one takes no options and asks the regime for no
   * rates: the line must already carry them.
   */
  computeExpenseDepositItem<Line extends ExpenseLine>(line: Line, inclusive?: boolean, callback?: Callback<Line & ExpenseAmounts>) {
    return deliver(this.expenseLine(line, inclusive), callback);
  }

  computeAccountItem(line: DocumentLine, inclusive = false, callback?: Callback<DocumentLine>) {
    return deliver(this.regime.accountLine(line, inclusive), callback);
  }

  computeAccountItems(lines: DocumentLine[], inclusive = false, callback?: Callback<DocumentResult>) {
    const documentItems = lines.map((line) => this.regime.accountLine(line, inclusive));
    const result = { summary: summaryOf(documentItems), documentItems };
    // A regime without account totals of its own leaves the plain sums as the result.
    return deliver(this.regime.accountTotals?.(result) ?? result, callback);
  }

  computeProductItem(line: DocumentLine, isSell: boolean, inclusive = false, callback?: Callback<CalculatedLine>) {
    if (!this.asksTaxService(isSell)) return deliver(this.regime.productLine(line, { isSell, inclusive, factors: this.factors }), callback);
    // Returns undefined here, so without a callback the answer is lost. The error key is added
    // only on failure, which keeps successful lines free of it.
    this.askTaxService([line], ({ documentItems: [taxed], error }) => callback?.({ ...taxed, ...(error && { error }) }));
  }

  computeDocumentItems(
    lines: DocumentLine[],
    isSell: boolean,
    inclusive = false,
    callback?: Callback<DocumentResult>,
    extraAmount?: Amount,
    tcsPercent?: Amount,
  ) {
    // The callback is wrapped because it is optional, while the tax service needs one to call.
    if (this.asksTaxService(isSell)) return this.askTaxService(lines, (result) => callback?.(result));
    const documentItems = lines.map((line) => this.regime.productLine(line, { isSell, inclusive, factors: this.factors }));
    const sums = summaryOf(documentItems);
    const extra = toNumber(extraAmount) || 0;
    const result = { summary: { ...sums, totalAmount: sums.totalAmount + extra }, documentItems };
    // The extra amount is already in the total by now: lines of 118 and an extra of 10 arrive as
    // 128. It is passed separately as well, so that a regime can tell it apart from the lines and
    // must not add it again.
    return deliver(this.regime.documentTotals?.(result, extra, toNumber(tcsPercent)) ?? result, callback);
  }

  computeProduct(product: LineProduct, inclusive: boolean, isSell: boolean, callback: Callback<LineProduct>) {
    if (!this.asksTaxService(isSell)) return callback(this.regime.product(product, { isSell, inclusive, factors: this.factors }));
    const unitPrice = toNumber(product.salesPrice);
    // The product is sent as a line without quantity or discount, which counts as one unit at full
    // price, so the summary of this single line is the result for one unit.
    const line = { unitPrice, productCode: product.code ?? product.productId, taxable: product.taxable };
    // The result is written onto the product that was passed in, not onto a copy, once the answer
    // is there.
    this.askTaxService([line], ({ summary, error }) => callback(priced(product, { ...summary, unitPrice, ...(error && { error }) })));
  }

  private expenseLine<Line extends ExpenseLine>(line: Line, inclusive = false) {
    return { ...line, ...this.regime.expenseLine(line, inclusive) };
  }

  /**
   * Purchases go through the regime even where a service knows the sales taxes.
   */
  private asksTaxService(isSell: boolean) {
    return isSell && taxesIn(this.country).byService;
  }

  private askTaxService(lines: DocumentLine[], callback: Callback<DocumentResult>): undefined {
    new USTaxCalculationRepo().calculateTax(this.factors, lines, callback);
  }
}

/**
 * With a callback the return value is undefined, so a caller uses one way or the other, never
 * both.
 */
function deliver<Result>(result: Result, callback?: Callback<Result>): Result | undefined {
  if (!callback) return result;
  callback(result);
}
