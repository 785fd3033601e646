/*
 * Finds the taxes in force on a given day and copies their fields onto document lines that carry
 * the same tax.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineContext } from '@/features/documents/data/lines/LineContext';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { findSameTax, taxFields } from '@/features/documents/data/tax/taxBreakdown';

/** Singapore's rate has changed over the years, and each is a tax of its own. */
export function taxesValidOn(taxes: Tax[], side: LineContext['side'], date?: Date) {
  const day = getDateInYYYYMMDDFormat(date);
  // Both end days count, and a missing end leaves the tax open. Comparing text works as the year
  // comes first, then month and day.
  return taxes.filter(({ type, effectiveStartDate: start, effectiveEndDate: end }) => type === side && !!start && start <= day && (!end || end >= day));
}

export function withValidTaxes(lines: DocumentLine[], valid: Tax[]): DocumentLine[] {
  return lines.map((line) => {
    const tax = findSameTax(valid, line.tax);
    // An unmatched line comes back as the same object, unchanged.
    return tax ? { ...line, ...taxFields(tax) } : line;
  });
}
