/*
 * Loads, creates, updates and deletes an organisation for a form, which it reaches through the
 * view interface. Loading keeps the stored record, and saving depends on it: a record that was
 * loaded and is set up goes out as a change against what is stored, otherwise a whole request is
 * built from the entries. A creating request can't carry everything, so the remainder follows in a
 * second request once the organisation has an id. Saving and deleting note the session they began
 * in, so that their last steps can tell whether it is still the same.
 */
import type { Country } from '@/core/constants/countries';
import type { BaseException } from '@/core/errors/BaseException';
import { handleError } from '@/core/errors/showErrors';
import type { PickedFile } from '@/core/files/AttachmentApiClient';
import { asDay } from '@/core/format/dates';
import { openHome } from '@/core/navigation/navigation';
import { answered, type Result } from '@/core/network/result';
import { getOwnerPermission, hasWriteAccess, ORGANISATION_SETUP } from '@/core/permissions/roles';
import { Presenter } from '@/core/screen/Presenter';
import { saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import type { TokenAnswer } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AuthRepository } from '@/features/auth/data/AuthRepository';
import { nobodysId } from '@/features/landing/data/TenantApiClient';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import { getCreateRequest, getLeftOut, getUpdateRequest, type OrganisationEntries, type OrganisationRequest } from '../data/organisationRequest';
import { SaveTenantRepository, type TenantRemoved } from '../data/SaveTenantRepository';
import type { TaxRegistration } from '../data/TaxRegistration';
import { loadStates, type State } from '../data/USTaxApiClient';
import { unchangedRequest } from './unchangedRequest';

/**
 * Flags by part of the entries. One that is true is enough for getRest to prepare a second
 * request.
 */
export type LeftOut = ReturnType<typeof getLeftOut>;
type Entered = [tenant: OrganisationRecord, country: Country, dateFormat?: string, taxResult?: TaxRegistration, currencyCodes?: string[]];

export interface SaveTenantView {
  showTenantDetails(tenant: OrganisationRecord): void;
  showStates(states: State[] | undefined): void;
  onLogoUploaded(logoUrl?: string): void;
  onTenantSaved(withoutLogo: boolean): void;
  onTenantRemoved(): void;
  /** The organisation is there, without what was left out of the request that created it. Answers whether to try that again. */
  onPartlySaved(error: BaseException, leftOut: LeftOut): Promise<boolean>;
}

/** What was entered beyond the creating request, to be sent once the organisation is there. */
interface Rest {
  request: OrganisationRequest;
  leftOut: LeftOut;
}

interface Saved {
  tenantId: number;
  /** Of the session in an organisation that has just been created. */
  tokens?: TokenAnswer;
}

export class SaveTenantPresenter extends Presenter<SaveTenantView> {
  private readonly repository = new SaveTenantRepository();
  private readonly authRepository = new AuthRepository();
  private readonly session = TokenManager.shared();
  private stored?: OrganisationRecord;

  /** Only those of the country chosen last are shown, and none where they could not be loaded. */
  getStatesForCountry(countryCode: string) {
    this.load(async () => answered(await loadStates(countryCode)), this.view.showStates, { loader: 'never' });
  }

  getTenantDetails(tenantId: number) {
    this.load(
      () => this.repository.getTenantDetails(tenantId),
      (stored) => {
        // Kept for saving: a change is measured against this record, and the request builders get
        // it through gather.
        this.stored = stored;
        this.view.showTenantDetails(stored);
      },
      { key: 'details', loader: 'always' },
    );
  }

  /** The logo goes first, since the organisation is saved with its place. Without it the organisation is saved all the same. */
  saveTenant(logo: PickedFile | undefined, ...[entries, ...others]: Entered) {
    // Taken before anything is awaited, so that finish compares with the session in which saving
    // began.
    const isSameSession = rememberSession();
    // These three outlive a single attempt. When save runs again, a logo that was uploaded is not
    // uploaded twice, and one that failed is tried once more.
    let uploaded: { logoUrl?: string } | undefined;
    let logoLeft = logo;
    let rest: Rest | undefined;
    const saveLogo = async () => {
      uploaded ??= logoLeft && (await this.uploadImage(logoLeft));
      if (uploaded) logoLeft = undefined;
      return uploaded;
    };
    const save = async (): Promise<Result<Saved>> => {
      const tenant = { ...entries, ...(await saveLogo()) };
      const request = this.getRequestObject(tenant, ...others);
      // Built from the same tenant as the request, so the place of the logo is in both.
      rest = this.getRest(tenant, ...others);
      // isSetUp chooses the shape of the request, but the id in it chooses the call.
      return request.id ? this.updateTenant(request) : this.createTenant(request);
    };
    const finish = async ({ tenantId, tokens }: Saved) => {
      // Whoever signed out meanwhile stays signed out.
      if (tokens && !isSameSession()) return;
      // Stored before saveRest, so that the second request runs with the tokens of the new
      // organisation.
      if (tokens) await this.saveTenantInfo(tokens);
      await this.saveRest(tenantId, rest);
      // True only when a logo was picked and its upload failed, as saveLogo clears logoLeft on
      // success.
      this.view.onTenantSaved(!!logoLeft);
      this.moveOn(isSameSession);
    };
    const { stored } = this;
    // Without a loaded record, before the set-up is complete, or where unchangedRequest gives
    // nothing, there is no base to compare with and the whole request is sent.
    const opened = stored && this.isSetUp(entries) && unchangedRequest(stored);
    if (!opened) return this.send(save, finish, { creates: !this.isSetUp(entries) });
    return this.sendChange(
      {
        stored,
        unchanged: (record) => unchangedRequest(record) ?? opened,
        changed: this.getRequestObject(entries, ...others),
        read: () => this.repository.getTenantDetails(Number(stored.id)),
        // The upload waits until an update is really sent. Its place is laid over the request here
        // because the changed one is built from the entries alone.
        update: async (request) => this.updateTenant({ ...request, ...(await saveLogo()) }),
      },
      finish,
    );
  }

