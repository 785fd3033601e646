/*
 * Makes the stock service's calls: three paged lists, the lookups for the forms, and the writes.
 * The lists share `getPage`, which builds the address and passes on the key under which a page is
 * kept. That key comes from `stockListKey`, which the lists' repository also uses to find the kept
 * page, so both sides must derive it from the same page and query.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import { settings } from '@/core/settings';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type {
  AuditDetails,
  AuditRow,
  InventoryAuditRequest,
  ProductBrief,
  StockAdjustment,
  StockAdjustmentRequest,
  StockAdjustmentUpdate,
  StockTransfer,
  StockTransferRequest,
  StockTransferUpdate,
  Valuation,
} from './stockRecords';

/**
 * Shared by the writes, whose reply may have no body. Its content is typed `unknown`, so callers
 * can build only on success or failure.
 */
const unread = { mayBeEmpty: true };

/** Only the first page without a date range is kept: offline, a few days would pass for the whole list. */
export const stockListKey = (list: keyof typeof CacheConstants.StockManagementApiClient, page: number, query: string) =>
  page === 0 && !query ? CacheConstants.StockManagementApiClient[list] : undefined;

/** The stock service. A list's `query` is empty, or "&fromDate=DD-MM-YYYY&toDate=DD-MM-YYYY". */
export class StockManagementApiClient extends BaseApiClient {
  getBaseUrl() {
    return settings.STOCK_URL;
  }

  getPath() {
    return 'stock/';
  }

  /**
   * Page 0 with an empty query gets a cache key; page 1, or page 0 with dates, gets undefined.
   */
  getStockAdjustmentsList(limit: number, page: number, query = '') {
    return this.getPage<StockAdjustment>('stockAdjustments', limit, page, query, stockListKey('getStockAdjustments', page, query));
  }

  getStockTransfersList(limit: number, page: number, query = '') {
    return this.getPage<StockTransfer>('stockTransfers', limit, page, query, stockListKey('getStockTransfers', page, query));
  }

  getInventoryAuditList(limit: number, page: number, query = '') {
    return this.getPage<AuditRow>('stockAdjustmentsAudit', limit, page, query, stockListKey('getInventoryAudits', page, query));
  }

  /**
   * Called without a search, as the stock forms do, it sends the parameter with an empty text.
   */
  getProductBrief(search = '') {
    return this.get<ProductBrief[]>(`products/brief?search=${typed(search)}`, { list: true });
  }

  /**
   * The type names no reserved quantities, so `getFreeStock` fetches those from another client and
   * subtracts them.
   */
  getWarehouseList() {
    return this.get<{ warehouses: Pick<WarehouseStock, 'id' | 'code' | 'productAvailableQuantity'>[] }>('warehouse-products', { needs: 'warehouses' });
  }

  /** On a day written "DD-MM-YYYY". */
  getProductValuation(fromDate: string) {
    // The answer may be empty; `getProductList` then puts each product at 0.
    return this.get<Valuation[]>(`valuation?fromDate=${fromDate}`, { list: true, mayBeEmpty: true });
  }

  getAuditDetails(code: string) {
    return this.get<AuditDetails>(`stockAdjustmentsAudit/${typed(code)}`, { needs: 'warehouseCode' });
  }

  createStockAdjustment(body: StockAdjustmentRequest) {
    return this.post<unknown>('stockAdjustments', body, unread);
  }

  /**
   * Shares its path with the creation of an adjustment: the verb alone tells them apart, PUT here
   * and POST there. Transfers work the same way.
   */
  updateStockAdjustment(body: StockAdjustmentUpdate) {
    return this.put<unknown>('stockAdjustments', body, unread);
  }

  createStockTransfer(body: StockTransferRequest) {
    return this.post<unknown>('stockTransfers', body, unread);
  }

  updateStockTransfer(body: StockTransferUpdate) {
    return this.put<unknown>('stockTransfers', body, unread);
  }

  createInventoryAudit(body: InventoryAuditRequest) {
    return this.post<unknown>('stockAdjustmentsAudit', body, unread);
  }

  /**
   * For 'stockTransfers' the address is "stockTransfers/search/" followed by the built parameters.
   * Limit and page are turned into text first. `cacheAs` must be undefined for a page that may not
   * be kept.
   */
  private getPage<Row>(path: string, limit: number, page: number, query: string, cacheAs?: string) {
    const asked = buildQueryParam([
      { key: 'limit', value: String(limit) },
      { key: 'page', value: String(page) },
      { key: 'query', value: query },
    ]);
    return this.get<Page<Row>>(`${path}/search/${asked}`, { needs: 'content', cacheAs });
  }
}
