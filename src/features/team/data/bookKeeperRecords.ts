export const BookKeeperListType = { TEAM: 'TEAM', CLIENT: 'CLIENT' } as const;
export type BookKeeperListType = keyof typeof BookKeeperListType;

/** Goes back to the server as it came. */
export type BookKeeperId = number | string;

/** A row of a firm's team or of its clients. */
export interface BookKeeperRecord {
  id: BookKeeperId;
  tenantId?: BookKeeperId;
  firstName?: string | null;
  lastName?: string | null;
  fullName?: string | null;
  email?: string | null;
  /** "+", the calling code, the national number. */
  contact?: string | null;
  /** "ACTIVE", "INACTIVE" or "INVITED"; any other is shown as it comes. */
  status?: string | null;
  /** The firm's owner. */
  isDefaultUser?: boolean;

  /** A team member's membership in the team. */
  bkTeamId?: BookKeeperId | null;
  manageClient?: boolean;
  /** The first is the team member's role. */
  roleNames?: string[] | null;

  /** The owner of a client's organisation. */
  userId?: BookKeeperId;
  clientTenantId?: BookKeeperId;
  organizationName?: string | null;
}

/** What both forms say of their person. */
export interface PersonRequest {
  firstName: string;
  lastName: string;
  emailId: string;
  contact: string | null;
}

/** The organisation form's request for a new organisation. */
export interface ClientOrganisation {
  tenantName?: string | null;
  countryLookupCode?: string;
}

export interface ClientRequest {
  teamInfo: Pick<BookKeeperRecord, 'bkTeamId' | 'tenantId' | 'id'>[];
  webSignupRequest: PersonRequest & { organizationName?: string | null; password: string; isBookkeeper: true; isTeam: false; shouldSendEmail: false };
}

export interface NewClientRequest extends ClientRequest {
  orgSignUpRequest: ClientOrganisation & { userId?: BookKeeperId; isBookkeeper: false };
}

export interface ChangedClientRequest extends ClientRequest {
  id: BookKeeperId;
  clientDefaultUserId?: BookKeeperId;
  clientTenantId?: BookKeeperId;
}

export interface TeamRequest extends PersonRequest, Partial<Pick<BookKeeperRecord, 'bkTeamId' | 'tenantId' | 'id'>> {
  appName: 'ERP';
  roleGroup: string;
  bookkeeperTeamInfos: { tenantId?: BookKeeperId; id?: BookKeeperId }[] | null;
  password: string;
  isBookkeeper: true;
  isGoUser: true;
  shouldSendEmail: false;
}

export const isActive = ({ status }: BookKeeperRecord) => status?.toUpperCase() === 'ACTIVE';

/** A number and its decimal text are the same id; a missing one is nobody's. */
export const isSameId = (one?: BookKeeperId | null, other?: BookKeeperId | null) => one != null && String(one) === String(other);

/** How the home hears of what changes its tiles and its drawer. */
export interface BookKeeperCallbacks {
  /** The firm has a new owner. */
  bookKeeperCallback?(): void;
  /** A form was saved, so the user may have other clients now. */
  onAccessChanged?(): void;
}
