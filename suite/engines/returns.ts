/*
 * Takes back goods that a document has moved: sales returns bring them into the stock, purchase
 * returns send them out of it. Adding a return first checks its lines against what the document
 * and its sources have left, then moves the stock through the ledger, and last keeps the record
 * with the moves it caused. Removing one reads those moves to reverse them. What can still be
 * returned is not stored but worked out each time from the moved lines and the returns on record.
 */
import { sumQuantities } from './amounts';
import { documentKinds } from './documentKinds';
import { type Document, Documents } from './documents';
import { type GoodsEntry, goodsSideOf } from './goodsShares';
import { Ledger, leftIn, type Move, type NewEntry } from './ledger';
import { productsOf } from './products';
import { found, Refusal } from './refusal';
import type { Fields, Store } from './store';
import { openWarehouseIn, warehouseIn } from './warehouses';

/**
 * The quantity may arrive as text; add turns it into a number before the line is kept.
 */
interface ReturnLine extends Fields {
  productCode: string;
  quantityToReturn: number | string;
  advancedTrackingMetaData?: NewEntry[];
}

export interface Return extends Fields {
  sourceCode: string;
  /** What it did to the stock. Requests don't get this. */
  moves: Move[];
}

/**
 * The names under which each kind keeps its code, date, lines and returned quantity. The code
 * below picks them by kind, so both kinds share one path.
 */
export const returnKinds = {
  sales: { prefix: 'SR', codeKey: 'salesReturnCode', dateKey: 'salesReturnDate', linesKey: 'salesReturnItems', returnedKey: 'batchSizeReturned' },
  purchase: {
    prefix: 'PR',
    codeKey: 'purchaseReturnCode',
    dateKey: 'purchaseReturnDate',
    linesKey: 'purchaseReturnItems',
    returnedKey: 'batchSizeReturnedPurchase',
  },
} as const;

export type ReturnKind = keyof typeof returnKinds;

export const returnsOf = (records: Store, tenantId: number, kind: ReturnKind) => records.collection<Return>(`returns/${kind}`, tenantId);

