/*
 * Prices lines after their discount, asks the tax service for the tax on them and merges the
 * answer back by line number. Without both addresses or without lines it skips the request and
 * answers with untaxed amounts. A failed request gives the same untaxed amounts, plus the error.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type CalculatedTax, USTaxApiClient } from '@/features/organisation/data/USTaxApiClient';
import type { DocumentLine } from '../DocumentLine';
import { summaryOf, toNumber } from './amounts';
import type { CalculatedLine, Callback, DocumentResult, TaxFactors } from './TaxCalculator';

/**
 * The discounted price travels with the line, as it is needed for the request and again when the
 * answer is merged.
 */
type PricedLine = DocumentLine & { _priceAfterDiscount: number };

/** Sales tax in the United States depends on where goods go, and only the tax service knows it. */
export class USTaxCalculationRepo {
  private readonly client = new USTaxApiClient();

  /** Works on copies, so that calculations under way can't mix; the caller keeps the newest. Calls back at once when nothing can be asked. */
  calculateTax(factors: TaxFactors, lines: DocumentLine[], callback: Callback<DocumentResult>) {
    const priced = lines.map((line) => this.applyDiscount(line));
    const request = this.prepareRequest(factors, priced);
    if (!request?.lines.length) return callback(this.prepareResponse({}, priced));
    void this.client.calculateUSTax(request).then(({ data, error }) => {
      const answer = (data ?? {}) as Partial<CalculatedTax>;
      // The error goes along with complete lines, so a caller has to check for it and can't judge
      // by the amounts.
      callback({ ...this.prepareResponse(answer, priced), ...(error && { error }) });
    });
  }

  prepareRequest({ exemptionNo, shipTo, shipFrom, docDate }: TaxFactors, lines: PricedLine[]) {
    if (!shipTo || !shipFrom) return undefined;
    return { exemptionNo, shipTo, shipFrom, docDate: getDateInYYYYMMDDFormat(docDate), lines: lines.map((line) => this.prepareRequestItem(line)) };
  }

  prepareResponse(answer: Partial<CalculatedTax>, lines: PricedLine[]): DocumentResult {
    // Backwards, so that of two with one number the first counts.
    const byNumber = new Map([...(answer.lines ?? [])].reverse().map((line) => [String(line.lineNumber), line]));
    const documentItems = lines.map((line, index) => {
      // Lines are matched by position, counted from 1, so their order must stay the same between
      // request and answer.
      const answered = byNumber.get(String(index + 1));
      // A line without an answer gets no tax and keeps its own discounted price as sub-total.
      const [taxAmount, subTotal] = [toNumber(answered?.tax), toNumber(answered?.lineAmount ?? line._priceAfterDiscount)];
      return { ...line, taxAmount, subTotal, totalAmount: subTotal + taxAmount };
    });
    return { summary: summaryOf(documentItems), documentItems };
  }

  /**
   * The amount already has the discount taken off, so the discount is sent as 0 to keep it from
   * counting twice. Only an explicit false makes a line untaxable; a missing flag leaves the tax
   * amount open.
   */
  prepareRequestItem(line: PricedLine) {
    return {
      itemDescription: line.productCode ?? '',
      taxCode: line.taxCode ?? '',
      amount: line._priceAfterDiscount,
      discount: 0,
      taxAmount: line.taxable === false ? 0 : undefined,
      quantity: toNumber(line.productQuantity) || 1,
    };
  }

  /**
   * An error left from an earlier calculation is dropped, or it would cling to a line that now
   * succeeds.
   */
  applyDiscount({ error: _ofAnEarlierCalculation, ...line }: CalculatedLine): PricedLine {
    // A missing or zero quantity counts as 1. Two units at 50 with 10 percent off give a gross of
    // 100, a discount of 10 and a price of 90.
    const gross = toNumber(line.unitPrice) * (toNumber(line.productQuantity) || 1);
    const totalDiscount = line.discountInPercent ? (gross * toNumber(line.discount)) / 100 : toNumber(line.discount);
    return { ...line, totalDiscount, _priceAfterDiscount: gross - totalDiscount };
  }
}
