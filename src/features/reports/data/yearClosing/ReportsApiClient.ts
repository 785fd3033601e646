/*
 * Makes the requests for closing financial years and for the log of such closings. Search text and
 * page travel in the query, an `id` in the path and everything else in the body. `logKey` settles
 * which answer of the log is cached, and `FinancialYearLogRepository` uses it to find that copy
 * again.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppConstants } from '@/core/constants/AppConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import type { ClosingJeRow, ClosingRange, ClosingSettings, FyClosingLog, ListedClosing } from './closings';

/** Only the first page of the whole log is kept. */
export const logKey = (search: string, page: number) => (search || page ? undefined : CacheConstants.FinanceYearClosing.Logs);

export class ReportsApiClient extends BaseApiClient {
  getPath() {
    return 'reports';
  }

  getFinancialLogs(search: string, page: number) {
    const query = buildQueryParam([
      { key: 'limit', value: String(AppConstants.Api.Default_Limit) },
      { key: 'page', value: String(page) },
      { key: 'search', value: typed(search) },
    ]);
    // Page 0 without search text has a cache key. Page 1, or page 0 with a search, gets undefined.
    return this.get<Page<ListedClosing>>(`/fyclosinglog${query}`, { needs: 'content', cacheAs: logKey(search, page) });
  }

  getClosingSettings() {
    return this.get<ClosingSettings>('/closingsettings');
  }

  updateclosingsettings(settings: ClosingSettings) {
    return this.put('/updateclosingsettings', settings, { mayBeEmpty: true });
  }

  getJEData(range: ClosingRange) {
    return this.post<ClosingJeRow[]>('/jedata', range, { list: true, looksUp: true });
  }

  createClosingLog(log: FyClosingLog) {
    return this.post('/fyclosinglog', log, { mayBeEmpty: true });
  }

  deleteClosingLog(id: number) {
    return this.remove(`/fyclosinglog/${id}`);
  }
}
