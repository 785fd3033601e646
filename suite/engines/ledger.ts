/*
 * Keeps stock in two tallies: holdings say how much lies at a place, entries which serials or
 * batches a warehouse has. `put` and `take` change only holdings, `record` and `consume` only
 * entries, so a movement of tracked goods has to touch both. `fulfil` and `receive` do that and
 * answer with the moves that `unfulfil` and `unreceive` need to reverse them. Reservations are
 * weighed for a warehouse as a whole. Callers wrap several moves in `allOrNothing`, since a later
 * one may be refused after earlier ones have changed the stock.
 */
import { roundQuantity, sumQuantities } from './amounts';
import { Refusal } from './refusal';
import type { Store } from './store';

/** Where stock lies. */
export interface Place {
  warehouseCode: string;
  rowCode?: string | null;
  rackCode?: string | null;
  binCode?: string | null;
}

/** What one place holds of one product. */
export interface Holding extends Place {
  productCode: string;
  quantity: number;
  /**
   * Part of `quantity`, not on top of it. `reserve` books it on whichever holding comes first, so
   * only the sum over a warehouse means anything.
   */
  reserved: number;
}

/** A serial number or a batch, as requests name it. */
export interface NewEntry {
  serialBatchNumber: string;
  batchSize: number | string;
  manufacturingDate?: string | null;
  expiryDate?: string | null;
}

/** A serial number or a batch in one warehouse. It stays when it is used up. */
export interface Entry extends NewEntry {
  productVariantCode: string;
  warehouseCode: string;
  /**
   * Zero marks a number that was only announced. `receive` fills such an entry instead of adding
   * another.
   */
  batchSize: number;
  /**
   * Grows as units leave, while `batchSize` stays, so what is left is the difference of the two.
   */
  batchSizeFulfilled: number;
  reservedQuantity: number;
  acquiredCost: number;
}

/** So much of a product that leaves a place or arrives at it, with its serial number or batch if it has one. */
export interface Move extends Place {
  productCode: string;
  quantity: number;
  entry?: NewEntry;
}

const levels = ['rowCode', 'rackCode', 'binCode'] as const;
const nowhere = { rowCode: null, rackCode: null, binCode: null };

export const leftIn = ({ batchSize, batchSizeFulfilled }: Entry) => roundQuantity(batchSize - batchSizeFulfilled);
/** What is left of it and not reserved. */
export const freeIn = (entry: Entry) => Math.max(0, roundQuantity(leftIn(entry) - entry.reservedQuantity));
/**
 * One named level is enough. Stock without any level lies somewhere in the warehouse, and `take`
 * falls back on it.
 */
const isPlaced = (place: Place) => levels.some((level) => place[level]);

/** One organisation's stock. Every move is made of `put`, `take` and `record`, which refuse before they change anything. */
export class Ledger {
  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {}

  get holdings() {
    return this.records.collection<Holding>('stock', this.tenantId);
  }

  get entries() {
    return this.records.collection<Entry>('serialsAndBatches', this.tenantId);
  }

  /** In one warehouse, or in all. */
  quantity(productCode: string, warehouseCode?: string) {
    return sumQuantities(this.holdingsOf(productCode, warehouseCode).map(({ quantity }) => quantity));
  }

  reserved(productCode: string, warehouseCode?: string) {
    return sumQuantities(this.holdingsOf(productCode, warehouseCode).map(({ reserved }) => reserved));
  }

  /** What is held and not reserved, in one warehouse or in all. */
  free(productCode: string, warehouseCode?: string) {
    // May be negative, when stock went below zero or more is reserved than held. `takeFree`
    // therefore cuts it off at zero.
    return roundQuantity(this.quantity(productCode, warehouseCode) - this.reserved(productCode, warehouseCode));
  }

  holdingsOf(productCode: string, warehouseCode?: string) {
    return this.holdings.rows.filter((holding) => holding.productCode === productCode && (!warehouseCode || holding.warehouseCode === warehouseCode));
  }

  /** Oldest first, the used-up ones too. */
  entriesOf(productCode: string, warehouseCode?: string) {
    return this.entries.rows.filter((entry) => entry.productVariantCode === productCode && (!warehouseCode || entry.warehouseCode === warehouseCode)).reverse();
  }

