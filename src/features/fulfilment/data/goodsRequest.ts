/*
 * Turns a document and the goods records made for it so far into a new fulfilment or goods
 * receipt. Both builders pass a direction and a callback for their own fields to `linesToMove`,
 * which finds the earlier line of each document line and has `startOf` work out what is still
 * pending. Separately, `movedIn` takes the quantities of a document as tuples, which `isAllMoved`
 * and `hasMoved` then read. `linkedTo` works on a finished request and fills in the codes of
 * source lines.
 */
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { isSameInput } from '@/core/screen/isSameInput';
import type { LinkedDocument } from '@/features/documents/data/BusinessDocument';
import { getDocumentDesign } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { GoodsRecord, GoodsRecordLine } from '@/features/documents/data/GoodsSide';
import type { ZelkDocumentType } from '@/features/documents/data/ZelkDocumentType';
import type { FRGRequest } from '@/features/documentViewer/data/ViewDataProvider';
import { type Direction, directions, type GoodsLine, toDocumentUnit } from './goodsLine';

export interface FulfillmentItem extends GoodsLine {
  isPartialInvoice?: boolean;
  documentUom?: number;
  uomAvailableProductQuantity?: number;
}

export interface ReceivedGoodsItem extends GoodsLine {
  purchaseOrderItemCode?: string;
  documentUom?: number;
  uomAvailableQuantity?: number;
}

interface RequestHead {
  documentCode?: string;
  documentType?: ZelkDocumentType;
  linkedDocuments?: LinkedDocument[];
}

export interface FulfillmentRequest extends RequestHead {
  fulfillmentType: 'DEFAULT' | 'DROP_SHIP';
  autoFulfilled: false;
  isPartialInvoice?: true;
  /**
   * Takes the place of `linkedDocuments` when the input is a partial invoice.
   */
  linkedPIDocument?: LinkedDocument;
  fulfillmentItems: FulfillmentItem[];
}

export interface ReceivedGoodsRequest extends RequestHead {
  autoReceipt: false;
  items: ReceivedGoodsItem[];
}

export type GoodsRequest = FulfillmentRequest | ReceivedGoodsRequest;

/**
 * `items` is what tells the two requests apart, so a fulfilment must not gain a field of that
 * name.
 */
export const linesIn = (request: GoodsRequest): GoodsLine[] => ('items' in request ? request.items : request.fulfillmentItems);

/**
 * Items are cast to this without a check at run time, so each extra field is optional and has to
 * be read as possibly absent.
 */
type SourceLine = DocumentLine & { advancedTrackingType?: string | null; availableQuantity?: number; product?: { availableQuantity?: number } | null };

type EarlierLine = GoodsRecordLine & Pick<GoodsLine, 'linkedPIItemCode'>;

export function getFulfilmentDetails(history: GoodsRecord[], input: FRGRequest): FulfillmentRequest {
  const [link] = input.linkedDocuments ?? [];
  // Just the first linked document is used. Without one, the second case spreads `undefined`,
  // which adds no key.
  const links = input.isPartialInvoice ? { isPartialInvoice: true as const, linkedPIDocument: link } : link && { linkedDocuments: [link] };
  const fulfillmentItems = linesToMove(directions.sales, history, input, (line, before): Partial<FulfillmentItem> => {
    const unit = line.documentUOMSchemaDefinition;
    // These fields are spread over the earlier line's, and an `undefined` here would wipe the
    // earlier value. That is why the link falls back to `before` explicitly.
    return {
      linkedPIItemCode: line.linkedQuoteItemCode ?? before?.linkedPIItemCode,
      isPartialInvoice: line.isPartialInvoice,
      ...(unit && { documentUom: line.documentUom, uomAvailableProductQuantity: toDocumentUnit(toAmount(line.availableQuantity), unit) }),
    };
  });
  return { fulfillmentType: 'DEFAULT', documentCode: input.code, documentType: input.type, autoFulfilled: false, ...links, fulfillmentItems };
}

export function getGoodsReceiptDetails(history: GoodsRecord[], input: FRGRequest): ReceivedGoodsRequest {
  const items = linesToMove(directions.purchase, history, input, (line, before): Partial<ReceivedGoodsItem> => {
    const unit = line.documentUOMSchemaDefinition;
    const availableQuantity = line.product?.availableQuantity;
    // The line's own `purchaseOrderItemCode` counts only if an earlier record has the line;
    // otherwise the field stays undefined unless there is an invoice item code.
    return {
      availableQuantity,
      unitPrice: line.unitPrice,
      purchaseOrderItemCode: line.purchaseInvoiceItemCode ?? (before && line.purchaseOrderItemCode),
      ...(unit && { documentUom: line.documentUom, uomAvailableQuantity: toDocumentUnit(toAmount(availableQuantity), unit) }),
    };
  });
  // An empty list is treated like a missing one.
  const linkedDocuments = input.linkedDocuments?.length ? input.linkedDocuments : undefined;
  return { documentCode: input.code, documentType: input.type, autoReceipt: false, linkedDocuments, items };
}

/** What there is of each line of the document, and what has moved so far. */
export const movedIn = ({ items }: FRGRequest) =>
  ((items ?? []) as SourceLine[]).map(
    (line) => [line.productCode, line.productQuantity, directions.sales.doneOf(line), directions.purchase.doneOf(line)] as const,
  );