  getRequestObject(...entered: Entered): OrganisationRequest {
    const entries = this.gather(...entered);
    return this.isSetUp(entries.tenant) ? getUpdateRequest(entries) : getCreateRequest(entries);
  }

  /** What the request that creates an organisation can't carry. */
  getLeftOut(...entered: Entered) {
    return getLeftOut(this.gather(...entered));
  }

  removeTenant(tenantId: number, password: string) {
    const isSameSession = rememberSession();
    // If the session has changed by the time the deletion is answered, the reset is skipped.
    return this.send(
      () => this.authRepository.deleteTenant(tenantId, password),
      (removed) => isSameSession() && this.resetTenants(removed),
      // Nothing is deleted by a mere "Try Again".
      { onError: (error) => handleError(error, () => this.getTenantDetails(tenantId)) },
    );
  }

  /** The last day of the year that starts on this day. */
  getPlusOneYearDate(date?: Date) {
    // Day 0 rolls back into the month before: 1 April 2026 becomes day 0 of April 2027, which is
    // 31 March 2027.
    return asDay(date && new Date(date.getFullYear() + 1, date.getMonth(), date.getDate() - 1));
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

  /**
   * Needs both an id and a completed set-up, so an organisation that exists but was never set up
   * is still sent in the shape of a new one.
   */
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

  private async createTenant(request: OrganisationRequest): Promise<Result<Saved>> {
    // The refresh token goes along, and the answer brings the tokens that finish stores.
    const answer = await this.repository.createTenant(Object.assign(request, { refreshToken: this.session.getRefreshToken(), userId: nobodysId }));
    return answer.success ? { ...answer, data: { tenantId: answer.data.tenantId, tokens: answer.data.authenticationResultType } } : answer;
  }

  private async updateTenant(request: OrganisationRequest): Promise<Result<Saved>> {
    // Written into the request itself, which both callers have just built for this call.
    if (this.session.isTenantBookKeeper()) request.isBookkeeper = true;
    const answer = await this.repository.updateTenant(request);
    return answer.success ? { ...answer, data: { tenantId: answer.data.id as number } } : answer;
  }

  private async uploadImage(image: PickedFile) {
    const { success, data } = await this.repository.uploadFile(image);
    // A failed upload is no error for the save: undefined adds no field to the request, and the
    // logo stays in logoLeft.
    if (!success) return undefined;
    this.view.onLogoUploaded(data?.relativePath);
    return { logoUrl: data?.relativePath };
  }

  private async saveTenantInfo(tokens: TokenAnswer) {
    await saveTokens(tokens);
    // Not awaited, so neither its duration nor its failure holds up the save.
    saveDefaultAccountsInCache().catch(() => {});
  }

  private async saveRest(tenantId: number, rest?: Rest) {
    if (!rest) return;
    // The id is spread last, so that of the new organisation wins over one in the prepared
    // request.
    const { error } = await this.repository.updateTenantData({ ...rest.request, id: tenantId });
    // Repeats for as long as the view answers yes. A no ends it quietly, and finish goes on to
    // report the organisation as saved.
    if (error && (await this.view.onPartlySaved(error, rest.leftOut))) await this.saveRest(tenantId, rest);
  }

  private async resetTenants(removed: TenantRemoved | null) {
    // Noted afresh before the reset, so that moveOn sees whether the reset itself changed the
    // session.
    const isSameSession = rememberSession();
    await this.repository.resetTenants(removed);
    this.view.onTenantRemoved();
    this.moveOn(isSameSession);
  }

  /** The form has been told before: once it is closed, it hears nothing any more. */
  private moveOn(isSameSession: () => boolean) {
    // Home is opened only after a change of session, and not if that change left no token.
    if (!isSameSession() && this.session.getToken()) openHome();
  }
}
