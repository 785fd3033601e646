import { amountOf, roundQuantity, sumQuantities } from './amounts';
import { type DocumentKindName, documentKinds, type Line, linesOf } from './documentKinds';
import type { Document, Documents } from './documents';
import type { Move, NewEntry, Place } from './ledger';
import type { Return } from './returns';
import type { Fields, Row, Store } from './store';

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
    done: 'delivered',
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
    done: 'received',
  },
} as const;

export const goodsSideOf = ({ documentType }: { documentType: DocumentKindName }) => sides[documentKinds[documentType].isSale ? 'sale' : 'purchase'];

/** Of both sides, newest first. */
export const goodsRecordsOf = (records: Store, tenantId: number) => records.collection<GoodsRecord>('goodsRecords', tenantId);

export const codeOf = (document: Document, line: Line) => String(line[documentKinds[document.documentType].lineCodeKey]);
export const productLines = (document: Document) => linesOf(document).filter(({ productCode }) => productCode);
const sourceIdOf = (line: Line) => Number(line.linkedQuoteItem ?? line.linkedOrderItem);

/**
 * Which goods count for which document. Each piece moves once, on an order or on what was made from it, and counts for both:
 * what moved on the order is shared out among its bills or invoices, the oldest first, as far as they have not moved their own.
 */
export class GoodsShares {
  constructor(
    protected readonly records: Store,
    protected readonly tenantId: number,
    protected readonly documents: Pick<Documents, 'refresh' | 'madeFrom' | 'sourceOf'>,
  ) {}

  protected get all() {
    return goodsRecordsOf(this.records, this.tenantId);
  }

  /** What moved on the document itself, oldest first. */
  own(document: Document) {
    return this.all.rows.filter(({ documentCode }) => documentCode === document.code).reverse();
  }

  /** With its share of what moved on its source, told of its own lines. */
  of(document: Document): Row<GoodsRecord>[] {
    return [...this.repeated(document), ...this.own(document)];
  }

  /** All that counts for it: also the records of what was made from it. */
  counted(document: Document): Row<GoodsRecord>[] {
    return [...this.of(document), ...this.madeFrom(document).flatMap((made) => this.ownAndBelow(made))];
  }

  /** The lines of all that counts. */
  linesOf(document: Document) {
    return this.counted(document).flatMap((record) => record[goodsSideOf(document).linesKey] as GoodsLine[]);
  }

  /** What is still to be moved of a line, in the base unit. */
  pending(document: Document, line: Line) {
    return Math.max(0, roundQuantity(amountOf(line.productQuantity) - this.done(document, line)));
  }

  protected done(document: Document, line: Line) {
    return sumQuantities([this.shareOf(document, line).quantity, this.moved(document, line)]);
  }

  /** What moved of a line on the document itself, and below it. */
  protected moved(document: Document, line: Line): number {
    return sumQuantities([this.ownOf(document, line), this.movedBelow(document, line)]);
  }

  protected movedBelow(document: Document, line: Line) {
    return sumQuantities(this.linesMadeFrom(document, line).map(([made, theirs]) => this.moved(made, theirs)));
  }

  /** The document with all that it comes from and that came from it. */
  familyOf(document: Document): Document[] {
    const source = this.documents.sourceOf(document);
    const withMade = (one: Document): Document[] => [one, ...this.documents.madeFrom(one.code).flatMap(withMade)];
    return source ? this.familyOf(source) : withMade(document);
  }

  protected returnsOn({ documentType, code }: Document) {
    const kind = documentKinds[documentType].isSale ? 'sales' : 'purchase';
    return this.records.collection<Return>(`returns/${kind}`, this.tenantId).rows.filter(({ sourceCode }) => sourceCode === code);
  }

  /** What came back of a product, or went back, from the document and from what was made from it. */
  protected returned(document: Document, productCode: string): number {
    const moves = this.returnsOn(document).flatMap((record) => record.moves.filter((move) => move.productCode === productCode));
    return sumQuantities([...moves.map(({ quantity }) => quantity), ...this.madeFrom(document).map((made) => this.returned(made, productCode))]);
  }

