/*
 * Describes the stock data that is read from the service and the requests that go back to it.
 * Records that are read may lack fields or hold null, so a reader has to cope with gaps, while the
 * requests demand nearly every field and make the sender fill them first. Both sides share the
 * core of a line, StoredItem, which BookedItem tightens for adjustments and audits. These are
 * types only, so nothing checks an answer against them at run time.
 */
import type { Direction } from './stockTypes';

/** A product as the stock service names it. */
export interface ProductBrief {
  id?: number;
  pid: string;
  name: string;
  type: string;
  barcode?: string | null;
  advancedTracking?: string | null;
  documentSequenceCode: string;
}

export interface Valuation {
  productCode: string;
  unitPrice?: number | null;
}

/** What a product's barcode hands to a form. */
export interface ScannedProduct {
  productId?: string;
  name: string;
  perUnitValue?: number | null;
  purchasePrice?: number | string | null;
  inventory?: { warehouseCode?: string | null } | null;
}

// What is stored

export interface StoredItem {
  productVariantCode: string;
  productName: string;
  quantity: number;
  perUnitValue?: number | null;
}

export interface StockAdjustment {
  code: string;
  /** Begins with "YYYY-MM-DD", like a transfer's date. */
  adjustmentDate: string;
  adjustmentType: Direction;
  adjustmentReason?: string | null;
  totalValue?: number | null;
  warehouseCode: string;
  notes?: string | null;
  stockAdjustmentItems?: StoredItem[] | null;
}

export interface TransferEnds {
  srcWarehouseCode?: string | null;
  srcWarehouseName?: string | null;
  destWarehouseCode?: string | null;
  destWarehouseName?: string | null;
}

export interface StockTransfer extends TransferEnds {
  code: string;
  transferDate: string;
  notes?: string | null;
  /** The first item's ends stand in when the record has none. */
  stockTransferItems?: (StoredItem & { stockTransferWarehouseInventoryData?: TransferEnds | null })[] | null;
}

/**
 * The list's row spells its keys in snake case while the details use camel case, so neither can be
 * read through the other's type.
 */
export interface AuditRow {
  audit_code: string;
  adjustment_date: string;
}

export interface AuditDetails {
  warehouseCode: string;
  /**
   * The picked fields come from the line that an audit sends, so a change of their types there
   * reaches the stored line as well.
   */
  stockAdjustmentItems?: (StoredItem & Pick<AuditAdjustmentItem, 'actualSystemQty' | 'physicalQty' | 'adjustmentType' | 'adjustmentReason' | 'notes'>)[] | null;
}

// What is sent

export interface StockBatchEntry {
  batch: string;
  quantity: number;
  manufacturingDate?: string | null;
  expiryDate?: string | null;
}

/**
 * Turns the stored line's optional `perUnitValue` into a required number. Batches and serial
 * numbers are required too, so a line without tracking carries empty lists.
 */
interface BookedItem extends StoredItem {
  perUnitValue: number;
  uomUnitPrice: number;
  batchDetails: StockBatchEntry[];
  serialNumbers: string[];
}

export interface StockAdjustmentItem extends BookedItem {
  uomQuantity: number;
}

export interface StockAdjustmentRequest {
  warehouseCode: string;
  adjustmentDate: string;
  adjustmentType: Direction;
  adjustmentReason: string;
  notes: string;
  rowCode: string | null;
  rackCode: string | null;
  binCode: string | null;
  stockAdjustmentItems: StockAdjustmentItem[];
  totalValue: number;
}

/**
 * Carries neither lines, warehouse nor date: of a stored adjustment only the reason and the notes
 * can be changed this way.
 */
export interface StockAdjustmentUpdate {
  reason?: string;
  notes: string;
  code: string;
}

export interface TransferTrackingEntry {
  qtyToTransfer: number;
  sourceSerialBatchNumber: string;
  destSerialBatchNumber: string;
}

/**
 * The key pattern yields six fields, from `srcRowCode` to `destBinCode`. Each must be present, so
 * a place that was not chosen is written as null and not left out.
 */
export interface StockTransferWarehouseInventoryData extends Record<`${'src' | 'dest'}${'Row' | 'Rack' | 'Bin'}Code`, string | null> {
  srcWarehouseCode: string;
  destWarehouseCode: string;
  quantity: number;
  advancedTrackingData: TransferTrackingEntry[];
  advancedTrackingType: string;
}

export interface StockTransferItem extends StoredItem {
  stockTransferWarehouseInventoryData: StockTransferWarehouseInventoryData;
}

export interface StockTransferRequest {
  stockTransferItems: StockTransferItem[];
  srcWarehouseCode: string;
  destWarehouseCode: string;
  transferDate: string;
  notes: string;
}

export interface StockTransferUpdate {
  notes: string;
  code: string;
}

/** Its `quantity` is the difference between the count and the system's quantity. */
export interface AuditAdjustmentItem extends BookedItem {
  actualSystemQty: number;
  physicalQty: number;
  adjustmentType: Direction;
  adjustmentReason: string;
  notes?: string | null;
}

export interface InventoryAuditRequest {
  adjustmentDate: string;
  warehouseCode: string;
  stockAdjustmentItems: AuditAdjustmentItem[];
  /**
   * The same for the whole audit, whichever way its lines go; each line states its own direction
   * in its `adjustmentType`.
   */
  adjustmentType: 'STOCK_OUT';
  adjustmentReason: string;
  totalValue: number;
}
