/*
 * Offers a cached copy through a callback and returns the request for the current answer, so a
 * caller may be given data twice. The cache is turned to first, so that the copy need not wait for
 * the network.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { AccountApiClient, type AccountName } from '@/features/accounting/data/AccountApiClient';
import type { ListedClosing } from './closings';
import { logKey, ReportsApiClient } from './ReportsApiClient';

/** The two answers that have a cached copy. All else is asked of `reportsApiClient` as it is. */
export class FinancialYearLogRepository extends BaseRepository {
  readonly reportsApiClient = new ReportsApiClient();
  private readonly accountApiClient = new AccountApiClient();

  getFinancialLogs(search: string, page: number, showCached: (page: Page<ListedClosing>) => void) {
    // The key has to be the one that `ReportsApiClient` passes as `cacheAs`, which is why both
    // call `logKey`.
    this.loadCache(logKey(search, page), showCached);
    return this.reportsApiClient.getFinancialLogs(search, page);
  }

  getEquityOptions(showCached: (accounts: AccountName[]) => void) {
    this.loadCache(CacheConstants.FinanceYearClosing.EquityOption, showCached);
    return this.accountApiClient.getEquityOptions();
  }
}
