import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';
import type { Page } from '@/core/lists/PagedList';
import { AccountApiClient } from './AccountApiClient';
import type { Account, AccountGroup, AccountsByGroups, AddOpeningBalanceRequest, UpdateOrCreateAccountRequest } from './accounts';

const keys = CacheConstants.COAApiClient;

/** What the chart itself asks: all active accounts at once. */
export const wholeChart = { query: 'status=ACTIVE', limit: 1000 };

/** The chart of accounts. */
export class COAApiClient extends AccountApiClient {
  getCOA(query: string, page: number, limit: number) {
    return this.get<Page<Account>>(`?limit=${limit}&page=${page}&query=${written(query)}`, { cacheAs: chartKey(query, page, limit) });
  }

  getAccountDetails(query: string) {
    return this.get<Page<Account>>(`?limit=1&page=&query=${written(query)}`);
  }

  getAccountByID(id: number) {
    return this.getAccount(id);
  }

  createAccount(account: object) {
    return this.saveAccount(account);
  }

  update(account: UpdateOrCreateAccountRequest) {
    return this.updateAccount(account.id, account);
  }

  deleteCOA(id: number) {
    return this.deleteAccount(id);
  }

  addOpeningBalance(entries: AddOpeningBalanceRequest[]) {
    return this.patch('/add-opening-balance', entries, { mayBeEmpty: true });
  }

  getAccountGroupList() {
    return this.get<Page<AccountGroup>>('group?limit=1000', { cacheAs: keys.getAccountGroupList });
  }

  getAccountsByAccountGroupNames(groups: AccountsByGroups) {
    return this.getAccountsOfGroups(groups, accountsOfGroupsKey(groups.data));
  }

  getAccountsList() {
    return this.get<Page<Account>>('?limit=1000&page=0&query=status=ACTIVE', { cacheAs: keys.getAccountsList });
  }
}

/** A query may be a typed text: it keeps "=" and ",", but must not end or cut the address. */
const written = (query: string) => encodeURI(query).replace(/[&#+]/g, encodeURIComponent);

/** The size of the page counts too, so that the few hits of a search never pass for a whole list. */
export const chartKey = (query: string, page: number, limit: number) =>
  cacheKey(keys.getCOA, { page, asked: `${limit} ${query}` }, { plain: { asked: `${wholeChart.limit} ${wholeChart.query}` } });

export const accountsOfGroupsKey = (groups: string[]) => keys.getAccountNames + groups.join(',');
