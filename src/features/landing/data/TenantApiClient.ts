import { offersIn } from '@/core/constants/countryRules';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Result } from '@/core/network/result';
import { type DefaultAccountSettings, type FinanceAccounts, saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import type { AppCustomization, AppPermissions, Tenant, TokenAnswer } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { PreferenceKeys, saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import type { DefaultAccountSettingsType } from '@/features/product/data/productEnums';
import { preferences } from '@/platform/preferences';
import type { OrganisationEntry } from './records';

/** The selected organisation, or, with the code 404, the news that it doesn't exist any more. */
export type SelectedTenant = Tenant & { code?: number };

export interface SetupStatus {
  orgSetupCompleted?: boolean;
  onboardingStatusInfo?: { isComplianceSaved?: boolean | null };
}

export interface CreatedTenant {
  tenantId: number;
  /** The session goes on in the new organisation. */
  authenticationResultType?: TokenAnswer;
}

export type SetUpTenant = Tenant & Pick<CreatedTenant, 'authenticationResultType'>;

/** What the organisation form sends, as far as the address of the request depends on it. */
type OrganisationRequest = { countryLookupCode?: string };

const appsWithRoles = ['ERP', 'CRM', 'CRM_VEXA', 'PEOPLE', 'REPORT_BUILDER', 'SHOP', 'WORKFLOW_ENGINE', 'CONSOLE'];
/** The server finds the user by the refresh token. */
export const nobodysId = -2147483648;

/** The organisations of the suite. */
export class TenantApiClient extends BaseApiClient {
  private readonly session = TokenManager.shared();

  getPath() {
    return 'tenants';
  }

  /** The records of some countries have a service of their own. */
  getPrefix(countryCode?: string) {
    return offersIn(countryCode).inPath ? `/${countryCode?.toLowerCase()}` : '';
  }

  /** The organisation as it is by now. No format changes with it, so a form that holds input may ask. */
  readSelectedTenant() {
    return this.get<SelectedTenant>('/details', { countryPrefix: true, answersNotFound: true });
  }

  /** The session keeps the organisation. */
  async getSelectedTenant() {
    const isSameSession = rememberSession();
    const answer = await this.readSelectedTenant();
    if (answer.success && answer.data?.code !== 404 && isSameSession()) {
      this.session.setSelectedTenant(answer.data);
      preferences.set(PreferenceKeys.SELECTED_TENANT, JSON.stringify(answer.data)).catch(() => {});
    }
    return answer;
  }

  getRolesMetaData() {
    return this.post<{ appName: string; roleGroupDto: unknown[] }[]>('/permissions/metadata', appsWithRoles, { list: true });
  }

  getTenantDetails(tenantId: number) {
    return this.get<Tenant>(`/${tenantId}`, { countryPrefix: true });
  }

  /** Answers the tokens for the organisation that the user lands in. */
  removeTenant(tenantId: number) {
    return this.remove<Pick<CreatedTenant, 'authenticationResultType'>>(`/${tenantId}`, undefined, { countryPrefix: true, refusesMissing: true });
  }

  createTenant(body: OrganisationRequest) {
    return this.post<CreatedTenant>(`${this.getPrefix(body.countryLookupCode)}/organisation`, body);
  }

  async updateTenant(body: { id?: number; country?: string }) {
    const isSameSession = rememberSession();
    const answer = await this.patch<Tenant>(this.getPrefix(body.country), body);
    if (answer.success && isSameSession()) this.session.setSelectedTenant(answer.data);
    return answer;
  }

  /** Saves an organisation that is still being set up. That can start a session anew, with rights that it lacked before. */
  async updateTenantUsingSetup(body: OrganisationRequest) {
    const isSameSession = rememberSession();
    const request = Object.assign(body, { refreshToken: this.session.getRefreshToken(), userId: nobodysId });
    const answer = await this.put<SetUpTenant>(`${this.getPrefix(body.countryLookupCode)}/organisation`, request);
    if (answer.success) {
      this.cacheManager.clearAll();
      const tokens = answer.data?.authenticationResultType;
      // Whoever signed out meanwhile stays signed out.
      if (tokens && isSameSession())
        saveTokens(tokens)
          .then(() => saveDefaultAccountsInCache())
          .catch(() => {});
    }
    return answer;
  }

  removeMembers(userIds: (number | string)[]) {
    return this.remove<unknown>('/users', userIds);
  }

  addMembers(userIds: (number | string)[]) {
    return this.post<unknown>('/users', userIds, { mayBeEmpty: true });
  }

  getDefaultAccounts(tenantId: number, section: DefaultAccountSettingsType) {
    return this.get<DefaultAccountSettings>(`/${tenantId}/settings?section=${section}`);
  }

  getDefaultAccountsForFinance(tenantId: number): Promise<Result<DefaultAccountSettings & FinanceAccounts>> {
    return this.getDefaultAccounts(tenantId, 'FINANCE');
  }

  /** The organisations whose books the user's own one keeps. Elsewhere the service may refuse whoever asks, as if nobody were signed in. */
  getClientTenants() {
    const outside = !this.session.isTenantBookKeeper() && ({ endsSession: false } as const);
    return this.get<OrganisationEntry[] | null>('/bookkeeper/client-tenants?limit=500', { list: true, mayBeEmpty: true, ...outside });
  }

  getUserPermissions(userId: number) {
    return this.post<{ apps: AppPermissions[] }[]>('/permissions/users', [userId], { list: true });
  }

  /** The session keeps what is still to be set up. */
  async getTenantSetupStatus() {
    const isSameSession = rememberSession();
    const answer = await this.get<SetupStatus>('/setup/status');
    if (answer.success && isSameSession()) {
      this.session.setTenantSetupState(answer.data?.orgSetupCompleted);
      const saved = answer.data?.onboardingStatusInfo?.isComplianceSaved;
      if (typeof saved === 'boolean') this.session.setTenantIsComplianceSaved(saved);
    }
    return answer;
  }

  getAppsCustomization() {
    return this.get<AppCustomization>('/apps-customization');
  }
}
