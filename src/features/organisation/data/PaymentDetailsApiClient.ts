import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';

export type { AccountName } from '@/features/accounting/data/AccountApiClient';

/** Accounts by the groups that they belong to, such as "Current Liabilities". */
export class PaymentDetailsApiClient extends AccountApiClient {
  getAccountCode(groups: string[], currencyCode?: string) {
    return this.getAccountsOfGroups({ data: groups, currencyCode });
  }
}
