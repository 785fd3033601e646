import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { WarehouseStock, WarehouseTracking } from '@/features/product/data/Warehouse';
import type {
  AllocationResult,
  AllotmentData,
  AvailableWarehouse,
  JobCard,
  Material,
  Operation,
  Operator,
  ProductShortInfo,
  QuantityDetails,
  SubstituteMaterial,
  WorkOrder,
  WorkOrderItem,
  Workstation,
} from './data/records';

export interface JobCardEditParams {
  jobCard: JobCard;
  operatorList: Operator[];
  operationList: Operation[];
  workStationList: Workstation[];
  workOrderList: WorkOrder[];
  isFromBarcodeScanner: boolean;
  /** The editor has closed, and the card may have changed. */
  onBackPressed(): void;
}

export interface AllocationParams {
  productData?: ProductShortInfo;
  workOrderItem: Material;
  availableWarehouses?: AvailableWarehouse[];
  /** Without it: the material's plan less its substitutes, and its own quantity. */
  quantityDetails?: QuantityDetails;
  barcode?: string;
  onDone?(result: AllocationResult): void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    MRPStack: object | undefined;
    MRPLandingScreen: { title?: string } | undefined;
    WorkOrdersScreen: undefined;
    JobCardListScreen: undefined;
    JobCardScannerScreen: { type: 'customer_order_number' | 'job_card_number'; onBarcodeRead(code: string): void };
    JobCardEditScreen: JobCardEditParams;

    MaterialAllotmentScannerScreen: { data: WorkOrder; onSave(): void };
    MaterialAllotmentsScreen: {
      data: AllotmentData;
      /** Told of each change, so that the scanner shows it after the back key. */
      onChange?(data: AllotmentData): void;
      onSave(): void;
      onClose(): void;
    };
    WOAdvanceTrackingScreen: AllocationParams & { type?: string | null; advanceTrackingData?: WarehouseTracking[] };
    WOMultipleWarehouseMaterialScreen: AllocationParams;
    SubstituteMaterialScreen: {
      /** The item is one of the work order's, whose other lines may have taken the same products. */
      data: {
        workOrder: WorkOrder;
        item: WorkOrderItem;
        quantityDetails: QuantityDetails;
        productData?: ProductShortInfo;
        warehouseProducts: WarehouseStock[];
      };
      onDone(result: { allSubstitutes: SubstituteMaterial[]; productShortInfo: ProductShortInfo[] }): void;
      onClose?(): void;
    };
  }
}

/** The menu, the two lists and the job card. */
export const shopFloorScreens = screens({
  MRPLandingScreen: () => import('./menu/MRPLandingScreen'),
  WorkOrdersScreen: () => import('./workOrders/WorkOrdersScreen'),
  JobCardListScreen: () => import('./jobCards/JobCardListScreen'),
  JobCardScannerScreen: () => import('./jobCards/JobCardScannerScreen'),
  JobCardEditScreen: () => import('./jobCardEditor/JobCardEditScreen'),
});

/** Allotting the materials of a work order. */
export const allotmentScreens = screens({
  MaterialAllotmentScannerScreen: () => import('./allotmentScanner/MaterialAllotmentScannerScreen'),
  MaterialAllotmentsScreen: () => import('./allotment/MaterialAllotmentsScreen'),
  SubstituteMaterialScreen: () => import('./allotment/SubstituteMaterialScreen'),
  WOAdvanceTrackingScreen: () => import('./allocation/WOAdvanceTrackingScreen'),
  WOMultipleWarehouseMaterialScreen: () => import('./allocation/WOMultipleWarehouseMaterialScreen'),
});

export const mrpScreens = { MRPStack: nestedStack({ ...shopFloorScreens, ...allotmentScreens }, 'MRPLandingScreen') };