  put(productCode: string, { warehouseCode, rowCode = null, rackCode = null, binCode = null }: Place, quantity: number) {
    // Missing levels become null, as they are stored. An undefined level would match no holding
    // and start a second one for the same place.
    const place = { warehouseCode, rowCode, rackCode, binCode };
    const holding =
      this.holdingsOf(productCode, warehouseCode).find((held) => levels.every((level) => held[level] === place[level])) ??
      this.holdings.add({ productCode, ...place, quantity: 0, reserved: 0 });
    // The quantity may be negative: `fulfil` uses this to take stock below zero.
    holding.quantity = roundQuantity(holding.quantity + quantity);
  }

  private nameOf(productCode: string) {
    const products = this.records.collection<{ productId: string; name: string }>('products', this.tenantId);
    return products.rows.find(({ productId }) => productId === productCode)?.name ?? 'this product';
  }

  /** What is reserved stays for whom it was reserved. */
  takeFree(productCode: string, place: Place, quantity: number) {
    const reserved = this.reserved(productCode, place.warehouseCode);
    const free = Math.max(0, this.free(productCode, place.warehouseCode));
    // With 10 held and 4 reserved, a request for 8 is refused here. One for 12 goes on to `take`,
    // whose message that too little is held fits better.
    if (reserved && quantity > free && quantity <= this.quantity(productCode, place.warehouseCode))
      throw new Refusal(400, `Only ${free} of ${this.nameOf(productCode)} can leave the warehouse: ${reserved} are reserved.`);
    this.take(productCode, place, quantity);
  }

  /** From the place, as far as it is named, and then from what was put nowhere in its warehouse. */
  take(productCode: string, place: Place, quantity: number) {
    const inWarehouse = this.holdingsOf(productCode, place.warehouseCode);
    // A level that is not named matches everything, so a place with only a warehouse draws on all
    // its holdings.
    const named = inWarehouse.filter((held) => levels.every((level) => !place[level] || held[level] === place[level]));
    const holdings = [...named, ...inWarehouse.filter((held) => !isPlaced(held) && !named.includes(held))];
    // The whole sum is checked before anything is taken, so a refusal leaves the holdings as they
    // were.
    if (sumQuantities(holdings.map((held) => held.quantity)) < quantity)
      throw new Refusal(400, `The warehouse does not hold enough of ${this.nameOf(productCode)}.`);
    let open = quantity;
    for (const holding of holdings) {
      // Holdings below zero give nothing. They have already lowered the sum above, so the others
      // are sure to cover the quantity.
      const taken = Math.min(open, Math.max(0, holding.quantity));
      holding.quantity = roundQuantity(holding.quantity - taken);
      open = roundQuantity(open - taken);
    }
  }

  /** Gives stock that is there its serial numbers or batches. */
  record(productCode: string, warehouseCode: string, kind: string, entries: NewEntry[], acquiredCost: number) {
    // Known numbers from all warehouses and the new ones are checked together, which finds a clash
    // with stock as well as a number sent twice. Only serials are refused for it, as batches may
    // repeat.
    const numbers = [...this.entriesOf(productCode), ...entries].map(({ serialBatchNumber }) => serialBatchNumber);
    const repeated = entries.find(({ serialBatchNumber }) => numbers.indexOf(serialBatchNumber) !== numbers.lastIndexOf(serialBatchNumber));
    if (kind === 'SERIAL' && repeated) throw new Refusal(400, `The serial number ${repeated.serialBatchNumber} is recorded twice.`);
    for (const { serialBatchNumber, batchSize, manufacturingDate, expiryDate } of entries) {
      const dates = { manufacturingDate: manufacturingDate || null, expiryDate: expiryDate || null };
      const quantities = { batchSize: Number(batchSize), batchSizeFulfilled: 0, reservedQuantity: 0 };
      this.entries.add({ productVariantCode: productCode, warehouseCode, serialBatchNumber, ...dates, ...quantities, acquiredCost });
    }
  }

  /** Uses up serials or batches, the oldest first. */
  consume(productCode: string, warehouseCode: string, quantity: number) {
    // Reserved units are passed over. What the entries can't cover is dropped without a refusal,
    // so products without serials or batches pass through unchanged.
    let open = quantity;
    for (const entry of this.entriesOf(productCode, warehouseCode)) {
      const used = Math.min(open, freeIn(entry));
      entry.batchSizeFulfilled = roundQuantity(entry.batchSizeFulfilled + used);
      open = roundQuantity(open - used);
    }
  }

