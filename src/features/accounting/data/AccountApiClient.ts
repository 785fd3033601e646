/*
 * Sends the requests for accounts under the path 'account' and gives each answer its type.
 * COAApiClient extends it and puts its own names and cache keys on top of these methods. The
 * options passed with a request tell the base class how to treat the answer, for instance as a
 * list, as a body that may be empty, or under which key to cache it. Saving the default accounts
 * goes a step further: it looks up their names and then writes them to the cache.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import { type DefaultAccountSettings, getDefaultAccountCodes, saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import { rememberSession } from '@/core/session/rememberSession';
import type { Account, AccountGroup, AccountsByGroups } from './accounts';

export interface AccountName {
  code: string;
  name: string;
}

/** What a record would draw on the budgets. */
export interface BudgetCheck {
  /** DD-MM-YYYY */
  documentDate: string;
  /** Journal entries only. */
  jeCode?: string | null;
  data: { accountCode?: string; amount: number }[];
  /** The values of the record's drop-down fields, by their codes. */
  customField?: Record<string, unknown>;
}

export interface BudgetAnswer {
  limitCrossed: boolean;
  data?: { message: string }[];
}

/** Looks accounts up for the other features. */
export class AccountApiClient extends BaseApiClient {
  getPath() {
    return 'account';
  }

  getAccountsDetailsByCodes(codes: string[]) {
    // The codes travel in the body, hence a POST for what is merely a lookup.
    return this.post<AccountName[]>('/sequencecodes', codes, { list: true, looksUp: true });
  }

  getAccountList(suffix: string) {
    return this.get<AccountName[]>(suffix, { list: true });
  }

  /**
   * The groups go in the body and the currency, if there is one, in the address: with 'USD' the
   * default address becomes '/accountgroup/names?currencyCode=USD'. The cache key is left to the
   * subclass that calls this.
   */
  protected getAccountsOfGroups({ url = '/accountgroup/names', data, currencyCode }: AccountsByGroups, cacheAs?: string) {
    const query = currencyCode ? `?currencyCode=${typed(currencyCode)}` : '';
    return this.post<Account[]>(url + query, data, { cacheAs, list: true, looksUp: true });
  }

  getAccountDetailsByName(name: string) {
    return this.get<Page<AccountName>>(`?query=name=${typed(name)}`);
  }

  getAccountsListForDocumentCode(value: string | number) {
    return this.get<Page<Account>>(buildQueryParam([{ key: 'query', value: String(value) }]));
  }

  getAccountGroup(name: string) {
    return this.get<Page<AccountGroup>>(`/group?query=name=${typed(name)}`);
  }

  getBankAccounts(status: string) {
    // Brings the first page alone, sorted by code from the highest down, so accounts beyond the
    // first 1000 are not in the answer.
    return this.get<Page<Account>>(`/bankaccounts?limit=1000&page=0&sort=code&sortDir=desc&query=status=${status}`);
  }

  /** What a year can be closed to. */
  getEquityOptions() {
    return this.get<Account[]>('/accountnature/Equity', { list: true, cacheAs: CacheConstants.FinanceYearClosing.EquityOption });
  }

  getAccount(id: number) {
    return this.get<Account>(`/${id}`, { needs: 'code' });
  }

  saveAccount(account: object) {
    return this.post<Account>('', account, { needs: 'id' });
  }

  updateAccount(id: number | null, account: object) {
    return this.put(`/${id}`, account, { mayBeEmpty: true });
  }

  deleteAccount(id: number) {
    return this.remove(`/${id}`);
  }

  updateAccountStatus(body: unknown, status: string) {
    // The status goes in the address, apart from the body, and an answer without a body is
    // accepted.
    return this.put(`/activate${buildQueryParam([{ key: 'status', value: status }])}`, body, { mayBeEmpty: true });
  }

  checkBudget(request: BudgetCheck) {
    return this.post<BudgetAnswer>('/budgeting/check-budget-limit-exceed', request, { looksUp: true });
  }

  /** Stores the accounts that new products start with, with their names. */
  async saveDefaultAccountDetails(settings: DefaultAccountSettings) {
    // Must be taken before the request, so that an answer arriving after a change of session is
    // not stored for the new one.
    const isSameSession = rememberSession();
    const answer = await this.getAccountsDetailsByCodes(getDefaultAccountCodes(settings));
    // The write is not awaited and its failure is swallowed, so the caller gets the answer whether
    // or not the cache could be written.
    if (answer.success && isSameSession()) void saveDefaultAccountsInCache(answer.data ?? [], settings).catch(() => {});
    return answer;
  }
}
