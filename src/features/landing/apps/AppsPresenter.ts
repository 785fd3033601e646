import { type BaseException, isRefusal } from '@/core/errors/BaseException';
import { getErrorResponse } from '@/core/errors/httpErrors';
import { answered, type Result } from '@/core/network/result';
import { type LoadOptions, Presenter } from '@/core/screen/Presenter';
import type { User } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { PreferenceKeys } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { loadPeopleTenant } from '@/features/people/data/peopleTenant';
import { preferences } from '@/platform/preferences';
import { DashboardRepository } from '../data/DashboardRepository';
import type { OrganisationEntry } from '../data/records';
import type { SelectedTenant } from '../data/TenantApiClient';
import type { AppsView } from './AppsView';
import { getAppTiles } from './appTiles';

/**
 * Loads what the home shows and every other screen relies on: the user, the organisation and the rights there. The results
 * are kept in the session (`TokenManager`). Answers that outlive their session are dropped.
 */
export class AppsPresenter extends Presenter<AppsView> {
  private readonly repository = new DashboardRepository();
  private readonly crmTableRepository = new CRMTableRepository();
  private readonly session = TokenManager.shared();
  /** What the tiles depend on arrives in any order. */
  private readonly arrived = { userAndTenant: false, roles: false };
  private hasFailed = false;
  private hasRecovered = false;
  private isWithoutTenant = false;
  /** A bookkeeper's clients, and the organisation in which they were listed. */
  private known: { by?: number; clients: OrganisationEntry[] } = { clients: [] };

  loadData() {
    this.loadSession();
    this.getAllTenants(false);
    void this.getIamUserDetails();
  }

  /** What screens rely on in the selected organisation: enough where the user's other organisations are not listed. */
  loadSession() {
    this.hasFailed = false;
    this.hasRecovered = false;
    this.loadOrganisation();
  }

  /** Without their currencies all screens write "INR" for "₹". That they failed to load was told to nobody, so the home sees to it whenever it is back. */
  async confirmCurrencies() {
    await this.repository.confirmCurrencies();
  }

  getUsersRole() {
    this.loadForSession(
      'roles',
      () => this.repository.getUsersRole(),
      ({ permissions }) => {
        this.session.setUserRolesPermission(permissions);
        this.arrived.roles = true;
        this.showTiles();
      },
    );
  }

  getUserAndTenant() {
    const request = async (): Promise<Result<SelectedTenant | undefined>> => {
      const [status, tenant, user] = await this.repository.getUserAndTenant();
      // Of one that is gone, the other requests fail too.
      const isGone = tenant.data?.code === 404 && this.session.hasTenantInToken();
      if (isGone || (status.success && tenant.success && this.session.getZelkUser())) return tenant;
      const failure = [tenant, status, user].find((answer) => !answer.success);
      // Somebody without an organisation is offered to create one.
      return failure && this.session.hasTenantInToken() ? failure : answered(undefined);
    };
    this.loadForSession('userAndTenant', request, (tenant) => {
      if (!tenant) return;
      if (!this.session.getIamUser()) void this.getIamUserDetails();
      void this.handleUserPermission();
      if (tenant.code === 404) return this.recover(getErrorResponse(JSON.stringify(tenant)).error);
      this.view.showTenantDetails?.(tenant);
      this.arrived.userAndTenant = true;
      this.showTiles();
    });
  }

  async handleUserPermission() {
    const userId = this.session.getZelkUser()?.id;
    if (userId === undefined) return;
    const isSameSession = rememberSession();
    const { data } = await this.repository.getUserPermissions(userId);
    if (data?.[0] && isSameSession()) this.session.setUserPermissions(data[0].apps);
  }

  /** `notFound`: the selected organisation doesn't exist any more, so the user's first one takes its place. */
  getAllTenants(notFound: boolean) {
    const show = (tenants: OrganisationEntry[]) => {
      const [first] = tenants;
      this.isWithoutTenant = !first;
      if (!first) this.view.showCreateTenant?.();
      else if (notFound) void this.moveTo(first.tenantId);
      else this.view.showAllTenants?.(tenants);
    };
    // With an organisation to show, the home doesn't wait for the others.
    const loader = notFound || !this.session.hasTenantInToken() ? 'always' : 'never';
    this.loadForSession('tenants', () => this.readTenants(), show, { loader, ...(!notFound && { catchesUp: true }) });
  }

