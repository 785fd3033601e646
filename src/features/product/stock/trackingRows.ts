import { roundQuantity, toAmount } from '@/core/format/quantity';
import type { Product } from '../data/Product';
import { type AdvancedTrackingType, buildSerialBatchItem, leftInRows, type TrackingEntry } from '../data/tracking';

/** An entry on the screen. The quantity of a new batch is the text as it is being typed. */
export interface TrackingRow extends TrackingEntry {
  key: number;
  /** The server has it, and it can't be changed here. */
  recorded?: boolean;
}

export const availableOf = ({ inventory }: Product) => toAmount(inventory?.availableQuantity);

/** The stock that none of the rows covers; below 0 where they hold more than there is. */
export const unassignedOf = (product: Product, rows: TrackingEntry[]) => roundQuantity(availableOf(product) - leftInRows(rows));

/** Named after its place, "Serial4" or "Batch4", or after the last one named so. Of those recorded before it the server may tell no more than the count. */
export function newRow({ inventory }: Product, kind: AdvancedTrackingType, rows: TrackingRow[], recordedCount = 0): TrackingRow {
  const name = kind[0] + kind.slice(1).toLowerCase();
  const count =
    rows.reduce((last, { serialBatchNumber }) => Math.max(last, Number(serialBatchNumber.split(name)[1]) || 0), Math.max(rows.length, recordedCount)) + 1;

  const isSerial = kind === 'SERIAL';
  const opening = toAmount(inventory?.openingQuantity);
  const cost = isSerial && opening ? toAmount(inventory?.openingValuation) / opening : 0;
  return { ...buildSerialBatchItem(kind, name + count, '', isSerial ? 1 : 0, '', '', cost), key: (rows.at(-1)?.key ?? 0) + 1 };
}

/** The rows with the change, unless it would give a batch more than the stock has left. Where they hold too much already, it may become less. */
export function withChange(product: Product, rows: TrackingRow[], key: number, patch: Partial<TrackingEntry>): TrackingRow[] {
  const changed = rows.map((row) => (row.key === key ? { ...row, ...patch } : row));
  return 'batchSize' in patch && unassignedOf(product, changed) < Math.min(0, unassignedOf(product, rows)) ? rows : changed;
}

/** What a save sends: the rows made here that have a number which isn't recorded yet. */
export function newEntriesOf(rows: TrackingRow[]): TrackingEntry[] {
  const known = new Set(rows.filter(({ recorded }) => recorded).map(({ serialBatchNumber }) => serialBatchNumber));
  return rows
    .map((row) => ({ ...row, serialBatchNumber: row.serialBatchNumber.trim(), batchSize: toAmount(row.batchSize) }))
    .filter(({ recorded, serialBatchNumber }) => !recorded && serialBatchNumber && !known.has(serialBatchNumber));
}
