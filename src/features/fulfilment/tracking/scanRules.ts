/*
 * Turns a scanned text into the entry to add or into the key of a refusal, which callers can tell
 * apart because a refusal is a string. Goods that come in get a fresh entry, while stock that goes
 * out must match a known number with something left.
 */
import { buildSerialDataItem, entriesNumbered, type TrackingEntry } from '@/features/product/data/tracking';
import type { GoodsScannerParams } from '../routes';
import { hasNumber, isFull, unitsLeft } from './assignment';

export type Refusal = 'msg_warn_fulfill_qty' | 'msg_serial_number_exists' | 'no_adv_tracking_prod_found';

/** What has left already can't leave again. Of a batch in several warehouses, the chosen one's goes first. */
function inStock(text: string, known: TrackingEntry[], { selectedWarehouse }: GoodsScannerParams) {
  const held = entriesNumbered(
    known.filter((entry) => unitsLeft(entry) > 0),
    text,
  );
  return held.find(({ warehouseCode }) => warehouseCode === selectedWarehouse?.code) ?? held.at(0) ?? 'no_adv_tracking_prod_found';
}

export function readSerial(text: string, scanned: TrackingEntry[], known: TrackingEntry[], params: GoodsScannerParams): TrackingEntry | Refusal {
  const { data, isBuyModule, selectedWarehouse } = params;
  // Distinct numbers are counted, so a serial listed twice takes one place.
  if (isFull(new Set(scanned.map(({ serialBatchNumber }) => serialBatchNumber)).size, data)) return 'msg_warn_fulfill_qty';
  const entry = isBuyModule ? buildSerialDataItem(text, selectedWarehouse?.code, data.unitPrice ?? 0) : inStock(text, known, params);
  // Stock found for "a" may be stored as "A", and the stored spelling is the one compared with
  // earlier scans.
  const number = typeof entry === 'string' ? text : entry.serialBatchNumber;
  // What goes out is known by necessity, so there only an earlier scan makes it a repeat.
  const taken = isBuyModule ? [...known, ...scanned] : scanned;
  return taken.some((other) => hasNumber(other, number)) ? 'msg_serial_number_exists' : entry;
}

export function readBatch(text: string, known: TrackingEntry[], params: GoodsScannerParams): TrackingEntry | Refusal {
  return params.isBuyModule ? { batchSize: 0, serialBatchNumber: text, qtyToFulfil: 0 } : inStock(text, known, params);
}
