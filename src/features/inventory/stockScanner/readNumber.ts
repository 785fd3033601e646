/*
 * Decides what one scanned number does to a line's list, without changing the list or showing
 * anything. Batches are looked up and passed on for assignment. Serials are either new ones, which
 * must not be recorded yet, or outgoing ones, which must be held in the form's warehouse. The
 * caller tells the outcomes apart by their single key: take, assign or refuse.
 */
import { buildSerialBatchItem, buildSerialDataItem, entriesNumbered, type TrackingEntry } from '@/features/product/data/tracking';
import type { StockKind } from '../data/stockTypes';
import type { NumberScanParams } from '../routes';
import { isSerialTracking } from '../stockLine/lineRules';

/** The product's serials or batches on the server. */
export interface Recorded {
  /** In all warehouses. */
  known: TrackingEntry[];
  /** In the form's warehouse. */
  held: TrackingEntry[];
}

/** A serial is taken into the list; a batch needs its quantity assigned. */
export type Outcome =
  | { take: TrackingEntry[] }
  | { assign: TrackingEntry[] }
  | { refuse: 'msg_serial_number_exists' | 'msg_warn_fulfill_qty' | 'serial_number_not_exists' | 'batch_not_exists' };

export type Scanning = Omit<NumberScanParams, 'onBarcodeRead'>;

/**
 * A form that sets neither flag is an audit; the transfer flag wins if both are set.
 */
export function kindOf({ isStockAdjustment, isStockTransfer }: Scanning): StockKind {
  if (isStockTransfer) return 'STOCK_TRANSFER';
  return isStockAdjustment ? 'STOCK_ADJUSTMENT' : 'INVENTORY_AUDIT';
}

/** What a scanned number does to the list. */
export function readNumber(text: string, list: TrackingEntry[], { known, held }: Recorded, scanning: Scanning): Outcome {
  const { type, productData: line, selectedWarehouse } = scanning;
  const isAudit = kindOf(scanning) === 'INVENTORY_AUDIT';
  // Ignores spaces at the ends but not upper and lower case.
  const among = (entries: TrackingEntry[]) => entries.find(({ serialBatchNumber }) => serialBatchNumber.trim() === text.trim());

  if (!isSerialTracking(line)) {
    const ownBatches = known.filter(({ warehouseCode }) => warehouseCode === selectedWarehouse.code);
    // A count may find a batch that lies in another warehouse only.
    const found = among(ownBatches) ?? (isAudit ? among(known) : undefined);
    // Incoming batches may be unknown and are then made up as new in the selected warehouse.
    // Outgoing ones must be among those held there.
    const batch = type === 'STOCK_IN' ? (found ?? asNew(buildSerialBatchItem('BATCH', text, selectedWarehouse.code))) : entriesNumbered(held, text)[0];
    if (!batch) return { refuse: 'batch_not_exists' };
    // A batch that is already listed returns the same list, so scanning it twice opens its
    // assignment again without a second row. A new one starts with quantity 0.
    return { assign: list.some(({ serialBatchNumber }) => serialBatchNumber === batch.serialBatchNumber) ? list : [...list, { ...batch, qtyToFulfil: 0 }] };
  }

  // Counts distinct numbers, so a doubled row does not fill the line. With a quantity of 0 even an
  // empty list is complete.
  const isComplete = new Set(list.map(({ serialBatchNumber }) => serialBatchNumber)).size >= line.availableQuantity;
  // An audit first collects the serials that should be there. Once these are complete, a further
  // one is surplus: with quantity 2 and A, B in the list, an unrecorded N is added as new, but a
  // recorded C is refused, whichever warehouse it lies in.
  if (type === 'STOCK_IN' || (isAudit && isComplete))
    return among(known) || among(list) ? { refuse: 'msg_serial_number_exists' } : { take: [...list, asNew(buildSerialDataItem(text, '', line.unitPrice))] };
  if (isComplete) return { refuse: 'msg_warn_fulfill_qty' };
  // Only the selected warehouse counts here: a serial known elsewhere is refused as not existing.
  const [serial] = entriesNumbered(held, text);
  if (!serial) return { refuse: 'serial_number_not_exists' };
  return {
    take: list.some(({ serialBatchNumber }) => serialBatchNumber.trim() === serial.serialBatchNumber.trim())
      ? list
      : [...list, { ...serial, qtyToFulfil: 1, committingValue: 1 }],
  };
}

/**
 * Marks an entry that the server doesn't have yet.
 */
const asNew = (entry: TrackingEntry) => ({ ...entry, isNew: true });
