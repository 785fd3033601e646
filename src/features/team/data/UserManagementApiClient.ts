import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import type { ManagedUser } from './records';

export class UserManagementApiClient extends BaseApiClient {
  getPath() {
    return 'users';
  }

  getUsersList(limit: number, page: number, sort: string, sortDir: string, search: string) {
    const pairs = Object.entries({ limit, page, sort, sortDir, search: typed(search) }).map(([key, value]) => ({ key, value: String(value) }));
    return this.get<Page<ManagedUser>>(`/userinfo${buildQueryParam(pairs)}`);
  }
}
