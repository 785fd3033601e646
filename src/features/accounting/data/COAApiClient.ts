import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Account, AccountsByGroups } from './accounts';

/** The chart of accounts. */
export class COAApiClient extends BaseApiClient {
  getPath() {
    return 'account';
  }

  getCOA(query: string, page: number, limit: number) {
    // The query may be a typed text: it keeps "=" and ",", but must not end or cut the address.
    const written = encodeURI(query).replace(/[&#+]/g, encodeURIComponent);
    const cacheAs = page === 0 ? CacheConstants.COAApiClient.getCOA : undefined;
    return this.get<Page<Account>>(`?limit=${limit}&page=${page}&query=${written}`, { cacheAs });
  }

  getAccountsByAccountGroupNames({ url = '/accountgroup/names', data }: AccountsByGroups) {
    return this.post<Account[]>(url, data, { always: true, cacheAs: accountsOfGroupsKey(data), list: true });
  }
}

export const accountsOfGroupsKey = (groups: string[]) => CacheConstants.COAApiClient.getAccountNames + groups.join(',');
