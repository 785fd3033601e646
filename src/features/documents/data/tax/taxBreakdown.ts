import { ownTaxes } from '@/core/session/ownTaxes';
import { TokenManager } from '@/core/session/TokenManager';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import type { DocumentLine } from '../DocumentLine';
import type { LineTax } from '../embeddedRecords';
import { toNumber } from './amounts';
import { gstRows } from './gst';
import type { TaxDetail } from './Tax';
import { countriesWithTaxGroups } from './taxRegimes';

/** A row for each tax of a document, in the order in which its lines first name them. */
export function getTaxGroupDetails(lines: DocumentLine[] | null | undefined, enabled = true): TaxDetail[] {
  if (!enabled || !lines) return [];
  if (ownTaxes().splitByState) return gstRows(lines);
  const rows = new Map<unknown, TaxDetail>();
  for (const detail of lines.flatMap((line) => line.taxDetails ?? [])) {
    const key = detail.code || detail.taxSeqCode;
    const row = rows.get(key);
    rows.set(key, row ? { ...row, taxAmount: toNumber(row.taxAmount) + toNumber(detail.taxAmount) } : { ...detail });
  }
  return [...rows.values()];
}

/** What a line holds of its tax. */
export const taxFields = (tax: LineTax) => ({ tax, taxCode: tax.code, taxName: tax.name, taxRate: tax.percent ?? undefined });

/** Puts the contact's tax on every line, where it takes the place of the products'. Changes the lines it is given. */
export function appendTaxInfo(lines: DocumentLine[] | null | undefined, tax?: LineTax | null) {
  if (tax && contactTaxApplies(tax)) for (const line of lines ?? []) Object.assign(line, taxFields(tax));
}

export const hasTaxGroup = () => countriesWithTaxGroups.includes(TokenManager.shared().getTaxComplianceCode());

const withoutDigits = (tax?: LineTax | null) => tax?.description?.replace(/\d/g, '');

/** The tax among these that is the same but for its rate. Only the digits in their descriptions differ. */
export function findSameTax<Tax extends LineTax>(taxes: Tax[] | null | undefined, tax?: LineTax | null): Tax | undefined {
  const wanted = withoutDigits(tax);
  return wanted ? taxes?.find((other) => withoutDigits(other) === wanted) : undefined;
}
