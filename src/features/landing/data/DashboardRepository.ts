import { raise } from '@/core/events';
import { forwarded } from '@/core/network/forwarded';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { noteDoubt } from '@/core/screen/doubts';
import { isSameInput } from '@/core/screen/isSameInput';
import type { BookKeeperUser, IamUser, User } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';
import { IamUserApiClient } from '@/features/auth/data/IamUserApiClient';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';
import { BookKeeperApiClient } from '@/features/team/data/BookKeeperApiClient';
import { type SelectedTenant, type SetupStatus, TenantApiClient } from './TenantApiClient';
import { UserApiClient } from './UserApiClient';

export type UserAndTenant = [
  setupStatus: Result<SetupStatus>,
  tenant: Result<SelectedTenant>,
  user: Result<User>,
  /** Only in organisations that keep books for others. */
  bookKeeper?: Result<BookKeeperUser>,
];

/** What is known of the signed-in user and the selected organisation. The results stay in the session (`TokenManager`). */
export class DashboardRepository {
  private readonly users = new UserApiClient();
  private readonly tenants = new TenantApiClient();
  private readonly accounts = new AccountApiClient();
  private readonly currencies = new CurrencyRepository();
  private readonly bookKeepers = new BookKeeperApiClient();
  private readonly iamUsers = new IamUserApiClient();

  readonly getUsersRole = forwarded(this.users, 'getUsersRole');
  readonly getUserDetails = forwarded(this.users, 'getUserDetails');
  readonly getUserTenants = forwarded(this.users, 'getUserTenants');
  readonly getClientTenants = forwarded(this.tenants, 'getClientTenants');
  readonly getUserPermissions = forwarded(this.tenants, 'getUserPermissions');
  readonly getTeamDetail = forwarded(this.bookKeepers, 'getTeamDetail');
  readonly confirmCurrencies = forwarded(this.currencies, 'confirmCurrencies');

  /** Loads side by side what every screen relies on. Failures stand in the list. */
  getUserAndTenant(): Promise<UserAndTenant> {
    this.cacheRegisteredUsers();
    void this.getAppsCustomization();
    const requests = [this.tenants.getTenantSetupStatus(), this.tenants.getSelectedTenant(), this.users.getUserDetails()] as const;
    return TokenManager.shared().isTenantBookKeeper() ? Promise.all([...requests, this.bookKeepers.getTeamDetail()]) : Promise.all(requests);
  }

  async getAppsCustomization() {
    const isSameSession = rememberSession();
    const { success, data } = await this.tenants.getAppsCustomization();
    if (success && isSameSession()) TokenManager.shared().setTenantAppCustomization(data);
  }

  async getCurrencyConfig() {
    await this.currencies.loadCurrencies();
  }

  /**
   * Reads again what colleagues may have changed: the organisation, its currencies, and what the user may do there. Open screens
   * hear of it. After a failure the former answers hold.
   */
  async renewOrganisation(): Promise<Result<unknown>> {
    const session = TokenManager.shared();
    const userId = session.getLoggedInUserId();
    if (!session.hasTenantInToken() || userId === undefined) return answered(undefined);
    const isSameSession = rememberSession();
    const [tenant, currencies, roles, user, permissions] = await Promise.all([
      this.tenants.getSelectedTenant(),
      this.currencies.loadCurrencies(),
      this.getUsersRole(),
      this.users.getUserProfile(userId),
      this.getUserPermissions(userId),
      session.isTenantBookKeeper() && this.getTeamDetail(),
    ]);
    const settings = tenant.success ? currencies : tenant;
    if (!isSameSession()) return settings;
    const isGone = tenant.success && tenant.data?.code === 404;
    // A form that is open there still shows what was entered.
    const rights = () => [session.getUserRolesPermission(), session.getZelkUser()?.appUserRoleXrefs];
    const before = rights();
    if (!isGone) {
      if (roles.success) session.setUserRolesPermission(roles.data.permissions);
      if (user.success) session.setZelkUser(user.data);
      if (permissions.data?.[0]) session.setUserPermissions(permissions.data[0].apps);
    }
    raise('OrganisationRenewed', { isGone });
    // What a record's screen offers was worked out when the record came.
    if (!isSameInput(before, rights())) noteDoubt();
    return settings;
  }

  cacheRegisteredUsers() {
    void this.getCurrencyConfig();
  }

  /** Moves the session to another organisation. Loading it is up to the caller. */
  async switchTenant(tenantId: number) {
    const answer = await this.users.switchTenant(tenantId);
    if (!answer.success || !TokenManager.shared().isForSession(answer.data.idToken)) return answer;
    const isSameSession = rememberSession();
    const accounts = await this.tenants.getDefaultAccounts(tenantId, 'INVENTORY');
    if (accounts.success && isSameSession()) await this.accounts.saveDefaultAccountDetails(accounts.data);
    return answer;
  }

  /** The user's record must be there. After a failure the former answer holds. */
  async getIAMUserDetails(): Promise<Result<IamUser> | undefined> {
    const id = TokenManager.shared().getZelkUser()?.iamUserId;
    if (id === undefined) return undefined;
    const isSameSession = rememberSession();
    const answer = await this.iamUsers.getIAMUserDetails(id);
    const known = noneIfRefused(answer, undefined);
    if (isSameSession() && known.success) TokenManager.shared().setIamUser(known.data ?? undefined);
    return answer;
  }
}
