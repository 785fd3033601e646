/*
 * Adapts document lines to a new date or to new prices. Taxes are first narrowed to those valid on
 * a day, and each line then swaps its tax for the matching one. Prices come in as a map by line
 * key; the same function applies them and feeds the text that asks about them, so question and
 * result agree.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { CurrencyUtils, setNumberFormat } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineContext } from '@/features/documents/data/lines/LineContext';
import { changeLine } from '@/features/documents/data/lines/lines';
import { getDocumentItemPrice } from '@/features/documents/data/lines/quantities';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { findSameTax, taxFields } from '@/features/documents/data/tax/taxBreakdown';
import { getDocumentItemKey } from '../form/viewProviders';
import type { LinePrices } from './newPrices';

// What another date or price list does to the lines. All answer copies, which are calculated afterwards.

/** Singapore's rate has changed over the years, and each is a tax of its own. */
export function taxesValidOn(taxes: Tax[], side: LineContext['side'], date?: Date) {
  const day = getDateInYYYYMMDDFormat(date);
  // Both end days count. A tax without an end stays valid, one without a start never is.
  return taxes.filter(({ type, effectiveStartDate: start, effectiveEndDate: end }) => type === side && !!start && start <= day && (!end || end >= day));
}

export function withValidTaxes(lines: DocumentLine[], valid: Tax[]): DocumentLine[] {
  return lines.map((line) => {
    const tax = findSameTax(valid, line.tax);
    // A line without a counterpart among the valid taxes keeps the tax it has.
    return tax ? { ...line, ...taxFields(tax) } : line;
  });
}

/** The lines after the user's answer. */
export function withNewPrices(lines: DocumentLine[], prices: LinePrices, taken: boolean, context: LineContext): DocumentLine[] {
  return lines.map((given) => {
    const unitPrice = prices.get(getDocumentItemKey(given));
    if (unitPrice === undefined) return given;
    // Noted even when the user declines, since newPrices skips a price equal to offeredPrice and
    // so doesn't ask again.
    const line = { ...given, offeredPrice: unitPrice };
    const unitPriceInBaseCurrency = CurrencyUtils.convertToBase(unitPrice, context.exchangeRate || 1);
    // The base price comes last so that it overrides whatever changeLine put there.
    return taken ? { ...changeLine(line, { unitPrice }, context), unitPriceInBaseCurrency } : line;
  });
}

/** In words, for the question about them. */
export function priceChanges(lines: DocumentLine[], prices: LinePrices, context: LineContext): string {
  return withNewPrices(lines, prices, true, context)
    .flatMap((line, place) => {
      const before = lines[place];
      // Lines without a new price come back as the same object, so identity tells them apart;
      // copying them would list them all.
      if (!before || line === before) return [];
      const shown = (one: DocumentLine) => setNumberFormat(getDocumentItemPrice(one));
      return `${line.productName}: ${strings('value_was', { now: shown(line), before: shown(before) })}`;
    })
    .join('\n');
}
