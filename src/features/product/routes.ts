import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Product } from './data/Product';
import type { HsnSacBody, HsnSacCode, NatureOfPayment } from './data/productCodes';
import type { HSNSACType, ViewType } from './data/productEnums';
import type { SequenceFormat } from './data/sequenceFormats';
import type { AdvancedTrackingType } from './data/tracking';
import type { StoragePlace, Warehouse } from './data/Warehouse';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ProductStack: undefined;
    ProductDashboardPage: undefined;
    ProductReportScreen: undefined;
    ProductDetailScreen: {
      viewType: typeof ViewType.CREATE | typeof ViewType.VIEW;
      /** The one to view, as a detailed read answers it. */
      product?: Product;
      /** Called after a save, a deletion or a de-listing, just before the form closes. */
      callback?(): void;
      /** Gets the saved product, before `callback` is called. */
      onAddProduct?(product: Product): void;
      /** The kind of document that the product is made for, which narrows its types. */
      document?: string;
      addProductFromBom?: boolean;
      /** What a new product starts with. */
      productName?: string;
      barcode?: string;
      salePriceVal?: number | string;
      purchasePriceVal?: number | string;
      hsnSACValue?: string;
      /** Tells which of the organisation's rates the vendor of a scanned line charges, and the price without it. */
      findCharge?(rates: number[]): { rate: number; price: number } | undefined;
    };
    AddAdvancedTrackingScreen: {
      product: Product;
      advancedTracking: AdvancedTrackingType;
      isViewMode?: boolean;
      /** Called once, when the screen finishes, with the product as it is stored by then. */
      callBack(product: Product): void;
    };
    WarehouseRRBOptionSelectorComponent: {
      warehouse: Pick<Warehouse, 'warehouseRowInfos' | 'warehouseRackInfos' | 'warehouseBinInfos'>;
      selectedRRBData?: { row?: StoragePlace; rack?: StoragePlace; bin?: StoragePlace };
      callbackRefresh(row?: StoragePlace, rack?: StoragePlace, bin?: StoragePlace): void;
    };
    CustomNumberFormatScreen: {
      module: string;
      /** A stored format: it is only shown, and saving makes it the default. */
      editItem?: SequenceFormat;
      updateNumberFormat(): void;
    };
    HsnSacCodesListScreen: { filterType: HSNSACType; callback?(code: HsnSacCode): void };
    AddEditHsnSacCodesScreen: { selectedFilterType: HSNSACType; initialData?: HsnSacCode; callbackRefresh(saved: HsnSacBody): void };
    /** Going back answers the empty text. */
    UQCCodeListSelection: { callback(code: string): void };
    NatureOfPaymentsScreen: { nop?: string | null; nopCallback(chosen: NatureOfPayment): void };
  }
}

/** The form and all that it opens. Many features open it, so these belong to the signed-in app and to no stack of their own. */
export const productFormScreens = screens({
  ProductDetailScreen: () => import('./productDetail/ProductDetailScreen'),
  CustomNumberFormatScreen: () => import('./numbering/CustomNumberFormatScreen'),
  AddAdvancedTrackingScreen: () => import('./stock/AddAdvancedTrackingScreen'),
  WarehouseRRBOptionSelectorComponent: () => import('./stock/WarehouseRRBOptionSelectorComponent'),
  HsnSacCodesListScreen: () => import('./codes/HsnSacCodesListScreen'),
  AddEditHsnSacCodesScreen: () => import('./codes/AddEditHsnSacCodesScreen'),
  UQCCodeListSelection: () => import('./codes/UQCCodeListSelection'),
  NatureOfPaymentsScreen: () => import('./codes/NatureOfPaymentsScreen'),
});

const stackScreens = screens({
  ProductDashboardPage: () => import('./productList/ProductDashboardPage'),
  ProductReportScreen: () => import('./salesReport/ProductReportScreen'),
});

export const productScreens = { ProductStack: nestedStack(stackScreens, 'ProductDashboardPage') };
