import { jwtDecode } from 'jwt-decode';
import { CookiesURLS, type ROUNDING_METHOD, type TaxComplianceCode, TaxComplianceSupported } from '@/core/constants/AppConstants';
import { getCountryInfo } from '@/core/constants/countries';
import { taxCountries } from '@/core/constants/countryRules';
import { cookies } from '@/platform/cookies';
import { CurrencyManager } from './CurrencyManager';
import type {
  AppCustomization,
  AppPermissions,
  ApprovalCondition,
  BookKeeperUser,
  IamUser,
  IdTokenClaims,
  PeopleTenant,
  PeopleUser,
  RolesPermission,
  TableConfiguration,
  Tenant,
  User,
} from './records';

/** What was loaded for the signed-in user and the selected organisation. */
interface Loaded {
  zelkUser?: User;
  userPermissions?: AppPermissions[];
  userRolesPermission?: RolesPermission;
  zelkTenant?: Tenant;
  bookKeeperUserData?: BookKeeperUser;
  tenantSetupStatus?: boolean;
  tenantIsComplianceSaved?: boolean;
  peopleTenant?: PeopleTenant | null;
  peopleUser?: PeopleUser;
  appCustomization?: AppCustomization;
  iamUser?: IamUser;
  tableConfiguration?: TableConfiguration[];
  approvalConditionData?: ApprovalCondition[];
}

/** The session in memory. It never touches the stored one (storedSession.ts). */
export class TokenManager {
  private static instance?: TokenManager;
  private token: string | null = null;
  private refreshToken: string | null = null;
  private claims: IdTokenClaims = {};
  private loaded: Loaded = {};

  static shared(): TokenManager {
    TokenManager.instance ??= new TokenManager();
    return TokenManager.instance;
  }

  /** No request sends the access token; it is only stored. */
  setTokens(idToken: string | null, _accessToken: string | null, refreshToken: string | null) {
    this.token = idToken || null;
    this.refreshToken = refreshToken || null;
    this.claims = readClaims(this.token);
    for (const url of CookiesURLS) this.setCookie(url);
  }

  /** Signs the suite's web pages in, which the app shows in web views. Where that fails, they ask for a sign-in themselves. */
  setCookie(url: string) {
    if (!this.token) return;
    const values = { Cookie: 'cookie_consent_user_accepted=true', 'x-access-token': this.token };
    for (const [name, value] of Object.entries(values)) cookies.write({ name, value }, [url]).catch(() => {});
  }

  /** Ends once the web pages are signed out for good. */
  async removeCookies() {
    await Promise.all(['Cookie', 'x-access-token'].map((name) => cookies.remove(name, CookiesURLS)));
    await cookies.flush();
  }

  /** Drops everything but the tokens, so that nobody works with the rights or the organisation of whoever was signed in before. */
  forgetUser() {
    this.loaded = {};
    CurrencyManager.getCurrencyInstance().setCurrencyConfig([]);
  }

  getToken() {
    return this.token;
  }

  getRefreshToken() {
    return this.refreshToken;
  }

  /** The empty record without an id token, or with one that can't be read. */
  getIdTokenDecoded(): IdTokenClaims {
    return this.claims;
  }

  /** Whether an id token speaks for the user and the organisation that are signed in now. A former one's answers can still arrive. */
  isForSession(idToken?: string | null) {
    const { userId, tenantId } = readClaims(idToken);
    return userId === this.claims.userId && tenantId === this.claims.tenantId;
  }

  getLoggedInUserId() {
    return this.claims.userId;
  }

  isTenantBookKeeper() {
    return this.claims.book_keeper === true;
  }

  hasTenantInToken() {
    return typeof this.claims.tenantId === 'number' && this.claims.tenantId > 0;
  }

  getTaxResidency(): string | undefined {
    return this.claims.taxResidency?.toLowerCase();
  }

  getTaxComplianceCode(): TaxComplianceCode | '' {
    const code = this.supportedResidency();
    return this.isCompliant(code) ? code : '';
  }

  /** What the paths of requests carry whose records depend on the organisation's country. */
  getPrefixUsingIdToken(): `/${string}` | '' {
    const code = this.supportedResidency();
    return code && taxCountries[code].inPath && this.isCompliant(code) ? `/${code}` : '';
  }

  private supportedResidency(): TaxComplianceCode | '' {
    const residency = this.getTaxResidency();
    return TaxComplianceSupported.find((code) => code === residency) ?? '';
  }

