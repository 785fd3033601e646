/*
 * Asks the server for one page of users, with paging, sorting and the search text sent as the
 * query of a GET on `/userinfo`.
 */
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf, typed } from '@/core/network/requests';
import type { ManagedUser } from './records';

export class UserManagementApiClient extends BaseApiClient {
  getPath() {
    return 'users';
  }

  getUsersList(limit: number, page: number, sort: string, sortDir: string, search: string) {
    return this.get<Page<ManagedUser>>(`/userinfo${queryOf({ limit, page, sort, sortDir, search: typed(search) })}`);
  }
}
