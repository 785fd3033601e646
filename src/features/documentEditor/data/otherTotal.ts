import { setNumberFormat } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { Paper } from '@/features/documents/data/tables/draftPicture';

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Prices that include tax come to the same total with any tax. Nothing for what is only rounded, but a coffee's tax counts too.
 */
export function otherTotal(paper: Paper, lines: DocumentLine[]): string | undefined {
  const [total, tax] = [sumOf(lines, ({ totalAmount }) => totalAmount), sumOf(lines, ({ taxAmount }) => taxAmount)];
  const differs = (printed: number, amount: number) => Math.abs(printed - amount) >= Math.min(1, printed / 2 || 1);
  const tell = (printed: number, amount: number) => strings('scan_total_differs', { paper: setNumberFormat(printed), total: setNumberFormat(amount) });
  if (!paper.total) return undefined;
  if (differs(paper.total, total)) return tell(paper.total, total);
  return differs(paper.tax, tax) ? `${strings('tax_amount')}: ${tell(paper.tax, tax)}` : undefined;
}
