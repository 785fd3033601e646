import type { TrackingEntry } from '@/features/product/data/tracking';
import type { ProductBrief } from './stockRecords';
import type { Direction } from './stockTypes';

/** A product whose stock is kept, with the value of one unit. */
export interface PricedProduct extends ProductBrief {
  unitPrice: number;
}

/** A product of one warehouse, as a line's field offers it. Its `id` is its `pid`. */
export interface WarehouseProduct extends Omit<PricedProduct, 'id'> {
  id: string;
  title: string;
  availableQuantity: number;
}

/** One line of an adjustment, a transfer or an audit. It is replaced, never changed. */
export interface StockProductEntry {
  key: number;
  pid?: string;
  name: string;
  /** What the warehouse holds according to the system. */
  availableQuantity: number;
  /** As typed; empty until it is entered. */
  physicalCount: string;
  stockType: Direction;
  /** The value of an audit line's reason. */
  reason: string;
  notes: string;
  unitPrice: number;
  /** As typed on stock in, where it counts in place of `unitPrice`. */
  perUnitValue: string;
  /** What the app has put into that field. It leaves with its product. */
  givenPrice?: string;
  advancedTracking: string;
  serialNumbers: TrackingEntry[];
  batchDetails: TrackingEntry[];
  /** The serials that the warehouse holds. */
  actualSerialBatchData: TrackingEntry[];
}

/** What the scanner hands back to a line: what was scanned or assigned, and what the warehouse holds. */
export interface ScannedEntries {
  scannedData: TrackingEntry[];
  actualData: TrackingEntry[];
}
