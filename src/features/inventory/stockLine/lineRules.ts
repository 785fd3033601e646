/*
 * Holds the rules for one line of an adjustment, transfer or audit, as functions that leave the
 * given line untouched and return a patch or a line. The kind decides what a count means: in an
 * audit it is what was found, and the difference from the recorded stock is what moves; otherwise
 * the count itself moves. Choosing a product resets the line, a count or scan then fills it, and
 * lineFault checks at the end that the serials or batches agree with the quantity moved.
 */
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { isSameInput } from '@/core/screen/isSameInput';
import { calculateAssignedQty, getSerialDiffData, type TrackingEntry } from '@/features/product/data/tracking';
import type { ScannedEntries, StockProductEntry, WarehouseProduct } from '../data/StockProductEntry';
import type { CountedStock } from '../data/StockTransfersRepository';
import { AUDIT_REASON, type Direction, type StockKind } from '../data/stockTypes';

export type LinePatch = Partial<StockProductEntry>;

/**
 * These arrays are shared by the lines they are spread into. Replace them in a line, never push
 * into them, or other lines would change too.
 */
const withoutNumbers: LinePatch = { serialNumbers: [], batchDetails: [], actualSerialBatchData: [] };
/**
 * Counts on for as long as the module lives, so lines of different forms don't share a key either,
 * unless one is passed in.
 */
let lastKey = 0;

/**
 * What is given overrides the defaults. The empty count means not counted yet, unlike "0", which
 * is a valid count.
 */
export function newLine(given: LinePatch = {}): StockProductEntry {
  lastKey += 1;
  return {
    key: lastKey,
    name: '',
    availableQuantity: 0,
    physicalCount: '',
    stockType: 'STOCK_OUT',
    reason: AUDIT_REASON,
    notes: '',
    unitPrice: 0,
    perUnitValue: '',
    advancedTracking: 'NONE',
    serialNumbers: [],
    batchDetails: [],
    actualSerialBatchData: [],
    ...given,
  };
}

export const isSerialTracking = (line: StockProductEntry) => line.advancedTracking === 'SERIAL';
export const isBatchTracking = (line: StockProductEntry) => line.advancedTracking === 'BATCH';
export const countOf = (line: StockProductEntry) => toAmount(line.physicalCount);
/**
 * Without its sign, since the direction is kept in stockType. Rounding removes what floating point
 * leaves behind: 5 - 4.7 gives 0.2999999999999998, which must equal batches of 0.3.
 */
export const varianceOf = (line: StockProductEntry) => Math.abs(roundQuantity(line.availableQuantity - countOf(line)));

/** What the line moves, and so what its serials or batches must add up to. */
export const movedBy = (line: StockProductEntry, kind: StockKind) => (kind === 'INVENTORY_AUDIT' ? varianceOf(line) : countOf(line));

/** No more can leave than is there; an audit takes whatever was counted. */
export const mayCount = (line: StockProductEntry, text: string, kind: StockKind) =>
  kind === 'INVENTORY_AUDIT' || line.stockType === 'STOCK_IN' || toAmount(text) <= line.availableQuantity;

/**
 * In an audit the direction follows from the count: with 5 recorded, "6" is stock in, while "5"
 * and "4" are stock out. Elsewhere the direction stays as it is.
 */
export function withCount(line: StockProductEntry, physicalCount: string, kind: StockKind): LinePatch {
  if (kind !== 'INVENTORY_AUDIT') return { physicalCount };
  return { physicalCount, stockType: toAmount(physicalCount) > line.availableQuantity ? 'STOCK_IN' : 'STOCK_OUT' };
}

/**
 * Sorted, so that the same serials in another order don't pass for a change. The sort works on the
 * new array from map and leaves the entries in their order.
 */
const numbersOf = (entries: TrackingEntry[]) => entries.map(({ serialBatchNumber }) => serialBatchNumber).sort();