/** One organisation's sales returns, or its purchase returns. */
export class Returns {
  private readonly ledger: Ledger;
  private readonly documents: Documents;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
    private readonly kind: ReturnKind,
  ) {
    this.ledger = new Ledger(records, tenantId);
    this.documents = new Documents(records, tenantId);
  }

  private get all() {
    return returnsOf(this.records, this.tenantId, this.kind);
  }

  /** Oldest first, as requests get them. Those of what was made from it are of the same goods. */
  of(document: Document): Fields[] {
    // Only the document's own returns are reversed; those of documents made from it follow as a
    // block, so the order by age holds within one document, not across them.
    const own = this.all.rows.filter(({ sourceCode }) => sourceCode === document.code);
    const below = this.documents.madeFrom(document.code).flatMap((made) => this.of(made));
    return [...own.map(({ moves: _moves, sourceCode: _source, ...shown }) => shown).reverse(), ...below];
  }

  /** The serials and batches that the document has moved, product by product. */
  tracking(document: Document) {
    // A set, so that a product on two lines is listed once, with its entries already summed over
    // both.
    const codes = new Set(this.documents.goods.linesOf(document).map(({ productCode }) => String(productCode)));
    return [...codes].flatMap((productCode) => {
      const advancedTrackingData = this.entriesOf(document, productCode);
      return advancedTrackingData.length ? { productCode, productVariantCode: productCode, warehouseInventoryData: [{ advancedTrackingData }] } : [];
    });
  }

  /** Moves the stock, or refuses and moves nothing. */
  add(document: Document, sent: Fields) {
    const { prefix, codeKey, linesKey } = returnKinds[this.kind];
    if (documentKinds[document.documentType].isSale !== (this.kind === 'sales')) throw new Refusal(400, 'This document takes another kind of return.');
    // Text that is no number becomes NaN. It doesn't count as a positive quantity here, and
    // movesOf refuses it.
    const lines = ((sent[linesKey] ?? []) as ReturnLine[]).map((line) => ({ ...line, quantityToReturn: Number(line.quantityToReturn) }));
    if (!lines.some((line) => line.quantityToReturn > 0)) throw new Refusal(400, 'Enter a quantity for at least one product.');
    const find = this.kind === 'sales' ? openWarehouseIn : warehouseIn;
    const warehouseCode = find(this.records, this.tenantId, sent.warehouseCode as string | undefined).code;
    // Every line is checked before the ledger is touched, so a refusal here has nothing to take
    // back.
    const wanted = lines.flatMap((line) => this.movesOf(document, line, warehouseCode));
    const moves = this.ledger.allOrNothing(() => wanted.flatMap((move) => (this.kind === 'sales' ? this.takeBack(move) : this.ledger.fulfil(move))));
    // The sent fields come first, so that a request can't set the source or the moves. The moves
    // kept are those the ledger answered with, as remove depends on them.
    const record = this.all.add({ ...sent, warehouseCode, [linesKey]: lines, sourceCode: document.code, moves });
    // Both codes need the record's id, hence after the add: sales return 12 becomes SR-0000012 and
    // salesReturn-12.
    record.documentSequenceCode = `${prefix}-${String(record.id).padStart(7, '0')}`;
    record[codeKey] = record.code = `${this.kind}Return-${record.id}`;
    return record;
  }

  remove(code: string | undefined) {
    const { id, moves } = found(this.all.find(code), 'This return does not exist.');
    // Undoing a sales return takes goods out again, undoing a purchase return puts them back. The
    // record goes last, so it stays if the ledger throws.
    if (this.kind === 'sales') this.ledger.allOrNothing(() => moves.map((move) => this.ledger.fulfil(move)));
    else this.ledger.unfulfil(moves);
    this.all.remove(id);
  }

  /** A serial or batch comes back to life where it had left, and is new to any other warehouse. */
  private takeBack(move: Move) {
    const entries = this.ledger.entriesOf(move.productCode, move.warehouseCode);
    // If 5 of a batch have left this warehouse and 3 come back, that outflow is reduced. If fewer
    // have left than come back, they are received as new. Without an entry the number is undefined
    // and matches only entries that have none.
    const hadLeft = entries.some((entry) => entry.serialBatchNumber === move.entry?.serialBatchNumber && entry.batchSizeFulfilled >= move.quantity);
    if (!hadLeft) return this.ledger.receive(move);
    this.ledger.unfulfil([move]);
    return [move];
  }

  private movesOf(document: Document, line: ReturnLine, warehouseCode: string): Move[] {
    const { productCode, advancedTrackingMetaData: chosen = [] } = line;
    const quantity = Number(line.quantityToReturn);
    const product = found(productsOf(this.records, this.tenantId).find(productCode));
    const left = this.left(document, productCode);
    // Put as a negation so that NaN, for which both comparisons are false, is refused too.
    if (!(quantity >= 0 && quantity <= left)) throw new Refusal(400, `Only ${left} of ${product.name} can still be returned.`);

    const entries = this.entriesOf(document, productCode);
    // Where the document moved serials or batches, the chosen ones must add up to the quantity: 2
    // and 1 do for 3, 2 alone does not. The margin absorbs rounding.
    if (entries.length && Math.abs(sumQuantities(chosen.map(({ batchSize }) => batchSize)) - quantity) >= 0.01)
      throw new Refusal(400, `Name the serials or batches of ${product.name}.`);
    for (const { serialBatchNumber, batchSize } of chosen) {
      // A number that the document never moved has 0 available, so any positive size of it is
      // refused.
      const available = entries.find((entry) => entry.serialBatchNumber === serialBatchNumber)?.batchSizeAvailableForReturn ?? 0;
      if (Number(batchSize) > available) throw new Refusal(400, `Only ${available} of ${serialBatchNumber} can still be returned.`);
    }
    // Such a line moves no stock, yet add keeps it on the record, where it counts as returned.
    if (!product.inventory || !quantity) return [];
    const place = { productCode, warehouseCode };
    return chosen.length ? chosen.map((entry) => ({ ...place, quantity: Number(entry.batchSize), entry })) : [{ ...place, quantity }];
  }

  /** What went back on its source may be the same pieces. */
  private left(document: Document, productCode: string): number {
    // If an order moved 10 and 4 went back on it, an invoice made from it that shows 10 moved has
    // 10 of its own left, but its source has 6, so 6 is the answer.
    const moved = this.movedLines(document, productCode).map((done) => done[goodsSideOf(document).doneKey]);
    const returned = this.returnedLines(document, productCode).map((earlier) => earlier.quantityToReturn);
    const own = sumQuantities([...moved, -sumQuantities(returned)]);
    const source = this.documents.sourceOf(document);
    return source ? Math.min(own, this.left(source, productCode)) : own;
  }

  private movedLines(document: Document, productCode: string) {
    return this.documents.goods.linesOf(document).filter((line) => line.productCode === productCode);
  }

  private returnedLines(document: Document, productCode: string) {
    // Includes the returns of documents made from this one, so what went back on an invoice also
    // lowers what its order has left.
    return this.of(document)
      .flatMap((record) => record[returnKinds[this.kind].linesKey] as ReturnLine[])
      .filter((line) => line.productCode === productCode);
  }

  private entriesOf(document: Document, productCode: string) {
    const moved = this.movedLines(document, productCode).flatMap((line) => (line[goodsSideOf(document).entriesKey] ?? []) as GoodsEntry[]);
    const returned = this.returnedLines(document, productCode).flatMap((line) => line.advancedTrackingMetaData ?? []);
    // One entry for each number; if lines repeat it, the last gives the dates and warehouse, while
    // the quantities below are summed over all.
    const byNumber = new Map(moved.map((entry) => [entry.serialBatchNumber, entry]));
    return [...byNumber].map(([serialBatchNumber, { manufacturingDate, expiryDate, warehouseCode }]) => {
      const isNamed = (entry: NewEntry) => entry.serialBatchNumber === serialBatchNumber;
      const batchSizeFulfilled = sumQuantities(moved.filter(isNamed).map(({ qtyToFulfil }) => qtyToFulfil));
      const back = sumQuantities(returned.filter(isNamed).map(({ batchSize }) => batchSize));
      const rest = sumQuantities([batchSizeFulfilled, -back]);
      // Only what has not been sold since can go back to the vendor.
      const inStock = sumQuantities(this.ledger.entriesOf(productCode).filter(isNamed).map(leftIn));
      const quantities = {
        batchSizeFulfilled,
        [returnKinds[this.kind].returnedKey]: back,
        batchSizeAvailableForReturn: this.kind === 'purchase' ? Math.min(rest, inStock) : rest,
      };
      return { serialBatchNumber, manufacturingDate, expiryDate, warehouseCode, ...quantities };
    });
  }
}
