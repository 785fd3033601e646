import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { LineUnit } from '@/features/documents/data/DocumentLine';
import type { WarehouseShare } from '@/features/documents/data/GoodsSide';
import type { FRGRequest } from '@/features/documentViewer/data/ViewDataProvider';
import type { TrackingEntry } from '@/features/product/data/tracking';
import type { GoodsLine } from './data/goodsLine';
import type { PickList, PPSDocumentItem, WarehouseProducts } from './data/PickPackShip';
import type { PickedTotal } from './data/picking';

export interface GoodsFormParams {
  /** False for a goods receipt. */
  isTypeFulfill: boolean;
  isDropShipFulfillment?: boolean;
  /** The ship-to address, in one line. */
  shippingAddresses?: string;
  receivedFRGRequest: FRGRequest;
  /** Told of a save. */
  callbackPayment?(): void;
}

export interface WarehouseSplitParams {
  data: GoodsLine;
  warehousesData: WarehouseProducts[];
  isTypeFulfill?: boolean;
  /** The line's `warehouseInventoryData` is a split that was saved here before. */
  multipleWarehouses?: boolean;
  onSave(shares: WarehouseShare[]): void;
}

/** What the screens for serials and batches read of a line, be it a document's or that of a stock movement. Quantities are in the base unit. */
export interface LineToTrack {
  productCode: string;
  productName?: string;
  advancedTrackingType?: string | null;
  advancedTracking?: string | null;
  /** Without it any number of serials can be entered. */
  quantityRequired?: number;
  /** What the entries are to make up: the first of the two that is present. */
  fulfilledQuantity?: number;
  receiptQuantity?: number;
  availableQuantity?: number;
  availableProductQuantity?: number;
  unitPrice?: number;
  isQuickCommit?: boolean;
  advancedTrackingMetaData?: TrackingEntry[] | null;
  /** The unit in which the document counts. */
  documentUOMSchemaDefinition?: LineUnit | null;
}

export interface TrackingParams {
  fulfillment: LineToTrack;
  /** The line takes stock out. */
  isTypeFulfill?: boolean;
  /** The line brings stock in. */
  isBuyModule?: boolean;
  isFromInventoryAudit?: boolean;
  isStockTransfer?: boolean;
  /** The rows are the serials that were found in a count. */
  isCount?: boolean;
  selectedWarehouse?: { code: string; name?: string };
  /** Those that the rows may come from. */
  warehousesData?: { code: string; name: string }[];
  callBack(rows: TrackingEntry[], isQuickCommit: boolean): void;
  /** For an opener that has a scanner of its own: gets the rows when the user asks to scan. */
  callBackScanner?(rows: TrackingEntry[]): void;
}

export interface GoodsScannerParams {
  data: LineToTrack;
  selectedWarehouse?: { code: string; name?: string };
  /** Those that new serials may go to. */
  warehousesData?: { code: string; name: string }[];
  isBuyModule?: boolean;
  /** Gets no list when the user gives up on a batch. */
  onBarcodeRead?(entries?: TrackingEntry[]): void;
}

export interface PackedDocumentParams {
  documentType: string;
  /** The document's code. */
  documentId: string;
  refreshPreviousScreen?(): void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    FRGStack: GoodsFormParams;
    FRGEntryForm: GoodsFormParams;
    WarehouseSelectionScreen: { selectedWarehouse: { id: number }; warehouseSelectionCallback(warehouse: WarehouseProducts): void };
    WarehouseArrangementScreen: WarehouseSplitParams;

    FulfillAdvancedTrackingScreen: TrackingParams;
    ReceiveGoodsBarcodeScannerScreen: GoodsScannerParams;

    GeneratePickList: { pickPendingItemReceived: { code: string; type: string; documentSequenceCode?: string }; refreshPendingPickListCallback?(): void };
    PickDetailScreen: { zelkPickDetails: PickList; refreshData?(): void };
    PickItemScreen: {
      listData?: PPSDocumentItem[];
      itemData?: PPSDocumentItem;
      isManual: boolean;
      isItemDataAvailable: boolean;
      returnData(entries: PickedTotal[]): void;
    };

    PickPackShipStack: undefined;
    PickPackShipDashboard: { title?: string } | undefined;
    PackListScreen: undefined;
    ShipListScreen: undefined;

    PackItemScreen: PackedDocumentParams;
    ShipItemScreen: PackedDocumentParams & { isPrintShippingLabel?(wanted: boolean): void };
  }
}

/** Serials and batches. These stand in `FRGStack` and in the signed-in app, for the stock's screens. */
export const trackingScreens = screens({
  FulfillAdvancedTrackingScreen: () => import('./tracking/FulfillAdvancedTrackingScreen'),
  ReceiveGoodsBarcodeScannerScreen: () => import('./tracking/ReceiveGoodsBarcodeScannerScreen'),
});

/** The pick list of one document. These stand in `PickPackShipStack`. */
export const pickingScreens = screens({
  GeneratePickList: () => import('./pickList/GeneratePickList'),
  PickDetailScreen: () => import('./pickList/PickDetailScreen'),
  PickItemScreen: () => import('./pickList/PickItemScreen'),
});

/** `PickPackShipStack` and the two lists that the signed-in app holds. */
const dashboardScreens = {
  PickPackShipStack: nestedStack(
    { ...screens({ PickPackShipDashboard: () => import('./dashboard/PickPackShipDashboard') }), ...pickingScreens },
    'PickPackShipDashboard',
    { title: 'PickPackShip' },
  ),
  ...screens({ PackListScreen: () => import('./goodsList/PackListScreen'), ShipListScreen: () => import('./goodsList/ShipListScreen') }),
};

/** Cartons and their shipping. */
export const packingScreens = screens({
  PackItemScreen: () => import('./packing/PackItemScreen'),
  ShipItemScreen: () => import('./shipping/ShipItemScreen'),
});

export const goodsFormScreens = {
  ...screens({
    FRGEntryForm: () => import('./movementForm/FulfillmentAndReceiveGoodsEntryForm'),
    WarehouseArrangementScreen: () => import('./warehouseSplit/WarehouseArrangementScreen'),
    WarehouseSelectionScreen: () => import('./warehouseSelection/WarehouseSelectionScreen'),
  }),
  ...trackingScreens,
};

const movementScreens = { FRGStack: nestedStack(goodsFormScreens, 'FRGEntryForm') };

export const fulfilmentScreens = { ...movementScreens, ...trackingScreens, ...dashboardScreens, ...packingScreens };
