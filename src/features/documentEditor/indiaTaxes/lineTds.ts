/*
 * Converts between the TDS stored on a document line and the texts that a form edits.
 * `tdsValuesOf` makes the starting values, `tdsAmountOf` works out the tax from them, and
 * `lineWithTds` turns them back into numbers on a copy of the line.
 */
import { hasAccountLines } from '@/core/constants/AppModules';
import { currencyFormatForConversion, roundingOff } from '@/core/format/money';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { PayableAccount, TdsCalculationParams } from '../data/indiaTaxes';

/** The TDS of a line as its form holds it: numbers as texts. */
export interface TdsValues {
  deducteeType: string;
  lineAmount: string;
  assessableAmount: string;
  rate: string;
  nature: string;
  /**
   * Missing until a look-up or the user supplies it. A stored line gives only the code.
   */
  account?: PayableAccount;
  remark: string;
}

const written = currencyFormatForConversion;

/** The check of a number that must be typed. A lone point, left over from deleting, is none. */
export const requiredNumber = (message: string) => (text: string) => Number.isNaN(Number.parseFloat(text)) && message;

/**
 * A line without TDS is taxed on its whole subtotal at first. Its nature comes from the product
 * or, if that has none, from the account, and the rate stays empty for the look-up to fill.
 */
export function tdsValuesOf({ document: line, contact }: Pick<TdsCalculationParams, 'document' | 'contact'>): TdsValues {
  const tds = line.tdsInfoIndia;
  if (!tds) {
    return {
      deducteeType: contact.tdsInfoIndia?.deducteeType ?? '',
      lineAmount: written(line.subTotal),
      assessableAmount: written(line.subTotal),
      rate: '',
      nature: line.product?.tdsNatureOfPaymentIndia || line.account?.natureOfIncomePayment || '',
      remark: '',
    };
  }
  // The formatted text is used only if it reads back as the same number. A rate of 0.075 would
  // lose a digit at two decimals, so it stays '0.075'.
  const rate = Number(tds.tdsRate ?? 0);
  return {
    deducteeType: tds.deducteeType ?? '',
    lineAmount: written(tds.lineAmount),
    assessableAmount: written(tds.assessableAmount),
    // A rate can have more decimals than amounts do, and rounding it would change the tax.
    rate: Number(written(rate)) === rate ? written(rate) : String(rate),
    nature: tds.incomePayment ?? '',
    account: tds.payableAccount ? { code: tds.payableAccount } : undefined,
    remark: tds.remark ?? '',
  };
}

/**
 * With a rate of 1.5 on 333.33 the product is 4.99995, which is written as '5.00' at two decimals.
 * Text that is no number yet makes the product NaN, and that counts as 0.
 */
export function tdsAmountOf({ rate, assessableAmount }: TdsValues) {
  return written(roundingOff((Number(rate) / 100) * Number(assessableAmount) || 0, TokenManager.shared().getDecimalScale()));
}

/**
 * Any TDS already on the line is replaced as a whole. Of the last two flags exactly one is true,
 * depending on whether this type of document has account lines or product lines.
 */
export function lineWithTds(line: DocumentLine, values: TdsValues, documentType: string): DocumentLine {
  return {
    ...line,
    tdsInfoIndia: {
      deducteeType: values.deducteeType,
      lineAmount: Number(values.lineAmount),
      assessableAmount: Number(values.assessableAmount),
      incomePayment: values.nature,
      tdsRate: Number(values.rate),
      tdsAmount: Number(tdsAmountOf(values)),
      payableAccount: values.account?.code,
      remark: values.remark,
    },
    isTdsApplicableContact: true,
    isTdsApplicableProduct: !hasAccountLines(documentType),
    isTdsApplicableAccount: hasAccountLines(documentType),
  };
}
