/** What some products cost a contact by the price lists. */
export interface DocumentPricesRequest {
  contactCode?: string | null;
  currency?: string | null;
  /** "DD-MM-YYYY" */
  documentDate: string;
  exchangeRate?: number | null;
  priceListPricingItems: { productId?: string | null; quantity?: number | string | null; uomId?: number | null }[];
  type: 'BUY' | 'SELL';
}

export interface DocumentPrice {
  productId: string;
  quantity: number;
  price?: number | null;
  priceListShortInfos?: { price: number }[] | null;
}

export interface ProductShortInfo {
  pid: string;
  name: string;
  documentSequenceCode: string;
  type: string;
  advancedTracking?: string | null;
  inventoryPrice?: number | null;
  warehouseCode?: string | null;
}

/** Without product codes it asks for all products. */
export interface WarehouseStockQuestion {
  productCodes: string[];
  warehouseCodes: string[];
  search: string;
  page: number;
  limit: number;
}
