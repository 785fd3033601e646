import { getCurrencyCode, roundToScale, setNumberFormat } from '@/core/format/money';
import { roundQuantity, sumOf } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { Paper } from '@/features/documents/data/tables/draftPicture';

/** What the vendor charges: with the TCS, and whatever TDS is withheld from it. */
const chargedFor = (lines: DocumentLine[], tcs = 0) => sumOf(lines, ({ totalAmount }) => totalAmount) + tcs;
const taxOf = (lines: DocumentLine[]) => sumOf(lines, ({ taxAmount }) => taxAmount);

/** In which it is usual to round a bill to a whole amount. */
const wholeCurrencies = ['INR', 'IDR', 'JPY'];

/** Whether they differ only by what was rounded: in each line, or to a whole amount. */
function isRounded(printed: number, amount: number, lines: DocumentLine[], currency = getCurrencyCode()) {
  const isWhole = printed && Number.isInteger(printed) && wholeCurrencies.includes(currency);
  return roundQuantity(Math.abs(printed - amount)) < (isWhole ? 1 : Math.max(0.1, lines.length / 100));
}

/** By how much the page's total is rounded; nothing where the lines come to another one. */
export function printedRoundOff({ total, currency }: Paper, lines: DocumentLine[], tcs: number) {
  const charged = chargedFor(lines, tcs);
  return isRounded(total, charged, lines, currency) ? roundToScale(total - charged) : undefined;
}

/** Whether the lines bear the page's tax, though they may come to another total, such as without its freight. An American purchase can't be given any. */
export const bearTaxOf = ({ tax, currency }: Paper, lines: DocumentLine[]) => ownTaxes().byService || isRounded(tax, taxOf(lines), lines, currency);

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Prices that include tax come to the same total with any tax.
 */
export function otherTotal(paper: Paper, lines: DocumentLine[], tcs?: number): string | undefined {
  const total = chargedFor(lines, tcs);
  const tell = (printed: number, amount: number) => strings('scan_total_differs', { paper: setNumberFormat(printed), total: setNumberFormat(amount) });
  if (!isRounded(paper.total, total, lines, paper.currency)) return tell(paper.total, total);
  return bearTaxOf(paper, lines) ? undefined : `${strings('tax_amount')}: ${tell(paper.tax, taxOf(lines))}`;
}

export const otherCurrency = ({ currency: paper }: Paper, currency: string) =>
  paper && paper !== currency ? strings('scan_currency_differs', { paper, currency }) : undefined;

const gstNames = { IGST: 'IGST', CGST: 'CGST + SGST' };

/** India's goes by the vendor's address, which isn't known of one who was added by name. */
export function otherGst({ gst: paper }: Paper, lines: DocumentLine[]) {
  const gst = lines.some(({ igstAmount }) => igstAmount) ? 'IGST' : 'CGST';
  const isTaxed = lines.some(({ igstAmount, cgstAmount }) => igstAmount || cgstAmount);
  return paper && isTaxed && paper !== gst ? strings('scan_gst_differs', { paper: gstNames[paper], gst: gstNames[gst] }) : undefined;
}
