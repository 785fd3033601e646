import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type { PickPackShipStatus, ZelkPackItemStatus, ZelkPickItemStatus, ZelkShipItemStatus } from './pickPackShipStatuses';

// Records go back to the service whole, with the fields that the app doesn't know.

export interface DocumentRef {
  documentCode: string;
  /** A `ZelkDocumentType`. */
  documentType: string;
}

export type GetSalesOrderRequest = DocumentRef;

export const referenceTo = ({ documentCode, documentType }: DocumentRef): DocumentRef => ({ documentCode, documentType });

/** A sales document that waits for a pick list. Its dates are in ISO form. */
export interface PendingSalesDocument {
  code: string;
  type: string;
  documentSequenceCode: string;
  documentDate?: string | null;
  contactName?: string | null;
  /** Whether the stock suffices for the whole document. */
  quantityAvailable?: boolean | null;
  shipByDate?: string | null;
}

export interface PPSWarehouse {
  id?: number;
  code: string;
  name: string;
}

/** A warehouse with what it holds and has reserved, by product code. */
export interface WarehouseProducts extends Omit<WarehouseStock, 'primary'> {
  /** 1 and true both mark the primary one. */
  primary?: boolean | number | null;
}

interface PPSPlace {
  warehouseCode?: string | null;
  warehouseName?: string | null;
  rowCode?: string | null;
  rowName?: string | null;
  rackCode?: string | null;
  rackName?: string | null;
  binCode?: string | null;
  binName?: string | null;
}

export interface PPSTrackingEntry extends PPSPlace {
  serialBatchNumber?: string | null;
  batchSize?: number | null;
  qtyToFulfil?: number | null;
}

/** Where a line is taken from. */
export interface WarehouseInventoryPPSEntry extends PPSPlace {
  /** The warehouse's. */
  id?: number;
  quantity?: number;
  advancedTrackingData?: PPSTrackingEntry[] | null;
}

/** A product line. */
export interface PPSDocumentItem {
  /** What the cartons know it by; an unsaved pick list has none. */
  id?: number;
  productCode: string;
  /** The product's number, as users know it. */
  productDocumentSequenceCode?: string | null;
  itemName: string;
  documentCode: string;
  barcode?: string | null;
  quantity: number;
  pickedQuantity: number;
  /** What the warehouse held, less what was reserved, when the pick list was generated. */
  availableQuantity: number;
  packedQuantity?: number | null;
  status?: ZelkPickItemStatus | ZelkPackItemStatus;
  warehouse?: PPSWarehouse | null;
  insufficientQuantity?: boolean;
  picked?: boolean | null;
  warehouseInventoryPPSData?: WarehouseInventoryPPSEntry[] | null;
  /** The cartons that hold some of it, by "PACKED_IN_" and their `cartonId`. */
  packInfo?: Record<string, { label: string; quantity: number }> | null;
  /** How much of it lies in that carton. */
  [packedIn: `PACKED_IN_${string}`]: number;
}

export const productNumber = ({ productDocumentSequenceCode, productCode }: PPSDocumentItem) => productDocumentSequenceCode || productCode;

/** What a carton holds of one line. */
export interface PackedItemQuantity {
  shipmentDocumentItemId?: number;
  packedQuantity: number;
  warehouseInventoryPPSData?: WarehouseInventoryPPSEntry[] | null;
}

/** The sizes are the texts that were typed. */
export interface Box {
  type?: string | null;
  length?: string | null;
  width?: string | null;
  height?: string | null;
}

/** A carton. */
export interface ShipmentPackage extends Partial<DocumentRef> {
  /** Given by the service at the first save. */
  id?: number;
  cartonId?: string;
  label: string;
  /** The `label` again; the ship screen sends it. */
  name?: string;
  status?: ZelkPackItemStatus | ZelkShipItemStatus;
  packed?: boolean;
  packedQuantity?: number | null;
  capacity?: number;
  packedItemQuantities?: PackedItemQuantity[] | null;
  isCarrierDisabled?: boolean;
  deliveryType?: string | null;
  carrier?: string | null;
  trackingNumber?: string | null;
  box?: Box | null;
  boxWeight?: string | null;
  containsFragileObject?: boolean | null;
  shipped?: boolean | null;
}

/** A document in a pick list, or a row of the pack or ship list. Its dates are "DD-MM-YYYY". */
export interface PPSDocument extends DocumentRef {
  id?: number;
  documentSequenceCode?: string | null;
  status?: PickPackShipStatus;
  documentDate?: string | null;
  shipByDate?: string | null;
  ppsDocumentItems?: PPSDocumentItem[] | null;
  /** There once packing has begun. */
  shipmentPackages?: ShipmentPackage[] | null;
}

/** What the service prepares from a sales document. */
export interface UnsavedPickList {
  sequenceNumber?: string | null;
  warehouse?: PPSWarehouse | null;
  /** Follows its documents. */
  status?: ZelkPickItemStatus;
  /** What lists show; the service keeps it up to date. */
  picklistStatus?: ZelkPickItemStatus;
  barcodeScanner?: boolean;
  ppsDocuments?: PPSDocument[] | null;
}

export interface PickList extends UnsavedPickList {
  id: number;
  code: string;
  createdDate?: string | null;
}

/** A document with its cartons, as it is saved. */
export interface PackRecord {
  ppsDocuments: PPSDocument[];
}

/** How a document's cartons leave, with the choices that there are. */
export interface ShipDetails extends DocumentRef {
  warehouseName?: string | null;
  shipmentPackages?: ShipmentPackage[] | null;
  deliveryTypes?: string[] | null;
  carrierTypes?: string[] | null;
  boxTypes?: string[] | null;
}
