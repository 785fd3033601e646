import type { Result } from '@/core/network/result';
import { IamUserApiClient } from '@/features/auth/data/IamUserApiClient';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import { UserApiClient, type UserInfoUpdate } from '@/features/landing/data/UserApiClient';
import { RoleGroupApiClient } from './RoleGroupApiClient';
import type { AppRoles } from './records';
import { UserManagementApiClient } from './UserManagementApiClient';

export interface NewUser {
  firstName: string;
  lastName: string;
  emailId: string;
  password: string;
  appUserCreateRequestList: { roleGroup: string; rgShortCode: string; appName: string }[];
}

/** The users of the organisation, with their role in each app. */
export class UserManagementRepository {
  private readonly list = new UserManagementApiClient();
  private readonly roleGroups = new RoleGroupApiClient();
  private readonly identities = new IamUserApiClient();
  private readonly users = new UserApiClient();
  private readonly tenants = new TenantApiClient();

  getUsersList(limit: number, page: number, sort: string, sortDir: string, search: string) {
    return this.list.getUsersList(limit, page, sort, sortDir, search);
  }

  getRoleGroup() {
    return this.roleGroups.getAll();
  }

  getRolesMetaData() {
    return this.tenants.getRolesMetaData() as Promise<Result<AppRoles[]>>;
  }

  createUser(request: NewUser) {
    return this.identities.createUser(request);
  }

  updateUser(request: UserInfoUpdate) {
    return this.users.updateTenantUserInfo(request);
  }

  deleteTenantUserInfo(request: { userId: number }) {
    return this.users.deleteTenantUserInfo(request);
  }
}
