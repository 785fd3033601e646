import { getTimeStampNow } from '@/core/format/dates';
import { CurrencyUtils } from '@/core/format/money';
import type { DocumentLine } from '../DocumentLine';
import { toBaseUnitPrice } from './quantities';

/** Gives a key to the lines that have none, above those in the list. Changes the lines it is given. */
export function prepareItems(lines?: DocumentLine[] | null) {
  const first = (lines ?? []).reduce((next, { _localId = 0 }) => Math.max(next, _localId + 1), getTimeStampNow());
  for (const [index, line] of lines?.entries() ?? []) if (!line.id && !line._localId) line._localId = first + index;
}

/** Takes prices and amounts anew from those in the organisation's currency. Changes the lines it is given. */
export function prepareAfterExchangeRateChange(lines: DocumentLine[] | null | undefined, exchangeRate: number) {
  for (const line of lines ?? []) {
    if (line.amount && line.amountInBaseCurrency != null) line.amount = CurrencyUtils.convertFromBase(line.amountInBaseCurrency, exchangeRate);
    if (line.unitPrice && line.unitPriceInBaseCurrency != null) line.unitPrice = CurrencyUtils.convertFromBase(line.unitPriceInBaseCurrency, exchangeRate);
  }
}

const typedTaxes = ['taxAmount', 'igstAmount', 'cgstAmount', 'sgstAmount', 'cessAmount'] as const;
const tdsAmounts = ['lineAmount', 'assessableAmount', 'tdsAmount'] as const;

/** Copies of the lines with all that was entered in another currency, or at another rate. Calculate them afterwards. */
export function convertLines(given: DocumentLine[], fromRate: number, toRate: number): DocumentLine[] {
  const lines = given.map((line) => ({ ...line }));
  prepareAfterExchangeRateChange(lines, toRate);

  function convert<Key extends string>(record: Partial<Record<Key, number>>, keys: readonly Key[]) {
    for (const key of keys) {
      const amount = record[key];
      if (amount) record[key] = CurrencyUtils.convert(amount, fromRate, toRate);
    }
  }

  for (const line of lines) {
    if (!line.discountInPercent) convert(line, ['discount']);
    if (line.userSetTaxes) convert(line, typedTaxes);
    if (line.tdsInfoIndia) {
      line.tdsInfoIndia = { ...line.tdsInfoIndia };
      convert(line.tdsInfoIndia, tdsAmounts);
    }
    if (line.accountCode && line.unitPrice) line.unitPrice = line.amount;
    if (!line.uomUnitPrice) continue;
    if (!line.documentUOMSchemaDefinition) line.uomUnitPrice = line.unitPrice;
    else {
      // `unitPriceInBaseCurrency` may be the price of either unit.
      convert(line, ['uomUnitPrice']);
      line.unitPrice = toBaseUnitPrice(line.uomUnitPrice, line.documentUOMSchemaDefinition);
    }
  }
  return lines;
}
