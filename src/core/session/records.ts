import type { TaxComplianceCode } from '@/core/constants/AppConstants';

/** What the app reads from the id token. */
export interface IdTokenClaims {
  tenantId?: number;
  userId?: number;
  iamUserId?: string | number;
  taxResidency?: string;
  complianceEnabled?: boolean;
  book_keeper?: boolean;
  /** When the token runs out, in seconds since 1970. */
  exp?: number;
}

export interface TokenAnswer {
  idToken: string;
  accessToken: string;
  refreshToken: string;
}

/** A role that the user holds in one app of the suite, within the selected organisation. */
export interface RoleEntry {
  appName: string;
  roleGroup: string;
  roleShortCode?: string;
  permissions?: PermissionTriple;
}

export interface PermissionTriple {
  can_read: boolean;
  can_write: boolean;
  can_delete: boolean;
}

export interface User {
  id?: number;
  iamUserId?: string | number;
  email?: string | null;
  contact?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  userName?: string | null;
  appUserRoleXrefs?: RoleEntry[];
}

export interface Address {
  address1?: string;
  address2?: string;
  city?: string;
  state?: string;
  postalCode?: string;
  country?: string;
  preferred?: boolean;
}

/** An organisation, as far as screens of every subsystem read it. What only the organisation form reads is declared with that form. */
export interface Tenant {
  id?: number;
  name?: string;
  country?: string;
  currency?: string;
  numberFormat?: string;
  decimalScale?: number;
  dateFormat?: string | null;
  bookBeginningStartDate?: string | null;
  financialStartDate?: string | null;
  multicurrencyEnabled?: boolean;
  /** Each kind of document has number formats of its own. */
  useSeparateSequenceFormat?: boolean;
  allowNegativeInventory?: boolean;
  gstin?: string | null;
  gstRegistered?: boolean;
  /** Whether a Singaporean organisation sends e-invoices. */
  peppolOptIn?: boolean | null;
  exciseApplicable?: boolean;
  logoUrl?: string | null;
  billingAddresses?: Address[];
  shippingAddresses?: Address[];
  additionalSettings?: {
    ACCOUNT?: { showCardCashBankAccountsOnly?: boolean };
    LOCATION?: { locationLabel?: string };
    ROUND_OFF?: { autoRoundOff?: boolean; roundingMethod?: string };
    [section: string]: unknown;
  } | null;
}

/** What the user may do in one app of the suite: codes and whether each is active. */
export interface AppPermissions {
  appName: string;
  modules: { code: string; active: boolean }[];
}

/** Permission codes granted by the user's roles, by app. */
export type RolesPermission = Record<string, string[]>;

/** The bookkeeper team's record of the signed-in user. */
export interface BookKeeperUser {
  isDefaultUser?: boolean;
  manageClient?: boolean;
}

/** The identity service's record of the signed-in user. */
export interface IamUser {
  /** Set for accounts that sign in through Google or Apple. */
  socialAuth?: unknown;
}

/** The organisation as the HR service knows it. */
export interface PeopleTenant {
  tenantId?: number | string;
  currency?: string;
  countryCode?: string;
  enableShiftManagement?: boolean | null;
  /** Every punch carries a photo. */
  isAttendanceAttachmentsEnabled?: boolean | null;
}

/** The HR service's ids of employees and teams. They are only handed back and compared. */
export type PeopleId = number | string;

export interface PeopleTeamMember {
  userId: PeopleId;
  firstName?: string | null;
  lastName?: string | null;
  /** "USER" or "MANAGER". */
  roles?: string[] | null;
}

export interface PeopleTeam {
  teamId: PeopleId;
  name?: string | null;
  /** The "default" team can't be deleted. */
  type?: string | null;
  members?: PeopleTeamMember[] | null;
}

/** A person as the HR service knows them. */
export interface PeopleUser {
  userId?: PeopleId;
  iamUserId?: number | string;
  tenantId?: number | string;
  firstName?: string | null;
  lastName?: string | null;
  roles?: { appName?: string; name: string }[] | null;
  teams?: PeopleTeam[] | null;
  dateOfConfirmation?: string | null;
}

export interface AppCustomization {
  customLabels?: { customLabelPair?: { en?: Record<string, string> } };
}

/** One of the organisation's generic tables. */
export interface TableConfiguration {
  _id: string;
  objectType: string;
  columnsMetaData: { id: string; columnCode: string }[];
}

/** A rule that decides which documents need approval. Only the documents' own code looks inside. */
export type ApprovalCondition = Record<string, unknown>;

/** A currency that the organisation uses. */
export interface CurrencyConfiguration {
  currencyCode: string;
  currencyName?: string | null;
  currencySymbol: string;
  /** Units of this currency for one of the organisation's own. */
  currencyExchangeRate: number;
  exchangeRateDate?: string | null;
  currencyStatus?: 'ACTIVE' | 'INACTIVE';
}

export type { TaxComplianceCode };
