import { setNumberFormat } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { Paper } from './editorParams';

/**
 * What the user is told where the lines don't come to what stands on the page: a new product can lack its tax, or a line its product.
 * Nothing for what is only rounded.
 */
export function otherTotal(paper: Paper, lines: DocumentLine[]): string | undefined {
  const total = sumOf(lines, ({ totalAmount }) => totalAmount);
  if (!paper.total || Math.abs(paper.total - total) < 1) return undefined;
  return strings('scan_total_differs', { paper: setNumberFormat(paper.total), total: setNumberFormat(total) });
}
