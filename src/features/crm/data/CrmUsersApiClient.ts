/*
 * Reads the CRM's users in one request with a limit of 1000. The mapped answer holds nothing but
 * `data`, which stays undefined when the server sends no list.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { mapped } from '@/core/network/result';
import type { CrmUserEntry, Rows } from './records';

export class CrmUsersApiClient extends BaseApiClient {
  getPath() {
    return 'crm/users';
  }

  /** Without those whose account is gone. */
  async getListOfUsers() {
    return mapped(await this.getByQuery<Rows<CrmUserEntry>>('?limit=1000'), ({ data }) => ({ data: data?.filter(({ user }) => user) }));
  }
}
