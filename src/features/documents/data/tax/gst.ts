import { taxesIn } from '@/core/constants/countryRules';
import { sumOf } from '@/core/format/quantity';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '../DocumentLine';
import type { DocumentContact } from '../embeddedRecords';
import type { TaxDetail } from './Tax';

/** Whether goods cross a state's border where that bears on their tax. The contact's first shipping address counts. */
export function isIGSTApplicable(contact?: DocumentContact | null, organisation?: Address | null, country = TokenManager.shared().getTaxComplianceCode()) {
  const state = contact?.shippingAddress?.[0]?.state;
  return taxesIn(country).splitByState && !!state && !!organisation?.state && state !== organisation.state;
}

/** Between states the whole rate is IGST; within one, half is the centre's and half the state's. */
export function gstRates(rate: number | null | undefined, interState: boolean) {
  const whole = rate || undefined;
  const half = whole && whole / 2;
  return interState ? { igstRate: whole, cgstRate: undefined, sgstRate: undefined } : { igstRate: undefined, cgstRate: half, sgstRate: half };
}

const parts = { SGST: 'sgstAmount', CGST: 'cgstAmount', IGST: 'igstAmount', CESS: 'cessAmount' } as const;

/** A row for each of India's taxes that the lines bear. */
export function gstRows(lines: Pick<DocumentLine, (typeof parts)[keyof typeof parts]>[]): TaxDetail[] {
  return Object.entries(parts)
    .map(([code, key]) => ({ code, taxName: code, taxAmount: sumOf(lines, (line) => line[key]) }))
    .filter(({ taxAmount }) => taxAmount > 0);
}

/** The lines with the GST rates for these two addresses. No amount changes: calculate them afterwards. */
export function reArrangeDocumentItemForIN(lines?: DocumentLine[] | null, one?: Address | null, other?: Address | null): DocumentLine[] {
  const interState = !!one && !!other && one.state !== other.state;
  return (lines ?? []).map((line) => {
    const { igstRate, cgstRate, sgstRate } = line;
    const pair = cgstRate && sgstRate ? cgstRate + sgstRate : undefined;
    const fits = interState ? igstRate && !cgstRate && !sgstRate : pair && !igstRate;
    return fits ? line : { ...line, ...gstRates(interState ? pair : igstRate, interState) };
  });
}