  /** How many can be built of these components in a warehouse. */
  buildable(components: Component[], warehouseCode?: string) {
    // Rounding before `Math.floor` matters: 0.3 / 0.1 comes out just under 3 and would otherwise
    // count as 2 builds.
    const builds = components.map(({ productCode, quantity }) => Math.floor(roundQuantity(this.free(productCode, warehouseCode) / Number(quantity))));
    // `Math.min` of nothing is Infinity, so an empty list of components has to answer 0 itself.
    return builds.length ? Math.min(...builds) : 0;
  }

  assemble(productCode: string, components: Component[], warehouseCode: string, quantity: number) {
    if (!(quantity > 0) || this.buildable(components, warehouseCode) < quantity) throw new Refusal(400, 'The warehouse does not hold enough components.');
    for (const component of components) {
      const needed = roundQuantity(Number(component.quantity) * quantity);
      // The holdings and the serials or batches of a component are lowered by the same amount, to
      // keep both tallies equal.
      this.takeFree(component.productCode, { warehouseCode }, needed);
      this.consume(component.productCode, warehouseCode, needed);
    }
    this.put(productCode, { warehouseCode }, quantity);
  }

  /** Goods go out: the serial or batch that is named, else the oldest. Answers what exactly has left, for `unfulfil`. */
  fulfil(move: Move, mayGoNegative = false): Move[] {
    const { productCode, warehouseCode, quantity } = move;
    const number = move.entry?.serialBatchNumber;
    const entries = this.entriesOf(productCode, warehouseCode).filter((entry) => leftIn(entry) > 0 && (!number || entry.serialBatchNumber === number));
    // Two checks for two messages: the first finds too few units left, the second enough units but
    // too many of them reserved.
    if (number && sumQuantities(entries.map(leftIn)) < quantity) throw new Refusal(400, `${number} is not in stock in this warehouse.`);
    if (number && sumQuantities(entries.map(freeIn)) < quantity) throw new Refusal(400, `${number} is reserved.`);
    // Looked up before anything is taken, because the holding may be empty afterwards. It supplies
    // the place for the answered moves.
    const held = this.holdingsOf(productCode, warehouseCode).find((holding) => holding.quantity > 0);
    // With 3 held, 5 wanted and negative stock allowed, 2 are lacking: 3 are taken and the holding
    // is then put at -2. Without that permission it is 0, and too little stock is refused.
    const lacking = mayGoNegative ? Math.min(quantity, Math.max(0, roundQuantity(quantity - this.quantity(productCode, warehouseCode)))) : 0;
    if (lacking < quantity) this[mayGoNegative ? 'take' : 'takeFree'](productCode, move, roundQuantity(quantity - lacking));
    if (lacking) this.put(productCode, move, -lacking);

    // If no place was named, the first holding with stock is written into the moves, so that
    // `unfulfil` puts the goods back there.
    const from = isPlaced(move) || !held ? move : held;
    const place = { productCode, warehouseCode, rowCode: from.rowCode, rackCode: from.rackCode, binCode: from.binCode };
    const moves: Move[] = [];
    let open = quantity;
    for (const entry of entries) {
      const used = Math.min(open, freeIn(entry));
      if (!used) continue;
      entry.batchSizeFulfilled = roundQuantity(entry.batchSizeFulfilled + used);
      open = roundQuantity(open - used);
      const { serialBatchNumber, batchSize, manufacturingDate, expiryDate } = entry;
      moves.push({ ...place, quantity: used, entry: { serialBatchNumber, batchSize, manufacturingDate, expiryDate } });
    }
    // What no entry covers becomes a move without one. For 10 units with 6 and 3 free in two
    // batches, the moves are 6, 3 and 1.
    return open ? [...moves, { ...place, quantity: open }] : moves;
  }

  unfulfil(moves: Move[]) {
    for (const move of moves) {
      this.put(move.productCode, move, move.quantity);
      // Used-up entries are kept, so the one that the goods came from can still be found and
      // credited.
      const entry = this.entryOf(move);
      if (entry) entry.batchSizeFulfilled = Math.max(0, roundQuantity(entry.batchSizeFulfilled - move.quantity));
    }
  }

