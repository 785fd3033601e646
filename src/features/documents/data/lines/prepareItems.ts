import { getTimeStampNow } from '@/core/format/dates';
import type { DocumentLine, LineUnit } from '../DocumentLine';
import { toNumber } from '../tax/amounts';
import { convertEntered, type Rated } from './enteredAmounts';
import { leadingPrice, pricesIn, toBaseUnitPrice, toBaseUnits } from './quantities';

/** Gives a key to the lines that have none, above those in the list. Changes the lines it is given. */
export function prepareItems(lines?: DocumentLine[] | null) {
  const first = (lines ?? []).reduce((next, { _localId = 0 }) => Math.max(next, _localId + 1), getTimeStampNow());
  for (const [index, line] of lines?.entries() ?? []) if (!line.id && !line._localId) line._localId = first + index;
}

const typedTaxes = ['taxAmount', 'igstAmount', 'cgstAmount', 'sgstAmount', 'cessAmount'] as const;
const tdsAmounts = ['lineAmount', 'assessableAmount', 'tdsAmount'] as const;

/** Copies of the lines with all that was entered in another currency; at another rate of the same one it stays. Calculate them afterwards. */
export function prepareAfterExchangeRateChange(lines: DocumentLine[], from: Rated, to: Rated): DocumentLine[] {
  return lines.map((given) => {
    if (given.printed) return { ...given, unitPriceInBaseCurrency: undefined, amountInBaseCurrency: undefined };
    const entered = { ...given.entered };
    const line = { ...given, entered };
    // A line that comes from the server tells only what its price has been rounded to.
    const usualPrices = [line.initialUnitPrice, line.product?.salesPrice, line.product?.purchasePrice].flatMap((price) => toNumber(price) || []);

    function convert<Key extends string>(record: Partial<Record<Key, number>>, keys: readonly Key[], ...inBase: number[]) {
      for (const key of keys) {
        const amount = record[key] ?? 0;
        // One that is too small for a currency comes back with its own.
        if (!amount && !entered[key]) continue;
        const converted = convertEntered(amount, from, to, entered[key], ...inBase);
        entered[key] = converted;
        record[key] = converted.shown;
      }
    }

    const isAsEntered = (key: keyof DocumentLine) => entered[key]?.own.currencyCode === to.currencyCode;

    /** One of the two prices follows the other, unless both are as they were entered. */
    function convertPrices(unit: LineUnit) {
      const leading = leadingPrice(unit);
      const following = leading === 'unitPrice' ? 'uomUnitPrice' : 'unitPrice';
      convert(line, [leading], ...usualPrices.map((price) => pricesIn(1, price, unit)[leading]));
      convert(line, [following]);
      const second = entered[following];
      if (!line[leading] || !second || (isAsEntered(leading) && isAsEntered(following))) return;
      const shown = (leading === 'unitPrice' ? toBaseUnits : toBaseUnitPrice)(line[leading], unit);
      line[following] = shown;
      entered[following] = { ...second, shown };
    }

    const { documentUOMSchemaDefinition: unit } = line;
    if (line.accountCode) {
      convert(line, ['amount'], toNumber(line.amountInBaseCurrency));
      if (line.unitPrice) line.unitPrice = line.amount;
    } else if (unit) convertPrices(unit);
    else convert(line, ['unitPrice', 'uomUnitPrice'], ...usualPrices, toNumber(line.unitPriceInBaseCurrency));
    convert(line, ['offeredPrice']);
    if (!line.discountInPercent) convert(line, ['discount']);
    if (line.userSetTaxes) convert(line, typedTaxes);
    // A line has one of them at most.
    for (const key of ['tdsInfoIndia', 'formerTds'] as const) {
      const tds = line[key] && { ...line[key] };
      if (!tds) continue;
      convert(tds, tdsAmounts);
      line[key] = tds;
    }
    // What it was worth belongs to another rate.
    return isAsEntered(line.accountCode ? 'amount' : 'unitPrice') ? { ...line, unitPriceInBaseCurrency: undefined, amountInBaseCurrency: undefined } : line;
  });
}
