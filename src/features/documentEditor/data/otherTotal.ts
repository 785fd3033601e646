import { getCurrencyCode, isActiveCurrency, roundToScale, setNumberFormat } from '@/core/format/money';
import { sumOf, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { Paper } from '@/features/documents/data/tables/draftPicture';

interface Amounts {
  tcsAmount?: number;
  currencyCode?: string;
  roundOff?: string;
}

/** In which vendors usually round a bill to a whole amount. */
const wholeCurrencies = 'INR PKR LKR NPR IDR JPY'.split(' ');

/** What the lines come to beside what the page says, and by how much its total is rounded; without a round-off, it is another one. */
export function comparePaper(paper: Paper, lines: DocumentLine[], { tcsAmount = 0, currencyCode = getCurrencyCode() }: Amounts = {}) {
  const isWhole = wholeCurrencies.includes(paper.currency ?? currencyCode);
  /** What was rounded in each line, or to a whole amount; nothing where they differ by more. */
  const roundingOf = (printed: number, amount: number) => {
    const rounding = roundToScale(printed - amount);
    const most = isWhole && printed && Number.isInteger(printed) ? 1 : Math.max(0.1, lines.length / 100);
    return Math.abs(rounding) < most ? rounding : undefined;
  };
  // The vendor charges the TCS, and whatever TDS is withheld.
  const total = sumOf(lines, ({ totalAmount }) => totalAmount) + tcsAmount;
  const tax = sumOf(lines, ({ taxAmount }) => taxAmount);
  // An American purchase can't be given any tax.
  return { total, tax, roundOff: roundingOf(paper.total, total), bearsTax: ownTaxes().byService || roundingOf(paper.tax, tax) !== undefined };
}

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Prices that include tax come to the same total with any tax.
 */
export function otherTotal(paper: Paper, lines: DocumentLine[], amounts: Amounts = {}): string | undefined {
  if (paper.total < 0) return strings('scan_credit_note');
  if (paper.lacksTotal) return strings('scan_total_unread');
  const { total, tax, roundOff, bearsTax } = comparePaper(paper, lines, amounts);
  const tell = (printed: number, amount: number) => strings('scan_total_differs', { paper: setNumberFormat(printed), total: setNumberFormat(amount) });
  if (roundOff === undefined && roundToScale(total + toAmount(amounts.roundOff)) !== paper.total) return tell(paper.total, total);
  return bearsTax ? undefined : `${strings('tax_amount')}: ${tell(paper.tax, tax)}`;
}

export const otherCurrency = ({ currency: paper }: Paper, currency: string) =>
  paper && paper !== currency ? strings(isActiveCurrency(paper) ? 'scan_currency_differs' : 'scan_currency_inactive', { paper, currency }) : undefined;

const gstNames = { IGST: 'IGST', CGST: 'CGST + SGST' };

/** India's goes by the vendor's address, which isn't known of one who was added by name. */
export function otherGst({ gst: paper }: Paper, lines: DocumentLine[]) {
  const gst = lines.some(({ igstAmount }) => igstAmount) ? 'IGST' : 'CGST';
  const isTaxed = lines.some(({ igstAmount, cgstAmount }) => igstAmount || cgstAmount);
  return paper && isTaxed && paper !== gst ? strings('scan_gst_differs', { paper: gstNames[paper], gst: gstNames[gst] }) : undefined;
}