  /** Goods come in. A batch that the warehouse has grows, and a number that was only announced is taken up. */
  receive(move: Move, kind = 'NONE', acquiredCost = 0): Move[] {
    const { productCode, warehouseCode, quantity, entry } = move;
    if (entry) {
      const namesakes = this.entriesOf(productCode).filter(({ serialBatchNumber }) => serialBatchNumber === entry.serialBatchNumber);
      // A serial that exists with a size is refused in whatever warehouse it lies. One of size
      // zero was only announced and may arrive now.
      if (kind === 'SERIAL' && namesakes.some(({ batchSize }) => batchSize))
        throw new Refusal(400, `The serial number ${entry.serialBatchNumber} exists already.`);
      // An entry in the receiving warehouse comes first, then an announced one from any warehouse,
      // which moves to this one. A cost that it already has is kept.
      const known = this.entryOf(move) ?? namesakes.find(({ batchSize }) => !batchSize);
      if (known)
        Object.assign(known, { warehouseCode, batchSize: roundQuantity(known.batchSize + quantity), acquiredCost: known.acquiredCost || acquiredCost });
      else this.record(productCode, warehouseCode, kind, [{ ...entry, batchSize: quantity }], acquiredCost);
    }
    this.put(productCode, move, quantity);
    return [move];
  }

  unreceive(moves: Move[]) {
    for (const move of moves) {
      const entry = this.entryOf(move);
      // If 10 of a batch came in and 4 have left, only 6 are free and the receipt can't be undone.
      // This may happen after earlier moves were undone, so it needs `allOrNothing` around it.
      if (move.entry && (!entry || freeIn(entry) < move.quantity)) throw new Refusal(400, `${move.entry.serialBatchNumber} has left the warehouse since.`);
      this.takeFree(move.productCode, move, move.quantity);
      if (entry) entry.batchSize = roundQuantity(entry.batchSize - move.quantity);
      // An entry emptied this way must go, or `receive` would take it for an announced number.
      if (entry && !entry.batchSize) this.entries.remove(entry.id);
    }
  }

  /** Sets units aside. They still count as held. */
  reserve(productCode: string, warehouseCode: string, quantity: number) {
    // Makes an empty holding if the warehouse has none. Nothing is compared with the free stock,
    // so a caller who wants that limit has to check first.
    const holding = this.holdingsOf(productCode, warehouseCode)[0] ?? this.holdings.add({ productCode, warehouseCode, ...nowhere, quantity: 0, reserved: 0 });
    holding.reserved = roundQuantity(holding.reserved + quantity);
  }

  release(productCode: string, warehouseCode: string, quantity: number) {
    // Reservations may be spread over several holdings, so they are freed one after another.
    // Anything beyond what is reserved is ignored.
    let open = quantity;
    for (const holding of this.holdingsOf(productCode, warehouseCode)) {
      const freed = Math.min(open, holding.reserved);
      holding.reserved = roundQuantity(holding.reserved - freed);
      open = roundQuantity(open - freed);
    }
  }

  /** Several moves as one: after a refusal the stock is as it was. */
  allOrNothing<Answer>(moves: () => Answer): Answer {
    // Each row is copied, since moves change rows in place and a copy of the list alone would keep
    // the new quantities. `moves` has to be synchronous, as a later rejection of a promise is not
    // caught here.
    const [holdings, entries] = [this.holdings.rows.map((row) => ({ ...row })), this.entries.rows.map((row) => ({ ...row }))];
    try {
      return moves();
    } catch (refusal) {
      // These are the copies, so a row fetched before the refusal is no longer the stored one.
      this.holdings.rows = holdings;
      this.entries.rows = entries;
      throw refusal;
    }
  }

  private entryOf({ productCode, warehouseCode, entry }: Move) {
    return entry && this.entriesOf(productCode, warehouseCode).find(({ serialBatchNumber }) => serialBatchNumber === entry.serialBatchNumber);
  }

  forget(productCode: string) {
    // Drops both tallies of the product without any check for stock or reservations.
    this.holdings.rows = this.holdings.rows.filter((holding) => holding.productCode !== productCode);
    this.entries.rows = this.entries.rows.filter((entry) => entry.productVariantCode !== productCode);
  }
}

export interface Component {
  productCode: string;
  /**
   * For one unit built. It may be text, so it goes through `Number` before any arithmetic.
   */
  quantity: number | string;
}