  /** Somebody may have invited the user meanwhile. Who had no organisation goes on in this one. */
  readonly renewTenants = () => {
    const show = (tenants: OrganisationEntry[]) => {
      const [first] = tenants;
      if (!first) return;
      this.view.showAllTenants?.(tenants);
      if (this.isWithoutTenant) void this.moveTo(first.tenantId);
      this.isWithoutTenant = false;
    };
    this.loadForSession('renewedTenants', () => this.readTenants(), show, { loader: 'never', onError: 'silent' });
  };

  private async readTenants(): Promise<Result<OrganisationEntry[]>> {
    // Within a client, too: a bookkeeper goes from one to the next.
    const [own, clients] = await Promise.all([this.repository.getUserTenants(), this.repository.getClientTenants()]);
    if (!own.success) return own;
    const entries = own.data || [];
    if (clients.success) {
      this.known = {
        by: this.session.getIdTokenDecoded().tenantId,
        clients: (clients.data || []).map((client) => ({ ...client, isBookKeeperClient: true })),
      };
    } else if (this.session.isTenantBookKeeper() || !(entries.length || isRefusal(clients.error) || clients.error.status === 401)) return clients;
    // Outside of the firm nobody may be told. What the firm has said holds while the user belongs to it.
    const all = [...entries, ...this.known.clients];
    return answered(clients.success || all.some(({ tenantId }) => tenantId === this.known.by) ? all : entries);
  }

  /** The tiles of a bookkeeping firm depend on who owns it. */
  getTeamDetail() {
    this.hasFailed = false;
    this.loadForSession(
      'team',
      () => this.repository.getTeamDetail(),
      () => this.showTiles(),
    );
  }

  switchTenant(tenantId: number) {
    this.hasFailed = false;
    return this.moveTo(tenantId);
  }

  async getTableConfig() {
    await this.crmTableRepository.loadTables();
  }

  async getPeopleTenant() {
    await loadPeopleTenant();
  }

  async getIamUserDetails() {
    await this.repository.getIAMUserDetails();
  }

  /** What is stored once the guideline has been shown; nothing before that. */
  shouldShowGuideline() {
    return preferences.get(PreferenceKeys.GUIDELINE_SHOWN);
  }

  getUsersApps(user: User) {
    this.view.showApps?.(getAppTiles(user));
  }

  private loadOrganisation() {
    this.arrived.userAndTenant = false;
    this.arrived.roles = false;
    this.getUsersRole();
    this.getUserAndTenant();
    void this.getTableConfig();
    void this.getPeopleTenant();
  }

  private loadForSession<Data>(key: string, request: () => Promise<Result<Data>>, show: (data: Data) => void, options: LoadOptions = { loader: 'always' }) {
    const isSameSession = rememberSession();
    this.load(request, (data) => isSameSession() && show(data), { key, onError: (error) => isSameSession() && this.fail(error), ...options });
  }

  private moveTo(tenantId: number): Promise<boolean> {
    return this.send(
      () => this.repository.switchTenant(tenantId),
      ({ idToken }) => {
        if (!this.session.isForSession(idToken)) return;
        this.view.forgetTenant?.();
        this.loadOrganisation();
        this.getAllTenants(false);
      },
      {
        onError: (error) => {
          this.fail(error, () => void this.switchTenant(tenantId));
          // The user may not belong to it any more.
          if (isRefusal(error)) this.getAllTenants(false);
        },
      },
    );
  }

  /** Once per load: when the next organisation isn't found either, the user is told. */
  private recover(error: BaseException) {
    if (this.hasRecovered) return this.fail(error);
    this.hasRecovered = true;
    this.getAllTenants(true);
  }

  /** Requests that are refused together have one cause: the user is told once, and may repeat them all. */
  private fail(error: BaseException, retry = () => this.loadData()) {
    if (this.hasFailed) return;
    this.hasFailed = true;
    this.view.showError(error, retry);
  }

  renewTiles() {
    const user = this.userOfTiles();
    if (user) this.view.renewApps?.(getAppTiles(user), this.session.getSelectedTenant());
  }

  private showTiles() {
    const user = this.userOfTiles();
    if (user) this.getUsersApps(user);
  }

  private userOfTiles() {
    return this.arrived.userAndTenant && this.arrived.roles ? this.session.getZelkUser() : undefined;
  }
}
