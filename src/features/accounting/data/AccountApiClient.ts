import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import { type DefaultAccountSettings, getDefaultAccountCodes, saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';

export interface AccountName {
  code: string;
  name: string;
}

/** What a record would draw on the budgets. */
export interface BudgetCheck {
  /** DD-MM-YYYY */
  documentDate: string;
  /** Journal entries only. */
  jeCode?: string;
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
    return this.post<AccountName[]>('/sequencecodes', codes, { list: true });
  }

  getAccountList(suffix: string) {
    return this.get<AccountName[]>(suffix, { list: true });
  }

  getAccountDetailsByName(name: string) {
    return this.get<Page<AccountName>>(`?query=name=${typed(name)}`);
  }

  checkBudget(request: BudgetCheck) {
    return this.post<BudgetAnswer>('/budgeting/check-budget-limit-exceed', request);
  }

  /** Stores the accounts that new products start with, with their names. */
  async saveDefaultAccountDetails(settings: DefaultAccountSettings) {
    const answer = await this.getAccountsDetailsByCodes(getDefaultAccountCodes(settings));
    if (answer.success) void saveDefaultAccountsInCache(answer.data ?? [], settings).catch(() => {});
    return answer;
  }
}
