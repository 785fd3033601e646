/*
 * Finds the signed-in employee and the pay slips, and forwards what printing a slip needs. Account
 * lookups return a Result, and a failed one is handed back as it is, so callers check success once
 * for the whole chain.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import type { PeopleId, PeopleUser } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { TemplateApiClient } from '@/features/documentViewer/data/TemplateApiClient';
import { PayrollApiClient } from './PayrollApiClient';
import { PeopleApiClient } from './PeopleApiClient';
import type { Paystubs } from './peopleRecords';

export class PayrollRepository extends BaseRepository {
  private readonly payroll = new PayrollApiClient();
  private readonly people = new PeopleApiClient();
  private readonly templates = new TemplateApiClient();

  readonly getTenantInfo = forwarded(this.people, 'getTenantInfo');
  readonly getUserInfo = forwarded(this.people, 'getUserInfo');
  readonly getUserPayStubList = forwarded(this.payroll, 'getUserPayStubList');
  readonly getPeoplePrintTemplate = forwarded(this.templates, 'getPeoplePrintTemplate');

  /** Nobody, where the signed-in user is no employee. */
  async getCurrentEmployee(): Promise<Result<PeopleUser | undefined>> {
    const account = await this.people.getAccountInfo();
    // A null user becomes undefined inside a successful answer, so being no employee can be told
    // apart from a failed request.
    return account.success ? answered(account.data.user ?? undefined) : account;
  }

  /** With an empty id those of the signed-in user; somebody who is no employee has none. */
  async getPaystubSummaryByEmployee(employeeId: PeopleId, onCached?: (stubs: Paystubs) => void): Promise<Result<Paystubs>> {
    this.loadCache(CacheConstants.PeopleClient.getStubSummary, onCached);
    if (employeeId !== '') return this.payroll.getPaystubsByEmployee(employeeId);
    const account = await this.people.getAccountInfo();
    if (!account.success) return account;
    // The token knows only the iamUserId, while pay slips are filed under userId, so the account's
    // users link the two. Both sides are compared as text, as an id may be a number or a string:
    // with 7 in the token, the entry { iamUserId: '7', userId: 42 } matches and the slips of 42
    // are fetched.
    const signedIn = String(TokenManager.shared().getIdTokenDecoded().iamUserId);
    const userId = account.data.users?.find(({ iamUserId }) => String(iamUserId) === signedIn)?.userId;
    // No match gives a successful empty list without asking the server for slips.
    return userId === undefined ? answered({ paystubs: [] }) : this.payroll.getPaystubsByEmployee(userId);
  }
}