/** An audit's count over what is held now; the same line if nothing has moved. The batches that were assigned made up the former difference. */
export function recounted(line: StockProductEntry, { quantities, serials }: CountedStock): StockProductEntry {
  const { pid = '', physicalCount, actualSerialBatchData: former } = line;
  const availableQuantity = roundQuantity(toAmount(quantities[pid]));
  // A product without an entry here keeps the serials it had.
  const actualSerialBatchData = serials[pid] ?? former;
  // Both must agree, as an exchanged serial leaves the quantity equal. Returning the same object
  // lets a caller find the moved lines by identity.
  if (availableQuantity === line.availableQuantity && isSameInput(numbersOf(actualSerialBatchData), numbersOf(former))) return line;
  const renewed = { ...line, availableQuantity, actualSerialBatchData, batchDetails: [] };
  // The direction must be worked out from the renewed line: a count of 4 was a loss against 5 and
  // is a gain against 3.
  return { ...renewed, ...withCount(renewed, physicalCount, 'INVENTORY_AUDIT') };
}

/**
 * The count and the numbers belong to the former product and are cleared. A price typed by hand is
 * kept, but one that still equals givenPrice goes with the product it came from.
 */
export function withProduct({ perUnitValue, givenPrice }: StockProductEntry, product: WarehouseProduct, kind: StockKind): LinePatch {
  const { pid, name, availableQuantity, unitPrice, advancedTracking } = product;
  const taken = {
    ...withoutNumbers,
    pid,
    name,
    availableQuantity,
    unitPrice,
    advancedTracking: advancedTracking ?? 'NONE',
    physicalCount: '',
    perUnitValue: perUnitValue === givenPrice ? '' : perUnitValue,
    givenPrice: undefined,
  };
  // An audit's direction came from the count just cleared, so it starts over. Other kinds get no
  // stockType in the patch and keep theirs.
  return kind === 'INVENTORY_AUDIT' ? { ...taken, stockType: 'STOCK_OUT' } : taken;
}

/** No serial at all is a count only in an audit: the product is gone. */
export function withScanned(line: StockProductEntry, { scannedData, actualData }: ScannedEntries, kind: StockKind): LinePatch {
  // Batches only split a quantity already entered, so the count is left alone, and an empty scan
  // keeps the batches assigned before.
  if (!isSerialTracking(line)) return scannedData.length ? { batchDetails: scannedData } : {};
  if (!scannedData.length && kind !== 'INVENTORY_AUDIT') return {};
  return { serialNumbers: scannedData, actualSerialBatchData: actualData, ...withCount(line, String(scannedData.length), kind) };
}

/** What was entered for one direction doesn't hold for the other. */
export function turnedTo(line: StockProductEntry, stockType: Direction): StockProductEntry {
  if (line.stockType === stockType) return line;
  const turned = { ...line, ...withoutNumbers, stockType, perUnitValue: '' };
  // The limit is asked of the turned line, since one that still comes in would pass with any
  // count. A serial count goes in either case, because the serials it was made of have just been
  // cleared.
  return !isSerialTracking(line) && mayCount(turned, line.physicalCount, 'STOCK_ADJUSTMENT') ? turned : { ...turned, physicalCount: '' };
}

export function offersTracking(line: StockProductEntry, kind: StockKind) {
  return isSerialTracking(line) || (isBatchTracking(line) && line.physicalCount !== '' && movedBy(line, kind) > 0);
}

/**
 * Returns the text of the first fault, or undefined if the line may be saved. Product and count
 * are checked first, as the comparison of numbers means nothing without them.
 */
export function lineFault(line: StockProductEntry, kind: StockKind) {
  if (!line.pid) return strings('missing_product_entry');
  if (line.physicalCount === '') return strings('actual_quantity_missing', { product: line.name });
  if (!isSerialTracking(line) && !isBatchTracking(line)) return undefined;
  // An audit compares the serials that differ from the record: with A, B and C recorded and A and
  // B found, one differs and the variance is 1. Other kinds compare the scanned serials with the
  // count.
  const serials = kind === 'INVENTORY_AUDIT' ? getSerialDiffData(line).length : calculateAssignedQty(line.serialNumbers);
  const assigned = isBatchTracking(line) ? calculateAssignedQty(line.batchDetails) : serials;
  return assigned === movedBy(line, kind) ? undefined : strings('scanned_data_mismatch', { product: line.name });
}
