import { amountOf, roundQuantity, sumQuantities } from './amounts';
import { type DocumentKindName, documentKinds, type Line, linesOf } from './documentKinds';
import type { Document } from './documents';
import type { Move, NewEntry, Place } from './ledger';
import { organisationsIn } from './organisations';
import { type Product, Products, productsOf } from './products';
import { found, Refusal } from './refusal';
import type { Fields, Row, Store } from './store';
import { warehouseIn } from './warehouses';

export interface GoodsEntry extends NewEntry {
  warehouseCode?: string;
  /** Its units that the line moved. */
  qtyToFulfil: number | string;
}

/** A line of a fulfilment or a receipt. `goodsSideOf` names its quantity and its entries. */
export interface GoodsLine extends Fields {
  documentItemCode: string;
  warehouseCode?: string | null;
  warehouseInventoryData?: (Partial<Place> & { quantity: number })[];
}

export interface GoodsRecord extends Fields {
  documentCode: string;
  documentType: DocumentKindName;
  /** What it did to the stock. Requests don't get this. */
  moves: Move[];
}

const sides = {
  sale: {
    prefix: 'FF',
    codeKey: 'fulfillment_code',
    dateKey: 'fulfillmentDate',
    linesKey: 'fulfillmentItems',
    doneKey: 'fulfilledQuantity',
    unitDoneKey: 'uomFulfilledQuantity',
    entriesKey: 'advancedTrackingFulfilmentData',
    listKey: 'fulfillments',
    statusKey: 'fulfillmentStatus',
    statuses: { none: 'UNFULFILLED', part: 'PARTIAL_FULFILLED', all: 'FULLY_FULFILLED' },
  },
  purchase: {
    prefix: 'GR',
    codeKey: 'goods_receipt_code',
    dateKey: 'receiptDate',
    linesKey: 'items',
    doneKey: 'receiptQuantity',
    unitDoneKey: 'uomReceiptQuantity',
    entriesKey: 'advancedTrackingMetaData',
    listKey: 'receipt',
    statusKey: 'receiveGoodsStatus',
    statuses: { none: 'UNRECEIVED', part: 'PARTIAL_RECEIVED', all: 'FULLY_RECEIVED' },
  },
} as const;

export const goodsSideOf = ({ documentType }: { documentType: DocumentKindName }) => sides[documentKinds[documentType].isSale ? 'sale' : 'purchase'];

/** Of both sides, newest first. */
export const goodsRecordsOf = (records: Store, tenantId: number) => records.collection<GoodsRecord>('goodsRecords', tenantId);

const codeOf = (document: Document, line: Line) => String(line[documentKinds[document.documentType].lineCodeKey]);
const productLines = (document: Document) => linesOf(document).filter(({ productCode }) => productCode);
const sourceIdOf = (line: Line) => Number(line.linkedQuoteItem ?? line.linkedOrderItem);

/** Quantities are sent with two decimals, so less than this can never be delivered. */
const negligible = 0.005;

/** What a document's source has moved of one of its lines. */
interface Carried {
  quantity: number;
  entries: GoodsEntry[];
}

