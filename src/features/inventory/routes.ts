/*
 * Ties each inventory screen's name to its parameters and to the module that holds it. The
 * parameters are merged into the navigation's own route table, so the compiler checks them
 * wherever a screen is opened. The two maps at the end pair the same names with imports that run
 * only when called. A new screen therefore needs an entry in the table and one in a map.
 */
import { screens } from '@/core/navigation/routes';
import type { Warehouse } from '@/features/product/data/Warehouse';
import type { ScannedEntries, StockProductEntry, WarehouseProduct } from './data/StockProductEntry';
import type { ShipmentOrderType, TrackingDetailsDto } from './data/shipments';
import type { AuditRow, ProductBrief, ScannedProduct, StockAdjustment, StockTransfer } from './data/stockRecords';
import type { Direction, StockKind } from './data/stockTypes';

/**
 * Both are optional: a list passes `stock` to open a record, while the product scanner passes
 * `items` with the one product it found.
 */
export interface StockFormParams<Stored> {
  /** A stored record, as its list holds it. */
  stock?: Stored;
  /** What a new one starts with. */
  items?: ScannedProduct[];
  saveStockCallback?(): void;
}

/**
 * Its `type` tells it apart from a number scan, whose `type` is a direction. Code that handles
 * both has to test this field before it reads the others.
 */
export interface ProductSearchParams {
  type: 'PRODUCT_SEARCH';
  allProducts: WarehouseProduct[];
  /**
   * The product may be missing, so whoever passes this callback has to handle a call without one.
   */
  onBarcodeRead(product?: WarehouseProduct): void;
}

/** With neither of the two flags, the line is an audit's. */
export interface NumberScanParams {
  type: Direction;
  productData: StockProductEntry;
  selectedWarehouse: Warehouse;
  isStockTransfer?: boolean;
  isStockAdjustment?: boolean;
  onBarcodeRead(entries: ScannedEntries): void;
}

/** What a tablet's product scanner answers the web page that opened it: the product, or the barcode that no product has. */
export type ScanForWebPage = { type: 'STOCK_ADJUSTMENT' | 'STOCK_TRANSFER'; data: ScannedProduct } | { type: 'PRODUCT'; data: string };

/**
 * Adds to the interface that the navigation module declares instead of replacing it. A route that
 * includes undefined can be opened without parameters, so its screen must read them with care for
 * their absence.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    SaveStockAdjustment: StockFormParams<StockAdjustment> | undefined;
    SaveStockTransfer: StockFormParams<StockTransfer> | undefined;
    InventoryAudit: StockFormParams<AuditRow> | undefined;
    InventoryAuditScannerScreen: ProductSearchParams | NumberScanParams;

    StockManagementScreen: undefined;
    StockManagementList: { moduleName: StockKind };
    /**
     * Every field is optional but the object is not: the search screen reads its parameters
     * unchecked, so a caller passes at least an empty object.
     */
    SearchStockProductScreen: { query?: string; products?: ProductBrief[]; onSelect?(product: ProductBrief): void };
    GlobalBarcodeScannerScreen: { onBarcodeRead?(result: ScanForWebPage): void } | undefined;
    WarehouseListScreen: undefined;
    WarehouseCreateScreen: { onCreated(): void };
    WarehouseEditScreen: { warehouse: Warehouse; onUpdated(): void };
    ShipmentTrackingMainScreen: undefined;
    ShipmentOrderScreen: { shipmentType: ShipmentOrderType };
    ShipmentTrackingActionScreen: { shipmentType: ShipmentOrderType; shipmentNumber: string; callback?(entry: TrackingDetailsDto): void };
    /**
     * Accepts a single entry or a list of them, so the screen has to tell the two apart.
     */
    ShipmentTrackingEventScreen: { orderNumber: string; trackingData: TrackingDetailsDto | TrackingDetailsDto[] };
  }
}

/**
 * Each import sits inside a function, so naming a screen here does not yet load its code.
 */
export const stockFormScreens = screens({
  SaveStockAdjustment: () => import('./stockForm/SaveStockAdjustment'),
  SaveStockTransfer: () => import('./stockForm/SaveStockTransfer'),
  InventoryAudit: () => import('./stockForm/InventoryAudit'),
  InventoryAuditScannerScreen: () => import('./stockScanner/InventoryAuditScannerScreen'),
});

/** The hub and its lists, the product scanner, warehouses and shipments. */
export const warehouseScreens = screens({
  StockManagementScreen: () => import('./stockList/StockManagementScreen'),
  StockManagementList: () => import('./stockList/StockManagementList'),
  SearchStockProductScreen: () => import('./productSearch/SearchStockProductScreen'),
  GlobalBarcodeScannerScreen: () => import('./productScanner/GlobalBarcodeScannerScreen'),
  WarehouseListScreen: () => import('./warehouses/WarehouseListScreen'),
  WarehouseCreateScreen: () => import('./warehouses/WarehouseCreateScreen'),
  WarehouseEditScreen: () => import('./warehouses/WarehouseEditScreen'),
  ShipmentTrackingMainScreen: () => import('./shipments/ShipmentTrackingMainScreen'),
  ShipmentOrderScreen: () => import('./shipments/ShipmentOrderScreen'),
  ShipmentTrackingActionScreen: () => import('./shipments/ShipmentTrackingActionScreen'),
  ShipmentTrackingEventScreen: () => import('./shipments/ShipmentTrackingEventScreen'),
});
