/*
 * Stands between the account screens and `COAApiClient`. The list reads start `loadCache` with a
 * key and a callback, then return the request's own result, so a caller can be served twice: by
 * the callback and by the promise. `search` is `getCOA` with defaults, and the single-account
 * calls are forwarded to the client as they are. `createAccount` is the one method with a memory:
 * it keeps its progress in `begun`, so an attempt that is repeated has to go through the same
 * repository instance.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { type Failure, failed, type Result } from '@/core/network/result';
import type { Account, AccountGroup, AccountsByGroups, UpdateOrCreateAccountRequest } from './accounts';
import { accountsOfGroupsKey, COAApiClient, chartKey } from './COAApiClient';
import { type Created, followedBy } from './unfinished';

interface AccountSearch {
  query: string;
  page?: number;
  limit?: number;
  cacheCallback?(page: Page<Account>): void;
}

export class COARepository extends BaseRepository {
  /**
   * Has to stay above the forwarded fields: initialisers run from top to bottom, and those below
   * read `this.coaApiClient` at once.
   */
  private readonly coaApiClient = new COAApiClient();
  /** The account that the server has taken while its making is not through, and what it was sent as. */
  private begun?: { id: number; sent: string };

  readonly getAccountDetails = forwarded(this.coaApiClient, 'getAccountDetails');
  readonly deleteCOA = forwarded(this.coaApiClient, 'deleteCOA');
  readonly update = forwarded(this.coaApiClient, 'update');
  readonly addOpeningBalance = forwarded(this.coaApiClient, 'addOpeningBalance');

  /** Pickers make no accounts through their repository. */
  async create(): Promise<Failure> {
    // Fails at once with the error of a missing connection; no request is sent.
    return failed(getFallbackErrorMessageByCode(NETWORK_NOT_AVAILABLE));
  }

  getCOA(query: string, page: number, limit: number, showCached?: (page: Page<Account>) => void) {
    this.loadCache(chartKey(query, page, limit), showCached);
    return this.coaApiClient.getCOA(query, page, limit);
  }

  getAccountGroupList(showCached?: (page: Page<AccountGroup>) => void) {
    this.loadCache(CacheConstants.COAApiClient.getAccountGroupList, showCached);
    return this.coaApiClient.getAccountGroupList();
  }

  async getAccountsList(showCached?: (page: Page<Account>) => void) {
    this.loadCache(CacheConstants.COAApiClient.getAccountsList, showCached);
    // Only the success of this request counts here. If it fails, its failure is the answer and the
    // accounts aren't asked for.
    const groups = await this.coaApiClient.getAccountGroupList();
    return groups.success ? this.coaApiClient.getAccountsList() : groups;
  }

  /**
   * Pages count from 0, so a search with nothing but a query asks for the first 10 accounts.
   */
  search({ query, page = 0, limit = 10, cacheCallback }: AccountSearch) {
    return this.getCOA(query, page, limit, cacheCallback);
  }

  /**
   * The callback is taken out first, so that `groups` holds nothing but what belongs to the
   * request.
   */
  searchByData({ cacheCallback, ...groups }: AccountsByGroups & { cacheCallback?(accounts: Account[]): void }) {
    this.loadCache(accountsOfGroupsKey(groups.data), cacheCallback);
    return this.coaApiClient.getAccountsByAccountGroupNames(groups);
  }

  /**
   * Makes the account, reads its code and books its opening balance. Called again after a failure, it goes on with the
   * account that is there already, and saves what has changed since.
   */
  async createAccount(account: UpdateOrCreateAccountRequest): Promise<Created<Account>> {
    // A text rather than the object itself, so that a form that goes on changing the same request
    // can still be compared with what was sent.
    const sent = JSON.stringify(account);
    if (!this.begun) {
      const created = await this.coaApiClient.createAccount(account);
      if (!created.success) return created;
      // Set before anything else can fail. If the read below fails, the next call finds id 7, say,
      // skips the create and makes no second account.
      this.begun = { id: created.data.id, sent };
    }
    const { id } = this.begun;
    const read = await this.coaApiClient.getAccountByID(id);
    if (!read.success) return read;
    const { code } = read.data;
    // True only on a repeated call with other values, such as a name corrected after the failure.
    // If this update fails, `begun` keeps the old text, so the next call sends the update again.
    if (this.begun.sent !== sent) {
      const updated = await this.update({ ...account, id, code });
      if (!updated.success) return updated;
    }
    // From here on the account counts as made, and the next call creates another one. A failed
    // opening balance doesn't bring `begun` back; it travels in `unfinished` with its own retry.
    this.begun = undefined;

    const { openingBalance, openingBalanceCdType, exchangerate } = account;
    const made: Result<Account> = { ...read, data: { ...read.data, openingBalance, openingBalanceCdType } };
    return followedBy(made, () => this.addOpeningBalance([{ accountCode: code, openingBalance, cdType: openingBalanceCdType, exchangerate }]));
  }
}