/** One organisation's fulfilments and goods receipts. Reached through `Documents.goods`. */
export class GoodsRecords {
  private readonly products: Products;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
    private readonly refreshDocument: (document: Document) => void,
  ) {
    this.products = new Products(records, tenantId);
  }

  private get all() {
    return goodsRecordsOf(this.records, this.tenantId);
  }

  /** Oldest first. */
  of(document: Document) {
    return this.all.rows.filter(({ documentCode }) => documentCode === document.code).reverse();
  }

  /** As requests get it. */
  shown({ moves: _moves, code: _code, ...record }: Row<GoodsRecord>) {
    return record;
  }

  /** The lines of all its records. */
  linesOf(document: Document) {
    return this.of(document).flatMap((record) => record[goodsSideOf(document).linesKey] as GoodsLine[]);
  }

  /** Moves the stock, or refuses and moves nothing. A line that names no serials or batches takes the oldest. */
  add(document: Document, sent: Fields, carried = new Map<string, Carried>()) {
    const side = goodsSideOf(document);
    const sentLines = (sent[side.linesKey] ?? []) as GoodsLine[];
    if (!sumQuantities(sentLines.map((line) => line[side.doneKey]))) throw new Refusal(400, 'Enter a quantity for at least one product.');
    const passesBy = sent.fulfillmentType === 'DROP_SHIP' || !!document.dropShip;
    this.refuseBeyondPending(document, sentLines);
    const moves: Move[] = [];
    const lines = this.products.ledger.allOrNothing(() =>
      sentLines.map((sentLine) => {
        const line = productLines(document).find((known) => codeOf(document, known) === sentLine.documentItemCode);
        if (!line) throw new Refusal(400, `${sentLine.productName ?? 'A product'} is not on this document.`);
        const product = productsOf(this.records, this.tenantId).find(line.productCode);
        const before = carried.get(sentLine.documentItemCode);
        const quantity = roundQuantity(amountOf(sentLine[side.doneKey]) - (before?.quantity ?? 0));
        const made = product?.inventory && quantity && !passesBy ? this.move(document, product, sentLine, quantity) : [];
        moves.push(...made);
        const named = (sentLine[side.entriesKey] ?? []) as GoodsEntry[];
        const entries = [...(before?.entries ?? []), ...(named.length ? named : entriesIn(made))];
        const left = Math.max(0, roundQuantity(this.pending(document, line) - amountOf(sentLine[side.doneKey])));
        return {
          ...sentLine,
          [side.entriesKey]: entries,
          advancedTrackingType: product?.advancedTracking ?? 'NONE',
          pendingQuantity: left,
          ...(!!sentLine.documentUOMSchemaDefinition && { uomPendingQuantity: inItsUnit(line, left) }),
        };
      }),
    );
    const record = this.all.add({ ...sent, code: undefined, documentCode: document.code, documentType: document.documentType, [side.linesKey]: lines, moves });
    record[side.codeKey] = record.code = `${side.prefix}-${String(record.id).padStart(7, '0')}`;
    this.refresh(document);
    return record;
  }

  private refuseBeyondPending(document: Document, sentLines: GoodsLine[]) {
    const { doneKey } = goodsSideOf(document);
    for (const line of productLines(document)) {
      const asked = sumQuantities(sentLines.map((sent) => (sent.documentItemCode === codeOf(document, line) ? sent[doneKey] : 0)));
      const pending = this.pending(document, line);
      if (roundQuantity(asked - pending) > negligible)
        throw new Refusal(400, `No more than ${pending} of ${line.productName ?? 'this product'} can still be moved.`);
    }
  }

  /** Puts the stock back as it was, or refuses where received goods have left since. */
  remove(document: Document, code: string | undefined) {
    const record = found(this.of(document).find((known) => known.code === code));
    const { ledger } = this.products;
    ledger.allOrNothing(() => (documentKinds[document.documentType].isSale ? ledger.unfulfil(record.moves) : ledger.unreceive(record.moves)));
    this.all.remove(record.id);
    this.refresh(document);
  }

  /** What is still to be moved of a line, in the base unit. */
  pending(document: Document, line: Line) {
    return Math.max(0, roundQuantity(amountOf(line.productQuantity) - this.done(document, line)));
  }

  /** A line of a record for so much of the document's line, to be given to `add`. */
  lineFor(document: Document, line: Line, quantity = this.pending(document, line)): GoodsLine {
    const { doneKey, unitDoneKey } = goodsSideOf(document);
    const { productCode, productDescription, documentUOMSchemaDefinition } = line;
    const product = productsOf(this.records, this.tenantId).find(productCode);
    return {
      documentItemCode: codeOf(document, line),
      productCode,
      productName: product?.name,
      productType: product?.type,
      productDescription,
      quantityRequired: this.pending(document, line),
      [doneKey]: quantity,
      ...(!!documentUOMSchemaDefinition && { documentUOMSchemaDefinition, [unitDoneKey]: inItsUnit(line, quantity) }),
    };
  }

  /**
   * For a document that was just saved: one record of what its source has moved already and, if it is complete, of all the rest.
   * `siblings` are the other documents made from that source, which have had their share.
   */
  start(document: Document, isComplete: boolean, source?: Document, siblings: Document[] = []) {
    const carried = new Map(source ? productLines(document).map((line) => [codeOf(document, line), this.carriedBy(line, source, siblings)]) : []);
    const { linesKey, dateKey, doneKey } = goodsSideOf(document);
    const lines = productLines(document)
      .map((line) => this.lineFor(document, line, isComplete ? undefined : (carried.get(codeOf(document, line))?.quantity ?? 0)))
      .filter((line) => line[doneKey]);
    const head = { [dateKey]: document[documentKinds[document.documentType].dateKey], fulfillmentType: document.fulfillmentType };
    if (lines.length) this.add(document, { ...head, [linesKey]: lines }, carried);
    else this.refresh(document);
  }

  /** Its lines' quantities and its status follow its records. */
  private refresh(document: Document) {
    const { statusKey, statuses, listKey, codeKey } = goodsSideOf(document);
    const own = this.of(document);
    const lines = productLines(document);
    for (const line of lines) {
      const done = own.length && this.done(document, line);
      if (document.documentType === 'PURCHASE_ORDER') Object.assign(line, { receivedQuantityInOrder: done, receivedQuantityInBills: 0 });
      else if (document.documentType === 'PURCHASE_INVOICE') Object.assign(line, { receivedQuantityInOrder: 0, receivedQuantityInBills: done });
      else Object.assign(line, { quantityFulfilled: done, fulfilledQuantity: done });
    }
    const status = !own.length ? statuses.none : lines.every((line) => this.pending(document, line) < negligible) ? statuses.all : statuses.part;
    document[statusKey] = document.purchaseInvoiceType === 'EXPENSE' ? 'NOT_APPLICABLE' : status;
    if (own.length) document[listKey] = own.map(({ code }) => ({ [codeKey]: code }));
    else delete document[listKey];
    this.refreshDocument(document);
  }

  private movedOf(document: Document, line: Line) {
    return this.linesOf(document).filter(({ documentItemCode }) => documentItemCode === codeOf(document, line));
  }

  private done(document: Document, line: Line) {
    return sumQuantities(this.movedOf(document, line).map((moved) => moved[goodsSideOf(document).doneKey]));
  }

  private carriedBy(line: Line, source: Document, siblings: Document[]): Carried {
    const original = linesOf(source).find(({ id }) => id === sourceIdOf(line));
    if (!original) return { quantity: 0, entries: [] };
    const taken = sumQuantities(siblings.flatMap(linesOf).map((other) => (sourceIdOf(other) === original.id ? other.productQuantity : 0)));
    const quantity = Math.min(amountOf(line.productQuantity), Math.max(0, roundQuantity(this.done(source, original) - taken)));
    const entries = this.movedOf(source, original).flatMap((moved) => (moved[goodsSideOf(source).entriesKey] ?? []) as GoodsEntry[]);
    return { quantity, entries: unitsOf(entries, taken, quantity) };
  }

  private move(document: Document, product: Product, line: GoodsLine, quantity: number): Move[] {
    const { ledger } = this.products;
    const { productId: productCode, advancedTracking = 'NONE' } = product;
    const at = (code?: string | null) => warehouseIn(this.records, this.tenantId, code || line.warehouseCode).code;
    const entries = (line[goodsSideOf(document).entriesKey] ?? []) as GoodsEntry[];
    let moves: Move[] = [{ productCode, warehouseCode: at(), quantity }];
    if (line.warehouseInventoryData?.length && !entries.length) {
      moves = line.warehouseInventoryData.map((share) => ({
        ...share,
        productCode,
        warehouseCode: at(share.warehouseCode),
        quantity: amountOf(share.quantity),
      }));
    } else if (entries.length) {
      moves = entries.map((entry) => ({ productCode, warehouseCode: at(entry.warehouseCode), quantity: amountOf(entry.qtyToFulfil), entry }));
    }
    const mayGoNegative = advancedTracking === 'NONE' && !!organisationsIn(this.records).find(this.tenantId)?.allowNegativeInventory;
    const { isSale } = documentKinds[document.documentType];
    return moves
      .filter((move) => move.quantity > 0)
      .flatMap((move) => (isSale ? ledger.fulfil(move, mayGoNegative) : ledger.receive(move, advancedTracking, amountOf(line.unitPrice))));
  }
}

const entriesIn = (moves: Move[]): GoodsEntry[] =>
  moves.flatMap(({ entry, warehouseCode, quantity }) => (entry ? { ...entry, warehouseCode, qtyToFulfil: quantity } : []));

function inItsUnit({ documentUOMSchemaDefinition }: Line, quantity: number) {
  const { sinkConversionFactor, sourceConversionFactor } = (documentUOMSchemaDefinition ?? {}) as Record<string, number | undefined>;
  return roundQuantity((quantity * (sinkConversionFactor || 1)) / (sourceConversionFactor || 1));
}

/** So many units of the entries, after the first `skipped` ones. */
function unitsOf(entries: GoodsEntry[], skipped: number, count: number) {
  let end = 0;
  return entries.flatMap((entry) => {
    const start = end;
    end = roundQuantity(end + Number(entry.qtyToFulfil));
    const qtyToFulfil = roundQuantity(Math.min(end, skipped + count) - Math.max(start, skipped));
    return qtyToFulfil > 0 ? { ...entry, qtyToFulfil } : [];
  });
}
