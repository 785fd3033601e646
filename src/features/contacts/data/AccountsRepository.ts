import { BaseRepository } from '@/core/cache/BaseRepository';
import { AccountApiClient, type BudgetCheck } from '@/features/accounting/data/AccountApiClient';

/** Looks accounts up for the forms that name one. */
export class AccountsRepository extends BaseRepository {
  private readonly client = new AccountApiClient();

  /** Find an account in the answer by its code, never by its place. */
  getAccountDetailsByCodes(codes: string[]) {
    return this.client.getAccountsDetailsByCodes(codes);
  }

  getAccountsList(path: string) {
    return this.client.getAccountList(path);
  }

  /** The account is the page's first row. */
  getAccountDetailsByName(name = 'TDS Payable') {
    return this.client.getAccountDetailsByName(name);
  }

  checkBudget(request: BudgetCheck) {
    return this.client.checkBudget(request);
  }
}
