import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';

export interface AccountName {
  code: string;
  name: string;
}

/** Accounts by the groups that they belong to, such as "Current Liabilities". */
export class PaymentDetailsApiClient extends BaseApiClient {
  getPath() {
    return 'account/accountgroup/names';
  }

  getAccountCode(groups: string[], currencyCode?: string) {
    return this.post<AccountName[]>(buildQueryParam([{ key: 'currencyCode', value: currencyCode && typed(currencyCode) }]), groups, { list: true });
  }
}
