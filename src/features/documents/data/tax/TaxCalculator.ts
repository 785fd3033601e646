import type { BaseException } from '@/core/errors/BaseException';
import type { Amount } from '@/core/format/money';
import type { Address } from '@/core/session/records';
import type { DocumentLine } from '../DocumentLine';
import type { DocumentContact, LineProduct } from '../embeddedRecords';
import type { TaxDetail } from './Tax';

/** What a calculation needs to know of the document, from `createTaxFactor`. */
export interface TaxFactors {
  /** India. */
  cessOnly?: boolean;
  /** United States: without both addresses nothing is asked, and there is no tax. */
  shipTo?: Address;
  shipFrom?: Address;
  exemptionNo?: string;
  docDate?: Date | string;
}

/** With `error` the tax service has failed, and the amounts are without tax: they must not be saved. */
export type CalculatedLine = DocumentLine & { error?: BaseException };

export interface DocumentSummary {
  totalDiscount: number;
  subTotal: number;
  taxAmount: number;
  /** Without the round-off. In India less TDS, and with TCS. */
  totalAmount: number;
  otherTaxAmount?: number;
  cessAmount?: number;
  totalTdsAmount?: number;
}

export interface DocumentResult {
  summary: DocumentSummary;
  documentItems: DocumentLine[];
  tcsAmount?: number;
  /** As on a `CalculatedLine`. */
  error?: BaseException;
}

/** A line of an expense or a deposit. */
export interface ExpenseLine {
  amount?: Amount;
  taxRate?: Amount;
  taxList?: { taxRate?: Amount }[] | null;
  igstRate?: number;
  cgstRate?: number;
  sgstRate?: number;
}

export interface ExpenseAmounts {
  paymentAmount: number;
  taxAmount: number;
  totalAmount: number;
  igstAmount?: number;
  cgstAmount?: number;
  sgstAmount?: number;
  taxDetails?: TaxDetail[];
}

export interface ExpenseOptions {
  unitPriceGstInclusive?: boolean;
  contact?: DocumentContact | null;
  shippingAddressOrg?: Address | null;
}

export interface ExpenseResult<Line> {
  summary: ExpenseAmounts;
  accountItems: (Line & ExpenseAmounts)[];
}

export type Callback<Result> = (result: Result) => void;

/**
 * An operation hands its result to the callback where one is given, and else returns it. A sale in the United States is
 * answered later, by the tax service, and needs the callback. Lines are never changed: results are copies.
 */
export interface TaxCalculator {
  setCalculationFactors(factors?: TaxFactors): void;
  computeExpenseDepositItems<Line extends ExpenseLine>(
    lines: Line[],
    options?: ExpenseOptions,
    callback?: Callback<ExpenseResult<Line>>,
  ): ExpenseResult<Line> | undefined;
  computeExpenseDepositItem<Line extends ExpenseLine>(
    line: Line,
    inclusive?: boolean,
    callback?: Callback<Line & ExpenseAmounts>,
  ): (Line & ExpenseAmounts) | undefined;
  computeAccountItem(line: DocumentLine, inclusive?: boolean, callback?: Callback<DocumentLine>): DocumentLine | undefined;
  computeAccountItems(lines: DocumentLine[], inclusive?: boolean, callback?: Callback<DocumentResult>): DocumentResult | undefined;
  computeProductItem(line: DocumentLine, isSell: boolean, inclusive?: boolean, callback?: Callback<CalculatedLine>): DocumentLine | undefined;
  computeDocumentItems(
    lines: DocumentLine[],
    isSell: boolean,
    inclusive?: boolean,
    callback?: Callback<DocumentResult>,
    extraAmount?: Amount,
    tcsPercent?: Amount,
  ): DocumentResult | undefined;
  /** Writes `taxCalculationResult` onto the product, or onto a copy without rates where it is exempt. Mind the order of the flags. */
  computeProduct(product: LineProduct, inclusive: boolean, isSell: boolean, callback: Callback<LineProduct>): void;
}
