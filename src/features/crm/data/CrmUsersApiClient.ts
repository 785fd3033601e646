import { BaseApiClient } from '@/core/network/BaseApiClient';
import { mapped } from '@/core/network/result';
import type { CrmUserEntry, Rows } from './records';

export class CrmUsersApiClient extends BaseApiClient {
  getPath() {
    return 'crm/users';
  }

  /** Without those whose account is gone. */
  async getListOfUsers() {
    const answer = await this.getByQuery<Rows<CrmUserEntry>>('?limit=1000');
    return mapped(answer, (users) => ({ ...users, data: users.data?.filter(({ user }) => user) }));
  }
}
