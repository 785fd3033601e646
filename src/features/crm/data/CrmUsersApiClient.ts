import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { CrmUserEntry, Rows } from './records';

export class CrmUsersApiClient extends BaseApiClient {
  getPath() {
    return 'crm/users';
  }

  getListOfUsers() {
    return this.getByQuery<Rows<CrmUserEntry>>('?limit=1000');
  }
}
