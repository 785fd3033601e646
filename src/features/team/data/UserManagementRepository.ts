/*
 * Puts five API clients behind one object, so that its callers need not know which client serves
 * which request. Most of the methods are the clients' own, passed on by `forwarded` under the
 * names used here.
 */
import { forwarded } from '@/core/network/forwarded';
import type { Result } from '@/core/network/result';
import { IamUserApiClient } from '@/features/auth/data/IamUserApiClient';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import { UserApiClient } from '@/features/landing/data/UserApiClient';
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
  /**
   * Class fields are set from top to bottom, so the clients have to stay above the forwarded
   * methods, which read them while the object is being built.
   */
  private readonly list = new UserManagementApiClient();
  private readonly roleGroups = new RoleGroupApiClient();
  private readonly identities = new IamUserApiClient();
  private readonly users = new UserApiClient();
  private readonly tenants = new TenantApiClient();

  readonly getUsersList = forwarded(this.list, 'getUsersList');
  readonly getRoleGroup = forwarded(this.roleGroups, 'getAll');
  readonly createUser = forwarded(this.identities, 'createUser');
  readonly updateUser = forwarded(this.users, 'updateTenantUserInfo');
  readonly deleteTenantUserInfo = forwarded(this.users, 'deleteTenantUserInfo');

  /**
   * The cast informs the compiler alone; the shape of the answer isn't checked at run time.
   */
  getRolesMetaData() {
    return this.tenants.getRolesMetaData() as Promise<Result<AppRoles[]>>;
  }
}
