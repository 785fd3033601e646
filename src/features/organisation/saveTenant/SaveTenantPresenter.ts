import type { Country } from '@/core/constants/countries';
import type { BaseException } from '@/core/errors/BaseException';
import type { AttachmentApiClient, PickedFile } from '@/core/files/AttachmentApiClient';
import { openHome } from '@/core/navigation/navigation';
import type { Result } from '@/core/network/result';
import { getOwnerPermission, hasWriteAccess, ORGANISATION_SETUP } from '@/core/permissions/roles';
import { saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import { rememberSession } from '@/core/session/rememberSession';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AuthRepository } from '@/features/auth/data/AuthRepository';
import { type CreatedTenant, nobodysId } from '@/features/landing/data/TenantApiClient';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import { getCreateRequest, getLeftOut, getUpdateRequest, type OrganisationEntries, type OrganisationRequest } from '../data/organisationRequest';
import { SaveTenantRepository, type TenantRemoved } from '../data/SaveTenantRepository';
import type { TaxRegistration } from '../data/TaxRegistration';
import { loadStates, type State } from '../data/USTaxApiClient';

export type LeftOut = ReturnType<typeof getLeftOut>;
type Logo = Awaited<ReturnType<AttachmentApiClient['uploadFile']>>;
type Entered = [tenant: OrganisationRecord, country: Country, dateFormat?: string, taxResult?: TaxRegistration, currencyCodes?: string[]];

export interface SaveTenantView {
  showTenantDetails(tenant: OrganisationRecord): void;
  onTenantDetailsFailed(error: BaseException, retry: () => void): void;
  onTenantSaved(tenantId: number): void;
  onSaveFailed(error: BaseException, retry: () => void): void;
  /** The organisation is there, without what was left out of the request that created it. `goOn` ends the save as it is. */
  onPartlySaved(error: BaseException, leftOut: LeftOut, retry: () => void, goOn: () => void): void;
  /** The organisation could not be deleted. */
  showError(error: BaseException, retry: () => void): void;
}

/** What was entered beyond the creating request, to be sent once the organisation is there. */
interface Rest {
  request: OrganisationRequest;
  leftOut: LeftOut;
}

export class SaveTenantPresenter {
  private readonly repository = new SaveTenantRepository();
  private readonly authRepository = new AuthRepository();
  private readonly session = TokenManager.shared();
  private stored?: OrganisationRecord;

  constructor(private readonly view: SaveTenantView) {}

  /** Doesn't call back when the states could not be loaded. */
  async getStatesForCountry(countryCode: string, callback: (states: State[]) => void) {
    const states = await loadStates(countryCode);
    if (states) callback(states);
  }

  async getTenantDetails(tenantId: number) {
    const { success, data, error } = await this.repository.getTenantDetails(tenantId);
    if (!success) return this.view.onTenantDetailsFailed(error, () => this.getTenantDetails(tenantId));
    this.stored = data;
    this.view.showTenantDetails(data);
  }

  saveTenant(...entered: Entered) {
    const request = this.getRequestObject(...entered);
    const rest = this.getRest(...entered);
    if (!request.id) return this.createTenant(request, rest);
    if (this.session.isTenantBookKeeper()) request.isBookkeeper = true;
    return this.updateTenant(request, rest);
  }

  getRequestObject(...entered: Entered): OrganisationRequest {
    const entries = this.gather(...entered);
    return this.isSetUp(entries.tenant) ? getUpdateRequest(entries) : getCreateRequest(entries);
  }

  async createTenant(request: OrganisationRequest, rest?: Rest) {
    Object.assign(request, { refreshToken: this.session.getRefreshToken(), userId: nobodysId });
    const isSameSession = rememberSession();
    const { success, data, error } = await this.repository.createTenant(request);
    if (!isSameSession()) return;
    if (success) await this.saveTenantInfo(data, rest);
    else this.view.onSaveFailed(error, () => this.createTenant(request, rest));
  }

  async saveTenantInfo({ tenantId, authenticationResultType }: CreatedTenant, rest?: Rest) {
    const isSameSession = rememberSession();
    if (authenticationResultType) {
      await saveTokens(authenticationResultType);
      saveDefaultAccountsInCache().catch(() => {});
    }
    await this.finish(tenantId, isSameSession, rest);
  }

  async updateTenant(request: OrganisationRequest, rest?: Rest) {
    const isSameSession = rememberSession();
    const { success, data, error } = await this.repository.updateTenant(request);
    if (success) await this.finish(data.id as number, isSameSession, rest);
    else this.view.onSaveFailed(error, () => this.updateTenant(request, rest));
  }

  async removeTenant({ tenantId, password, onSuccess }: { tenantId: number; password: string; onSuccess(): void }) {
    const isSameSession = rememberSession();
    const response = await this.authRepository.deleteTenant(tenantId, password);
    if (!response.success) return this.view.showError(response.error, () => this.getTenantDetails(tenantId));
    if (isSameSession()) await this.resetTenants({ response, onSuccess });
  }

  async resetTenants({ response, onSuccess }: { response: Result<TenantRemoved>; onSuccess(): void }) {
    const isSameSession = rememberSession();
    await this.repository.resetTenants(response.data);
    onSuccess();
    this.moveOn(isSameSession);
  }

  async uploadImage(image: PickedFile, onDone: (answer: Logo) => void, onFailure: (error: BaseException, retry: () => void) => void) {
    const answer = await this.repository.uploadFile(image);
    if (answer.success) onDone(answer);
    else onFailure(answer.error, () => this.uploadImage(image, onDone, onFailure));
  }

  /** The last day of the year that starts on this day. */
  getPlusOneYearDate(date?: Date) {
    return date ? new Date(date.getFullYear() + 1, date.getMonth(), date.getDate() - 1) : new Date();
  }

  hasUpdateAccess() {
    return hasWriteAccess(this.session.getZelkUser()?.appUserRoleXrefs, ORGANISATION_SETUP);
  }

  hasDeletedAccess() {
    return getOwnerPermission(this.session.getZelkUser()?.appUserRoleXrefs, ORGANISATION_SETUP);
  }

  private gather(...[tenant, country, dateFormat, taxResult, currencyCodes]: Entered): OrganisationEntries {
    return { tenant, country, dateFormat, taxResult, currencyCodes, stored: this.stored };
  }

  private isSetUp({ id }: OrganisationRecord) {
    return !!id && !!this.session.isOrgSetupCompleted();
  }

  private getRest(...entered: Entered): Rest | undefined {
    const entries = this.gather(...entered);
    const leftOut = getLeftOut(entries);
    if (this.isSetUp(entries.tenant) || !Object.values(leftOut).includes(true)) return undefined;
    // The request that creates the organisation also opens its books, in the currency of its country.
    const { currency, timezone, ...stored } = this.stored ?? {};
    return { request: getUpdateRequest({ ...entries, stored }), leftOut };
  }

  private async finish(tenantId: number, isSameSession: () => boolean, rest?: Rest) {
    if (rest) {
      const { error } = await this.repository.updateTenantData({ ...rest.request, id: tenantId });
      const end = (left?: Rest) => () => this.finish(tenantId, isSameSession, left);
      if (error) return this.view.onPartlySaved(error, rest.leftOut, end(rest), end());
    }
    this.view.onTenantSaved(tenantId);
    this.moveOn(isSameSession);
  }

  /** The form has been told before: once it is closed, it hears nothing any more. */
  private moveOn(isSameSession: () => boolean) {
    if (isSameSession() || !this.session.getToken()) return;
    this.session.forgetUser();
    openHome();
  }
}