  private isCompliant(code: TaxComplianceCode | '') {
    const { for: followers } = taxCountries[code];
    return followers === 'all' || this.claims.complianceEnabled === true || (followers === 'registered' && !!this.loaded.zelkTenant?.gstin);
  }

  setZelkUser(user?: User) {
    this.loaded.zelkUser = user;
  }

  getZelkUser() {
    return this.loaded.zelkUser;
  }

  setUserPermissions(permissions?: AppPermissions[]) {
    this.loaded.userPermissions = permissions;
  }

  getUserPermissions() {
    return this.loaded.userPermissions;
  }

  /** The organisation's owner may do everything. */
  checkUserPermission(code: string, appName = 'ERP') {
    const modules = (app: string) => this.loaded.userPermissions?.find((entry) => entry.appName === app)?.modules ?? [];
    return (
      modules('ORGANISATION').some((module) => module.code === 'm_organisation_owner') ||
      modules(appName).some((module) => module.code === code && module.active)
    );
  }

  setUserRolesPermission(permissions?: RolesPermission) {
    this.loaded.userRolesPermission = permissions;
  }

  getUserRolesPermission() {
    return this.loaded.userRolesPermission;
  }

  setSelectedTenant(tenant?: Tenant) {
    this.loaded.zelkTenant = tenant;
  }

  getSelectedTenant() {
    return this.loaded.zelkTenant;
  }

  getSelectedTenantCountry() {
    return this.loaded.zelkTenant?.country ?? '';
  }

  getFirstBillingAddress() {
    return this.loaded.zelkTenant?.billingAddresses?.[0];
  }

  getDepartmentLabel() {
    return this.loaded.zelkTenant?.additionalSettings?.LOCATION?.locationLabel;
  }

  getDecimalScale() {
    return this.loaded.zelkTenant?.decimalScale || 2;
  }

  getDocumentRoundOffMethod() {
    const rounding = this.loaded.zelkTenant?.additionalSettings?.ROUND_OFF;
    return rounding?.autoRoundOff ? (rounding.roundingMethod as keyof typeof ROUNDING_METHOD | undefined) : undefined;
  }

  setTenantSetupState(completed?: boolean) {
    this.loaded.tenantSetupStatus = completed;
  }

  isOrgSetupCompleted() {
    return this.loaded.tenantSetupStatus;
  }

  setTenantIsComplianceSaved(saved?: boolean) {
    this.loaded.tenantIsComplianceSaved = saved;
  }

  isComplianceSaved() {
    return this.loaded.tenantIsComplianceSaved === true;
  }

  setBookKeeperUserInfo(user?: BookKeeperUser) {
    this.loaded.bookKeeperUserData = user;
  }

  isBookKeeperOwner() {
    return this.loaded.bookKeeperUserData?.isDefaultUser ?? false;
  }

  /** Null: the HR service doesn't know the organisation. */
  setPeopleTenant(tenant?: PeopleTenant | null) {
    this.loaded.peopleTenant = tenant;
  }

  /** Undefined while nothing is known. */
  getPeopleTenant() {
    return this.loaded.peopleTenant;
  }

  /** The currency of HR amounts. */
  getPeopleTenantCurrency() {
    const { peopleTenant, zelkTenant } = this.loaded;
    if (!peopleTenant || peopleTenant.currency === '') return zelkTenant?.currency;
    return peopleTenant.currency ?? getCountryInfo(peopleTenant.countryCode ?? '')?.currencyCode;
  }

  setPeopleUser(user?: PeopleUser) {
    this.loaded.peopleUser = user;
  }

  getPeopleUser() {
    return this.loaded.peopleUser;
  }

  setTenantAppCustomization(customization?: AppCustomization) {
    this.loaded.appCustomization = customization;
  }

  getAppCustomization() {
    return this.loaded.appCustomization;
  }

  setIamUser(user?: IamUser) {
    this.loaded.iamUser = user;
  }

  getIamUser() {
    return this.loaded.iamUser;
  }

  setTableConfiguration(tables?: TableConfiguration[]) {
    this.loaded.tableConfiguration = tables;
  }

  getTableConfiguration() {
    return this.loaded.tableConfiguration;
  }

  setApprovalConditionData(conditions?: ApprovalCondition[]) {
    this.loaded.approvalConditionData = conditions;
  }

  getApprovalConditionData() {
    return this.loaded.approvalConditionData;
  }
}

function readClaims(idToken?: string | null): IdTokenClaims {
  try {
    return (idToken && jwtDecode<IdTokenClaims>(idToken)) || {};
  } catch {
    return {};
  }
}
