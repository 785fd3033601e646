import { buildSerialDataItem, type TrackingEntry } from '@/features/product/data/tracking';
import type { GoodsScannerParams } from '../routes';
import { hasNumber, isFull, unitsLeft } from './assignment';

export type Refusal = 'msg_warn_fulfill_qty' | 'msg_serial_number_exists' | 'no_adv_tracking_prod_found';

/** What has left already can't leave again. Of a batch in several warehouses, the chosen one's goes first. */
function inStock(text: string, known: TrackingEntry[], { selectedWarehouse }: GoodsScannerParams) {
  const held = known.filter((entry) => hasNumber(entry, text) && unitsLeft(entry) > 0);
  return held.find(({ warehouseCode }) => warehouseCode === selectedWarehouse?.code) ?? held.at(0) ?? 'no_adv_tracking_prod_found';
}

export function readSerial(text: string, scanned: TrackingEntry[], known: TrackingEntry[], params: GoodsScannerParams): TrackingEntry | Refusal {
  const { data, isBuyModule, selectedWarehouse } = params;
  if (isFull(new Set(scanned.map(({ serialBatchNumber }) => serialBatchNumber)).size, data)) return 'msg_warn_fulfill_qty';
  const taken = isBuyModule ? [...known, ...scanned] : scanned;
  if (taken.some((entry) => hasNumber(entry, text))) return 'msg_serial_number_exists';
  return isBuyModule ? buildSerialDataItem(text, selectedWarehouse?.code, data.unitPrice ?? 0) : inStock(text, known, params);
}

export function readBatch(text: string, known: TrackingEntry[], params: GoodsScannerParams): TrackingEntry | Refusal {
  return params.isBuyModule ? { batchSize: 0, serialBatchNumber: text, qtyToFulfil: 0 } : inStock(text, known, params);
}
