import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';
import { FixedAssetApiClient } from './FixedAssetApiClient';

class GroupAssetApiClient extends AccountApiClient {
  fetchAccounts(groups: string[]) {
    return this.getAccountsOfGroups({ data: groups });
  }
}

/** With no cache to read, it is the service's requests as they are, and the accounts of the main API that a group can name. */
export class FixedAssetRepository extends FixedAssetApiClient {
  private readonly accounts = new GroupAssetApiClient();

  fetchExpensesList() {
    return this.accounts.fetchAccounts(['Expenses']);
  }

  fetchAssetList() {
    return this.accounts.fetchAccounts(['Non-current Assets', 'Current Assets']);
  }
}
