import { roundQuantity, toAmount } from '@/core/format/quantity';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineContext } from '@/features/documents/data/lines/LineContext';
import { changeLine } from '@/features/documents/data/lines/lines';
import { isPartialLine } from '@/features/documents/data/lines/partsOfLines';
import { inUnitOf, sourceLineOf } from '@/features/documents/data/lines/sourceRest';
import type { SourceTerms } from '@/features/documents/data/lines/sourceTerms';

/** The lines of a source as it is now. Where the user has taken less of one than there was, or has taken it out, that stays so. */
export function keepingQuantities(own: DocumentLine[], newest: DocumentLine[], begunFrom: SourceTerms | undefined, context: LineContext): DocumentLine[] {
  return newest.flatMap((line) => {
    const before = begunFrom?.lines.find(({ id }) => id === sourceLineOf(line));
    const offered = isPartialLine(line) ? before?.pendingQuantity : before?.productQuantity;
    if (!before || offered === 0) return line;
    const mine = own.find((other) => sourceLineOf(other) === before.id);
    if (!mine) return [];
    const chosen = roundQuantity(toAmount(mine.productQuantity));
    return chosen === roundQuantity(toAmount(offered)) ? line : changeLine(line, { quantity: inUnitOf(line, chosen) }, context);
  });
}
