import { setNumberFormat } from '@/core/format/money';
import { roundQuantity, sumOf } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { Paper } from '@/features/documents/data/tables/draftPicture';

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Prices that include tax come to the same total with any tax.
 */
export function otherTotal(paper: Paper, lines: DocumentLine[]): string | undefined {
  const [total, tax] = [sumOf(lines, ({ totalAmount }) => totalAmount), sumOf(lines, ({ taxAmount }) => taxAmount)];
  /** By more than what was rounded in each line, or to a whole amount. */
  const differs = (printed: number, amount: number) =>
    roundQuantity(Math.abs(printed - amount)) >= (printed && Number.isInteger(printed) ? 1 : Math.max(0.1, lines.length / 100));
  const tell = (printed: number, amount: number) => strings('scan_total_differs', { paper: setNumberFormat(printed), total: setNumberFormat(amount) });
  if (differs(paper.total, total)) return tell(paper.total, total);
  return differs(paper.tax, tax) ? `${strings('tax_amount')}: ${tell(paper.tax, tax)}` : undefined;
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
