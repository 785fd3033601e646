import { BaseRepository } from '@/core/cache/BaseRepository';
import { forwarded } from '@/core/network/forwarded';
import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';

/** Looks accounts up for the forms that name one. */
export class AccountsRepository extends BaseRepository {
  private readonly client = new AccountApiClient();

  /** Find an account in the answer by its code, never by its place. */
  readonly getAccountDetailsByCodes = forwarded(this.client, 'getAccountsDetailsByCodes');
  readonly getAccountsList = forwarded(this.client, 'getAccountList');
  readonly checkBudget = forwarded(this.client, 'checkBudget');

  /** The account is the page's first row. */
  getAccountDetailsByName(name = 'TDS Payable') {
    return this.client.getAccountDetailsByName(name);
  }
}
