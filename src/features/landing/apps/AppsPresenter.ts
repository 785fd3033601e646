import type { BaseException } from '@/core/errors/BaseException';
import { getErrorResponse } from '@/core/errors/httpErrors';
import type { User } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { DashboardRepository } from '../data/DashboardRepository';
import type { AppsView } from './AppsView';
import { getAppTiles } from './appTiles';

/**
 * Loads what the home shows and every other screen relies on: the user, the organisation and the rights there. The results
 * are kept in the session (`TokenManager`). Answers that outlive their session are dropped.
 */
export class AppsPresenter {
  private readonly repository = new DashboardRepository();
  private readonly crmTableRepository = new CRMTableRepository();
  private readonly session = TokenManager.shared();
  /** What the tiles depend on arrives in any order. */
  private readonly arrived = { userAndTenant: false, roles: false };
  private hasFailed = false;
  private hasRecovered = false;

  constructor(private readonly viewContract: AppsView) {}

  loadData() {
    this.loadSession();
    void this.getAllTenants(false);
    void this.getIamUserDetails();
  }

  /** What screens rely on in the selected organisation: enough where the user's other organisations are not listed. */
  loadSession() {
    this.hasFailed = false;
    this.hasRecovered = false;
    this.loadOrganisation();
  }

  async getUsersRole() {
    const isSameSession = rememberSession();
    const answer = await this.repository.getUsersRole();
    if (!isSameSession()) return;
    if (!answer.success) return this.fail(answer.error);
    this.session.setUserRolesPermission(answer.data.permissions);
    this.arrived.roles = true;
    this.showTiles();
  }

  async getUserAndTenant() {
    const isSameSession = rememberSession();
    const [status, tenant, user] = await this.repository.getUserAndTenant();
    if (!isSameSession()) return;
    if (!status.success || !tenant.success || !this.session.getZelkUser()) {
      // Somebody without an organisation is offered to create one.
      const error = tenant.error ?? status.error ?? user.error;
      if (error && this.session.hasTenantInToken()) this.fail(error);
      return;
    }
    if (!this.session.getIamUser()) void this.getIamUserDetails();
    void this.handleUserPermission();
    if (tenant.data?.code === 404) return this.recover(getErrorResponse(JSON.stringify(tenant.data)).error);
    this.viewContract.showTenantDetails?.(tenant.data);
    this.arrived.userAndTenant = true;
    this.showTiles();
  }

  async handleUserPermission() {
    const userId = this.session.getZelkUser()?.id;
    if (userId === undefined) return;
    const isSameSession = rememberSession();
    const { data } = await this.repository.getUserPermissions(userId);
    if (data?.[0] && isSameSession()) this.session.setUserPermissions(data[0].apps);
  }

  /** `notFound`: the selected organisation doesn't exist any more, so the user's first one takes its place. */
  async getAllTenants(notFound: boolean) {
    const isSameSession = rememberSession();
    const requests = [this.repository.getUserTenants()];
    if (this.session.isTenantBookKeeper()) requests.push(this.repository.getClientTenants());
    const answers = await Promise.all(requests);
    if (!isSameSession()) return;
    const error = answers.find(({ success }) => !success)?.error;
    if (error) return this.fail(error);
    const [own, clients] = answers.map(({ data }) => data ?? []);
    const tenants = [...(own ?? []), ...(clients ?? []).map((client) => ({ ...client, isBookKeeperClient: true }))];
    const [first] = tenants;
    if (!first) this.viewContract.showCreateTenant?.();
    else if (notFound) await this.moveTo(first.tenantId);
    else this.viewContract.showAllTenants?.(tenants);
  }

  async switchTenant(tenantId: number) {
    this.hasFailed = false;
    await this.moveTo(tenantId);
  }

  async getTableConfig() {
    const isSameSession = rememberSession();
    const { data } = await this.crmTableRepository.getTableConfig('books');
    if (isSameSession()) this.session.setTableConfiguration(data?.data);
  }

  async getPeopleTenant() {
    const isSameSession = rememberSession();
    const { data } = await this.repository.getPeopleTenant();
    if (isSameSession()) this.session.setPeopleTenant(data?.tenant);
  }

  async getIamUserDetails() {
    await this.repository.getIAMUserDetails();
  }

  getUsersApps(user: User) {
    this.viewContract.showApps?.(getAppTiles(user));
  }

  private loadOrganisation() {
    this.arrived.userAndTenant = false;
    this.arrived.roles = false;
    void this.getUsersRole();
    void this.getUserAndTenant();
    void this.getTableConfig();
    void this.getPeopleTenant();
  }

  private async moveTo(tenantId: number) {
    const answer = await this.repository.switchTenant(tenantId);
    if (!answer.success) return this.fail(answer.error, () => this.switchTenant(tenantId));
    if (!this.session.isForSession(answer.data.idToken)) return;
    this.viewContract.forgetTenant?.();
    this.loadOrganisation();
  }

  /** Once per load: when the next organisation isn't found either, the user is told. */
  private recover(error: BaseException) {
    if (this.hasRecovered) return this.fail(error);
    this.hasRecovered = true;
    void this.getAllTenants(true);
  }

  /** Requests that are refused together have one cause: the user is told once, and may repeat them all. */
  private fail(error: BaseException, retry = () => this.loadData()) {
    if (this.hasFailed) return;
    this.hasFailed = true;
    this.viewContract.showError(error, retry);
  }

  private showTiles() {
    const user = this.session.getZelkUser();
    if (user && this.arrived.userAndTenant && this.arrived.roles) this.getUsersApps(user);
  }
}
