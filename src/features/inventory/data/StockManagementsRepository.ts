/*
 * Serves the lists of adjustments, transfers and audits from two sources. Each method first asks
 * for the kept page, meant for `onCached`, and then returns the service's answer.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { StockManagementApiClient, stockListKey } from './StockManagementApiClient';
import type { AuditRow, StockAdjustment, StockTransfer } from './stockRecords';

/** What the three lists ask. */
export class StockManagementsRepository extends BaseRepository {
  private readonly apiClient = new StockManagementApiClient();

  /**
   * The cache read isn't awaited, so it doesn't hold up the request. The key must be the one the
   * client derives from the same arguments; with a later page or a date range it is undefined.
   */
  getStockAdjustmentsList(limit: number, page: number, query: string, onCached?: (page: Page<StockAdjustment>) => void) {
    this.loadCache(stockListKey('getStockAdjustments', page, query), onCached);
    return this.apiClient.getStockAdjustmentsList(limit, page, query);
  }

  getStockTransfersList(limit: number, page: number, query: string, onCached?: (page: Page<StockTransfer>) => void) {
    this.loadCache(stockListKey('getStockTransfers', page, query), onCached);
    return this.apiClient.getStockTransfersList(limit, page, query);
  }

  getInventoryAuditList(limit: number, page: number, query: string, onCached?: (page: Page<AuditRow>) => void) {
    this.loadCache(stockListKey('getInventoryAudits', page, query), onCached);
    return this.apiClient.getInventoryAuditList(limit, page, query);
  }
}
