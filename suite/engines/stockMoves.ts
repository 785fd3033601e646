/*
 * Moves stock in two parallel records: the quantity at a place and, for tracked products, the
 * serial or batch entries of the warehouse. `bookIn` and `bookOut` change both together after
 * `checkLot` has compared them, and a transfer is one followed by the other. A count works out the
 * difference to the stock held and books only that. A refusal can come after part of a move is
 * booked, so callers that need all or nothing wrap the call, as `StockRecords` does.
 */
import { roundQuantity, sumQuantities } from './amounts';
import { freeIn, Ledger, leftIn, type NewEntry, type Place } from './ledger';
import { Refusal } from './refusal';

/** So much of a product, with the serials or batches that make it up. */
export interface Lot {
  productCode: string;
  tracking?: string;
  quantity: number;
  /** `batchSize` is what moves of each. */
  entries: (NewEntry & { newNumber?: string })[];
  unitCost?: number;
}

const sizeOf = (entries: NewEntry[]) => sumQuantities(entries.map(({ batchSize }) => batchSize));

/** The moves of the warehouse staff: adjust, transfer and count. */
export class StockMoves extends Ledger {
  adjust(lot: Lot, place: Place, direction: string) {
    if (direction === 'STOCK_IN') this.bookIn(lot, place);
    else this.bookOut(lot, place);
  }

  transfer(lot: Lot, source: Place, destination: Place) {
    if (source.warehouseCode === destination.warehouseCode) throw new Refusal(400, 'The source and the destination are the same warehouse.');
    // The argument is evaluated first, so the goods leave before they arrive. A serial number
    // still held at the source would be refused as existing already.
    this.bookIn({ ...lot, entries: this.bookOut(lot, source) }, destination);
  }

  /** The lot's quantity is the count. Its serials that are held leave and the others enter; its batches go by the direction. */
  count(lot: Lot, warehouseCode: string, direction: string) {
    const { productCode, tracking, entries } = lot;
    const isHeld = ({ serialBatchNumber }: NewEntry) => !!this.entryHeld(productCode, warehouseCode, serialBatchNumber);
    const leaving = entries.filter((entry) => (tracking === 'SERIAL' ? isHeld(entry) : direction !== 'STOCK_IN'));
    const entering = entries.filter((entry) => !leaving.includes(entry));
    // With 90 held and 91 counted the change is 1. The entries describe this difference and not
    // the whole count, so those entering less those leaving must equal it, within a small
    // tolerance for fractions.
    const change = roundQuantity(lot.quantity - this.quantity(productCode, warehouseCode));
    if (isTracked(lot) && Math.abs(sizeOf(entering) - sizeOf(leaving) - change) > 1e-6) throw mismatch();
    this.removeEntries({ ...lot, entries: leaving }, warehouseCode);
    this.addEntries({ ...lot, entries: entering }, warehouseCode);
    // A surplus goes to the first place listed for the product, or to the warehouse without a
    // place if there is none. A shortage is taken without naming a place.
    if (change > 0) this.put(productCode, this.holdingsOf(productCode, warehouseCode)[0] ?? { warehouseCode }, change);
    else this.take(productCode, { warehouseCode }, -change);
  }

  private bookIn(lot: Lot, place: Place) {
    checkLot(lot);
    this.addEntries(lot, place.warehouseCode);
    this.put(lot.productCode, place, lot.quantity);
  }

  private bookOut(lot: Lot, place: Place) {
    checkLot(lot);
    this.takeFree(lot.productCode, place, lot.quantity);
    return this.removeEntries(lot, place.warehouseCode);
  }

  private entryHeld(productCode: string, warehouseCode: string | undefined, number: string) {
    // A used-up entry does not count as held, so its number can be received again.
    return this.entriesOf(productCode, warehouseCode).find((entry) => entry.serialBatchNumber === number && leftIn(entry) > 0);
  }

  private addEntries({ productCode, tracking, entries, unitCost = 0 }: Lot, warehouseCode: string) {
    for (const entry of entries) {
      const number = entry.serialBatchNumber;
      if (tracking === 'SERIAL' && this.entryHeld(productCode, undefined, number)) throw new Refusal(400, `The serial number ${number} exists already.`);
      const known = this.entriesOf(productCode, warehouseCode).find(({ serialBatchNumber }) => serialBatchNumber === number);
      // A batch of 10 that receives 5 becomes 15 and keeps its earlier dates and cost.
      if (known) known.batchSize = sizeOf([known, entry]);
      else this.record(productCode, warehouseCode, 'BATCH', [entry], unitCost);
    }
  }

  /** Answers them as they arrive elsewhere. */
  private removeEntries({ productCode, tracking, entries }: Lot, warehouseCode: string): NewEntry[] {
    return entries.map(({ serialBatchNumber, batchSize, newNumber }) => {
      const held = this.entryHeld(productCode, warehouseCode, serialBatchNumber);
      if (!held || freeIn(held) < Number(batchSize)) throw new Refusal(400, `The warehouse does not hold enough of ${serialBatchNumber} that is free.`);
      // A serial's entry goes altogether, while a batch keeps its size and counts what has left.
      if (tracking === 'SERIAL') this.entries.remove(held.id);
      else held.batchSizeFulfilled = roundQuantity(held.batchSizeFulfilled + Number(batchSize));
      // An empty new number also falls back to the old one. The dates come from the entry held,
      // not from what was sent.
      return { serialBatchNumber: newNumber || serialBatchNumber, batchSize, manufacturingDate: held.manufacturingDate, expiryDate: held.expiryDate };
    });
  }
}

const isTracked = ({ tracking }: Lot) => tracking === 'SERIAL' || tracking === 'BATCH';
const mismatch = () => new Refusal(400, 'The serial numbers or batches do not add up to the quantity.');

function checkLot(lot: Lot) {
  // Written as a negation so that NaN is refused too; zero passes.
  if (!(lot.quantity >= 0)) throw new Refusal(400, 'A quantity cannot be negative.');
  if (isTracked(lot) && sizeOf(lot.entries) !== lot.quantity) throw mismatch();
}
