import type { DocumentType } from '@/core/constants/AppModules';
import { conflict } from '@/core/errors/conflicts';
import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import type { BusinessDocument, LinkedDocument } from '../BusinessDocument';
import { getDesignByServerType, getDocumentLines } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import { checkDropShip, isDropShipOrder } from './goodsWay';
import { loadSource, toldIfSourceDeleted } from './loadSource';
import { isPartialLine } from './partsOfLines';
import { changesOf, type SourceTerms, termsOf } from './sourceTerms';

/** A quantity converted from another unit may be off by this much. */
const tolerance = 1e-9;

export const isBeyond = ({ productQuantity }: DocumentLine, rest = 0) => toAmount(productQuantity) - rest > tolerance;

/** So many base units in the line's own unit, as people read it. */
export const inUnitOf = ({ documentUOMSchemaDefinition: unit, uomQuantity, productQuantity }: DocumentLine, rest: number) =>
  unit && uomQuantity && productQuantity ? roundQuantity((uomQuantity * rest) / productQuantity) : rest;

export const sourceLineOf = ({ _itemId, linkedQuoteItem, linkedOrderItem }: DocumentLine) => Number(_itemId ?? linkedQuoteItem ?? linkedOrderItem);

const linesOfSource = (source: BusinessDocument, { documentType }: LinkedDocument) => {
  const design = getDesignByServerType(documentType);
  return design ? getDocumentLines(design.type, source) : [];
};

/**
 * How much each line may take of its source, as far as it is bound, and the refusal that names all that take more. `stored` are the lines
 * that the document has on the server. An order to a vendor is billed once.
 */
export function restsIn(source: BusinessDocument, lines: DocumentLine[], stored: DocumentLine[], link: LinkedDocument) {
  const { documentSequenceCode: document = '' } = link;
  const rests = restsOf(lines, stored, source, link);
  const beyond = lines.filter((line) => rests.has(line) && isBeyond(line, rests.get(line)));
  const left = beyond.map((line) => `${line.productName ?? ''}: ${withOwnPoint(inUnitOf(line, rests.get(line) ?? 0))}`).join('\n');
  const isBilled = isOrder(link) && source.billed && !stored.length;
  if (isBilled) return { rests, refusal: conflict(strings('order_billed', { document })) };
  return { rests, refusal: left ? conflict(strings('beyond_rest', { document, left })) : undefined };
}

/** The source of a new document. Fails where that was changed or deleted since the document was begun, or others have left less of it than the document takes. */
export async function checkSource(type: DocumentType, document: BusinessDocument, begunFrom?: SourceTerms): Promise<Result<BusinessDocument | null>> {
  const [link] = document.linkedDocuments ?? [];
  if (!link) return answered(null);
  const isDropShip = isDropShipOrder(type, document);
  const answer = await (isDropShip ? checkDropShip(link) : loadSource(link));
  if (!answer.success) return toldIfSourceDeleted(answer, link, strings('source_deleted_draft'));
  if (!answer.data) return answer;
  const changes = changesSince(begunFrom, answer.data, link, isDropShip);
  if (changes) return conflict(`${changes}\n\n${strings('source_changed_draft')}`);
  // A drop-ship order takes nothing from its sale.
  return (!isDropShip && restsIn(answer.data, getDocumentLines(type, document), [], link).refusal) || answer;
}

/** Tells what was changed in the source; nothing where all is as it was, or nobody knows how that was. */
export function changesSince(begunFrom: SourceTerms | undefined, source: BusinessDocument, link: LinkedDocument, isDropShip: boolean) {
  const design = getDesignByServerType(link.documentType);
  const changes = begunFrom && design ? changesOf(begunFrom, termsOf(source, design.type), isDropShip) : [];
  return changes.length ? strings('source_changed', { document: link.documentSequenceCode ?? '', changes: changes.join('\n') }) : undefined;
}

const isOrder = ({ documentType }: LinkedDocument) => documentType === 'PURCHASE_ORDER';

/**
 * How much each line may take of its source: what is left there, and what the line holds already as `stored`. Only who takes a whole
 * line, and is the first to, may go beyond it. What an order to a vendor calls pending may be what is still to come, and binds nobody.
 */
function restsOf(lines: DocumentLine[], stored: DocumentLine[], source: BusinessDocument, link: LinkedDocument) {
  const sources = isOrder(link) ? [] : linesOfSource(source, link);
  const rests = new Map<DocumentLine, number>();
  for (const line of lines) {
    const from = sources.find(({ id }) => id === sourceLineOf(line));
    if (from?.pendingQuantity == null) continue;
    const own = line.id ? stored.find(({ id }) => id === line.id) : undefined;
    const rest = sumQuantities([from.pendingQuantity, own?.productQuantity]);
    if (isPartialLine(line) || rest < roundQuantity(toAmount(from.productQuantity))) rests.set(line, rest);
  }
  return rests;
}

/** Whether these lines, as the first made from it, leave something of their source behind. */
export const leavesSome = (lines: DocumentLine[], source: BusinessDocument, link: LinkedDocument) =>
  linesOfSource(source, link).some((from) => {
    const taken = lines.filter((line) => sourceLineOf(line) === from.id);
    return isBeyond(from, sumQuantities(taken.map(({ productQuantity }) => productQuantity)));
  });
