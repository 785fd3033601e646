import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { CurrencyUtils } from '@/core/format/money';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineTax } from '@/features/documents/data/embeddedRecords';
import type { LineContext } from '@/features/documents/data/lines/LineContext';
import { changeLine } from '@/features/documents/data/lines/lines';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { appendTaxInfo, findSameTax, taxFields } from '@/features/documents/data/tax/taxBreakdown';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import { getDocumentItemKey } from '../form/viewProviders';
import type { LinePrices } from './newPrices';

// What another contact, date or price list does to the lines. All answer copies, which are calculated afterwards.

/**
 * Canada and the United Kingdom. A British contact without a tax of its own leaves each product its tax.
 * A Canadian one leaves what was chosen for the line, and takes away only what the contact before had brought.
 */
export function withContactTax(lines: DocumentLine[], tax: LineTax, former?: LineTax): DocumentLine[] {
  if (!contactTaxApplies(tax)) return lines.map((line) => (line.product?.tax ? { ...line, ...taxFields(line.product.tax), taxDetails: null } : line));
  const copies = lines.map((line) => ({ ...line }));
  appendTaxInfo(tax.code ? copies : copies.filter(({ taxCode }) => taxCode === former?.code), tax);
  return copies;
}

/** Singapore's rate has changed over the years, and each is a tax of its own. */
export function taxesValidOn(taxes: Tax[], side: LineContext['side'], date?: Date) {
  const day = getDateInYYYYMMDDFormat(date);
  return taxes.filter(({ type, effectiveStartDate: start, effectiveEndDate: end }) => type === side && !!start && start <= day && (!end || end >= day));
}

export function withValidTaxes(lines: DocumentLine[], valid: Tax[]): DocumentLine[] {
  return lines.map((line) => {
    const tax = findSameTax(valid, line.tax);
    return tax ? { ...line, ...taxFields(tax) } : line;
  });
}

/** The lines after the user's answer. */
export function withNewPrices(lines: DocumentLine[], prices: LinePrices, taken: boolean, context: LineContext): DocumentLine[] {
  return lines.map((given) => {
    const unitPrice = prices.get(getDocumentItemKey(given));
    if (unitPrice === undefined) return given;
    const line = { ...given, offeredPrice: unitPrice };
    const unitPriceInBaseCurrency = CurrencyUtils.convertToBase(unitPrice, context.exchangeRate || 1);
    return taken ? { ...changeLine(line, { unitPrice }, context), unitPriceInBaseCurrency } : line;
  });
}
