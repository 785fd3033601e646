import { BaseApiClient } from '@/core/network/BaseApiClient';
import { type DefaultAccountSettings, getDefaultAccountCodes, saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';

export interface AccountName {
  code: string;
  name: string;
}

/** Looks accounts up for the other features. */
export class AccountApiClient extends BaseApiClient {
  getPath() {
    return 'account';
  }

  getAccountsDetailsByCodes(codes: string[]) {
    return this.post<AccountName[]>('/sequencecodes', codes);
  }

  /** Stores the accounts that new products start with, with their names. */
  async saveDefaultAccountDetails(settings: DefaultAccountSettings) {
    const answer = await this.getAccountsDetailsByCodes(getDefaultAccountCodes(settings));
    if (answer.success) void saveDefaultAccountsInCache(answer.data ?? [], settings).catch(() => {});
    return answer;
  }
}