  private ownAndBelow(document: Document): Row<GoodsRecord>[] {
    return [...this.own(document), ...this.madeFrom(document).flatMap((made) => this.ownAndBelow(made))];
  }

  /** Oldest first. */
  private madeFrom(document: Document) {
    return this.documents
      .madeFrom(document.code)
      .filter(({ draft }) => !draft)
      .reverse();
  }

  private linesMadeFrom(document: Document, line: Line) {
    return this.madeFrom(document).flatMap((made) =>
      productLines(made).flatMap((theirs): [Document, Line][] => (sourceIdOf(theirs) === line.id ? [[made, theirs]] : [])),
    );
  }

  private ownOf(document: Document, line: Line) {
    const { linesKey, doneKey } = goodsSideOf(document);
    const lines = this.own(document).flatMap((record) => record[linesKey] as GoodsLine[]);
    return sumQuantities(lines.map((moved) => (moved.documentItemCode === codeOf(document, line) ? moved[doneKey] : 0)));
  }

  /** So much of what its source has moved of the line, after so much that is its elder siblings'. */
  shareOf(document: Document, line: Line): { skipped: number; quantity: number } {
    const source = document.draft ? undefined : this.documents.sourceOf(document);
    const original = source && linesOf(source).find(({ id }) => id === sourceIdOf(line));
    if (!source || !original) return { skipped: 0, quantity: 0 };
    const available = sumQuantities([this.ownOf(source, original), this.shareOf(source, original).quantity]);
    let skipped = 0;
    for (const [made, theirs] of this.linesMadeFrom(source, original)) {
      const needed = Math.max(0, amountOf(theirs.productQuantity) - this.moved(made, theirs));
      const quantity = roundQuantity(Math.min(needed, available - skipped));
      if (theirs === line) return { skipped, quantity };
      skipped = roundQuantity(skipped + quantity);
    }
    return { skipped, quantity: 0 };
  }

  /** The records of its source, as far as they count for it. They move nothing, and go with those of the source. */
  private repeated(document: Document): Row<GoodsRecord>[] {
    const shares = productLines(document).map((line) => ({ line, ...this.shareOf(document, line) }));
    const source = this.documents.sourceOf(document);
    if (!source || !shares.some(({ quantity }) => quantity)) return [];
    const { linesKey, doneKey, unitDoneKey, entriesKey } = goodsSideOf(document);
    const passed = new Map<Line, number>();
    return this.of(source).flatMap((record) => {
      const lines = shares.flatMap(({ line, skipped, quantity }): GoodsLine[] => {
        const original = linesOf(source).find(({ id }) => id === sourceIdOf(line));
        const moved = (record[linesKey] as GoodsLine[]).find(({ documentItemCode }) => original && documentItemCode === codeOf(source, original));
        if (!moved) return [];
        const start = passed.get(line) ?? 0;
        const end = roundQuantity(start + amountOf(moved[doneKey]));
        passed.set(line, end);
        const from = Math.max(start, skipped);
        const share = roundQuantity(Math.min(end, skipped + quantity) - from);
        if (share <= 0) return [];
        const left = Math.max(0, roundQuantity(amountOf(line.productQuantity) - (from - skipped) - share));
        return [
          {
            ...moved,
            documentItemCode: codeOf(document, line),
            [doneKey]: share,
            pendingQuantity: left,
            [entriesKey]: unitsOf((moved[entriesKey] ?? []) as GoodsEntry[], from - start, share),
            ...(!!line.documentUOMSchemaDefinition && { [unitDoneKey]: inItsUnit(line, share), uomPendingQuantity: inItsUnit(line, left) }),
          },
        ];
      });
      return lines.length ? [{ ...record, documentCode: document.code, documentType: document.documentType, [linesKey]: lines, moves: [] }] : [];
    });
  }
}

export function inItsUnit({ documentUOMSchemaDefinition }: Line, quantity: number) {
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
