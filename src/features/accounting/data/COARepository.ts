import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import type { Account, AccountsByGroups } from './accounts';
import { accountsOfGroupsKey, COAApiClient } from './COAApiClient';

interface AccountSearch {
  query: string;
  page?: number;
  limit?: number;
  cacheCallback?(page: Page<Account>): void;
}

export class COARepository extends BaseRepository {
  private readonly coaApiClient = new COAApiClient();

  getCOA(query: string, page: number, limit: number, showCached?: (page: Page<Account>) => void) {
    if (page === 0) this.loadCache(CacheConstants.COAApiClient.getCOA, showCached);
    return this.coaApiClient.getCOA(query, page, limit);
  }

  search({ query, page = 0, limit = 10, cacheCallback }: AccountSearch) {
    return this.getCOA(query, page, limit, cacheCallback);
  }

  searchByData({ cacheCallback, ...groups }: AccountsByGroups & { cacheCallback?(accounts: Account[]): void }) {
    this.loadCache(accountsOfGroupsKey(groups.data), cacheCallback);
    return this.coaApiClient.getAccountsByAccountGroupNames(groups);
  }
}