/**
 * The larger of the sales and purchase figures counts: 10 asked with 0 and 10 done leaves 0, so
 * the line is finished. A line without a quantity makes the answer false, while a document without
 * lines gives true.
 */
export const isAllMoved = (moved: ReturnType<typeof movedIn>) =>
  moved.every(([, quantity, ...done]) => !!quantity && roundQuantity(quantity - Math.max(...done)) <= 0);

/** Whether goods have moved between the two; otherwise only the document asks for other quantities. */
export function hasMoved(before: ReturnType<typeof movedIn>, now: ReturnType<typeof movedIn>) {
  // The asked quantity is skipped and lines with nothing done are dropped, so raising 10 to 12 or
  // adding an untouched line doesn't count as a movement.
  const done = (lines: ReturnType<typeof movedIn>) =>
    lines.flatMap(([product, , ...quantities]) => (quantities.some(Boolean) ? [[product, ...quantities]] : []));
  return !isSameInput(done(before), done(now));
}

/** Each line of a partial invoice names the line of its source; one that doesn't yet takes the first with its product. */
export function linkedTo(request: FulfillmentRequest, sourceLines: { productCode?: string; code?: string }[]): FulfillmentRequest {
  // Two lines with the same product and no code of their own both get the first match; without a
  // match the code is undefined.
  const codeFor = ({ productCode }: GoodsLine) => sourceLines.find((source) => source.code && source.productCode === productCode)?.code;
  return { ...request, fulfillmentItems: request.fulfillmentItems.map((line) => ({ ...line, linkedPIItemCode: line.linkedPIItemCode || codeFor(line) })) };
}

/** Without a history all lines of the document. With one, those that are still pending: first the ones that it has, in its order. */
function linesToMove(direction: Direction, history: GoodsRecord[], input: FRGRequest, ownFields: (line: SourceLine, before?: EarlierLine) => object) {
  // The document type decides which field of a line holds its code, and that code ties the line to
  // its earlier records.
  const lineCodeKey = getDocumentDesign(input.documentType)?.lineCodeKey;
  const earlier = latestLines(history.flatMap((record) => record[direction.linesKey] ?? []));
  const lines = ((input.items ?? []) as SourceLine[]).map((line): GoodsLine => {
    const documentItemCode = (lineCodeKey && line[lineCodeKey]) ?? '';
    const { advancedTrackingFulfilmentData: _sent, warehouseInventoryData: _split, ...before } = earlier.get(documentItemCode) ?? {};
    // The order of the spreads matters: the earlier line replaces the names above it, and
    // `startOf` has to follow it, or the old pending quantities would be sent again.
    return {
      id: line.id,
      productName: line.productName,
      productDescription: line.productDescription || null,
      ...before,
      ...ownFields(line, earlier.get(documentItemCode)),
      ...startOf(direction, line),
      documentItemCode,
      productCode: line.productCode ?? '',
      productType: line.productType ?? before.productType,
      advancedTracking: before.advancedTrackingType ?? line.advancedTrackingType ?? line.advancedTracking,
      advancedTrackingMetaData: [],
      isQuickCommit: false,
    };
  });
  if (!history.length) return lines;
  const order = [...earlier.keys()];
  // Lines without an earlier record share the last place, and the stable sort keeps them in
  // document order. With a history of B, A and a document of A, B, C, the result is B, A, C.
  const placeOf = ({ documentItemCode }: GoodsLine) => (earlier.has(documentItemCode) ? order.indexOf(documentItemCode) : order.length);
  return lines.filter(({ pendingQuantity }) => pendingQuantity > 0).sort((one, other) => placeOf(one) - placeOf(other));
}

/** For each line of the document, the earlier line that left the least pending. */
function latestLines(lines: GoodsRecordLine[]) {
  const left = (line: GoodsRecordLine) => toAmount(line.uomPendingQuantity) || toAmount(line.pendingQuantity);
  const latest = new Map<string | undefined, GoodsRecordLine>();
  for (const line of lines) {
    const kept = latest.get(line.documentItemCode);
    // On a tie the first line stays. Replacing an entry keeps its place in the map, so
    // `linesToMove` can read the order of first appearance from the keys.
    if (!kept || left(line) < left(kept)) latest.set(line.documentItemCode, line);
  }
  return latest;
}

/** A line starts at all that is pending, in both units. */
function startOf({ doneOf, doneKey, unitDoneKey }: Direction, line: DocumentLine) {
  const { productQuantity, uomQuantity, documentUOMSchemaDefinition: unit } = line;
  const done = doneOf(line);
  // With 10 asked and 4 done, 6 are pending; with 12 done it is 0, never negative. A line without
  // a quantity uses its own pending figure.
  const pending = Math.max(0, roundQuantity(productQuantity ? productQuantity - done : toAmount(line.pendingQuantity)));
  // Where the line has a quantity in its own unit, what is done gets converted and subtracted from
  // that; otherwise the pending amount itself is converted.
  const inItsUnit = uomQuantity ? Math.max(0, roundQuantity(uomQuantity - toDocumentUnit(done, unit))) : toDocumentUnit(pending, unit);
  const uomPendingQuantity = unit ? inItsUnit : undefined;
  return {
    pendingQuantity: pending,
    quantityRequired: pending,
    [doneKey]: pending,
    documentUOMSchemaDefinition: unit ?? undefined,
    uomPendingQuantity,
    uomQuantityRequired: uomPendingQuantity,
    [unitDoneKey]: uomPendingQuantity,
  };
}
