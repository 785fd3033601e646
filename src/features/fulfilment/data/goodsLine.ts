import type { GoodsRecordLine, WarehouseShare } from '@/features/documents/data/GoodsSide';
import type { TrackingEntry } from '@/features/product/data/tracking';

/** A line of the fulfilment or goods receipt that is being entered. */
export interface GoodsLine extends GoodsRecordLine {
  documentItemCode: string;
  productCode: string;
  /** What is still to be moved. */
  pendingQuantity: number;
  quantityRequired: number;
  uomQuantityRequired?: number;
  advancedTracking?: string | null;
  advancedTrackingMetaData: TrackingEntry[];
  isQuickCommit: boolean;
  warehouseInventoryData?: WarehouseShare[];
  unitPrice?: number;
  availableQuantity?: number;
  /** What all warehouses hold. */
  availableProductQuantity?: number;
  linkedPIItemCode?: string;
}
