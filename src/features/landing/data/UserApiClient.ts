/*
 * Sends the requests about users, their roles and their organisations, and hands the outcome back
 * as a Result. The two look-ups by contact data answer at once with an empty list when the token
 * names no tenant. The methods that store something after waiting take a check from
 * rememberSession() before they wait and run it again on success, so an answer that arrives after
 * the session has changed is still returned but not stored. The session itself is shared through
 * TokenManager, from which the methods read the tenant, the user's id and the refresh token.
 */
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { isNotEmptyWithTrim } from '@/core/format/text';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import { answered, type Result } from '@/core/network/result';
import { getOrgMembers } from '@/core/permissions/members';
import type { RolesPermission, TokenAnswer, User } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { getUserDetails, PreferenceKeys, saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { preferences } from '@/platform/preferences';
import type { OrganisationEntry } from './records';

/** Somebody in the phone's contacts; `user` is who that is in the suite. */
export interface ContactEntry {
  /**
   * A missing number is sent as null and matches no user.
   */
  phone?: string | null;
  emails: string[];
  user?: User;
}

/**
 * Body of both assignRole() and unassignRole().
 */
export interface RoleAssignment {
  appName: string;
  /** Short codes of the roles. */
  roleGroup: string[];
  userIds: (number | string)[];
}

/**
 * One request carries the changed user, the roles to give and the apps to take roles from. Roles
 * are given by code, app and user, but taken away by app alone.
 */
export interface UserInfoUpdate {
  updateUserInfo: { id: number; user: User };
  assignUserRoleRequest: { roleGroup: string; rgShortCode: string; appName: string; userIds: number[] }[];
  unAssignUserRoleRequest: { apps: string[] };
}

/** The users of the suite, and what they may do in the organisation. */
export class UserApiClient extends BaseApiClient {
  private readonly session = TokenManager.shared();

  getPath() {
    return 'users';
  }

  async getUserIdByEmailContact(body: object): Promise<Result<unknown>> {
    // Without a tenant the data is an empty array, while an empty answer from the server becomes
    // an empty object below, so callers can't rely on one shape.
    if (!this.session.hasTenantInToken()) return nobody();
    const answer = await this.post<unknown>('/registered/id', body, { endsSession: false, mayBeEmpty: true });
    return answer.success ? { ...answer, data: answer.data ?? {} } : answer;
  }

  getUsersRole() {
    return this.get<{ permissions: RolesPermission }>('/roles');
  }

  /** Finds out who of the phone's contacts uses the suite, and marks them. */
  async getRegisteredUser<Entry extends ContactEntry>(contacts: Entry[]): Promise<Result<(Entry & ContactEntry)[]>> {
    if (!this.session.hasTenantInToken()) return nobody();
    const isSameSession = rememberSession();
    // The phones keep one place per contact, with null for a missing number, while the addresses
    // run together: two contacts with two and no addresses give two phones and two emails.
    const body = { emails: contacts.flatMap(({ emails }) => emails), phones: contacts.map(({ phone }) => phone ?? null) };
    const answer = await this.post<User[] | null>('/registered/contacts', body, { endsSession: false, list: true, mayBeEmpty: true });
    if (!answer.success) return answer;
    const users = answer.data || [];
    // Each map leads from a number or address to the lowest index among the users, so the index
    // also ranks the matches.
    const [byPhone, byEmail] = [firstPlaces(users, 'contact'), firstPlaces(users, 'email')];
    for (const entry of contacts) {
      const places = [byPhone.get(entry.phone), ...entry.emails.map((email) => byEmail.get(email))];
      // A miss counts as users.length, one past the end. With 3 users, a phone at 2 and an email
      // at 0 give min(2, 0) = 0, the earlier user; two misses give 3, where the array holds
      // nothing.
      const user = users[Math.min(...places.map((place) => place ?? users.length))];
      // This changes the caller's own entries. One without a match keeps the `user` it came with.
      if (user) entry.user = user;
    }
    if (isSameSession()) this.cacheManager.set(CacheConstants.UserApiClient.getRegisteredUser, JSON.stringify(contacts));
    return { ...answer, data: contacts };
  }

  /** The signed-in user. The session keeps the record. */
  async getUserDetails() {
    // Taken before the request, so that a change of session during the wait is noticed.
    const isSameSession = rememberSession();
    const answer = await this.getUserProfile(this.session.getIdTokenDecoded().userId as number);
    if (answer.success && isSameSession()) {
      this.session.setZelkUser(answer.data);
      this.sendUserAnalytics(answer.data);
      // Not awaited, and a failed write is ignored: the record in the session is already set by
      // then.
      preferences.set(PreferenceKeys.ZELK_USER, JSON.stringify(answer.data)).catch(() => {});
    }
    return answer;
  }

  sendUserAnalytics(user?: User) {
    const { EmailLink, MobileNumberLink } = MixPanelAnalyticsConstant;
    const reports = [
      [EmailLink, user?.email],
      [MobileNumberLink, user?.contact],
    ] as const;
    for (const [name, value] of reports) {
      // Missing and blank values are skipped, so a user without a number is reported by email
      // only.
      if (!value || !isNotEmptyWithTrim(value)) continue;
      MixPanelManager.shared().set(name, value);
      MixPanelManager.shared().track(name, { [name]: value });
      FirebaseAnalyticsUtil.trackValueEvent(name, value);
    }
  }

  getUserProfile(userId: number | string) {
    return this.get<User>(`/${userId}`);
  }

  getZelkUser(userId: number | string) {
    return this.getUserProfile(userId);
  }

  getUserByIds(body: object) {
    return this.post<User[]>('/info', body, { list: true });
  }

  /** The organisations that the user belongs to. */
  getUserTenants() {
    return this.get<OrganisationEntry[] | null>('/tenants', { list: true, mayBeEmpty: true });
  }

  /** Everybody in the organisation, by what they are there. */
  async getUserList() {
    // One request for up to 1000 users; no further page is fetched. A missing `content` counts as
    // an empty list.
    const answer = await this.get<{ content?: User[] }>(buildQueryParam([{ key: 'limit', value: '1000' }]));
    return answer.success ? { ...answer, data: getOrgMembers(answer.data?.content ?? []) } : answer;
  }

  /** The next request already goes to the new organisation. */
  async switchTenant(tenantId: number) {
    const isSameSession = rememberSession();
    // This is the imported function that reads the stored details, not the method of the same
    // name, which would ask the server.
    const { contact } = await getUserDetails();
    // An empty contact becomes undefined, which JSON leaves out, so the body then has no userName
    // at all.
    const body = { refreshToken: this.session.getRefreshToken(), userName: contact || undefined, tenantId };
    const answer = await this.post<TokenAnswer>('/switchtenant', body, { needs: 'idToken' });
    // Whoever signed out meanwhile stays signed out.
    if (answer.success && isSameSession()) void saveTokens(answer.data);
    return answer;
  }

  unassignRole(body: RoleAssignment) {
    return this.post('/roles/unassign', body, { always: true, mayBeEmpty: true });
  }

  assignRole(body: RoleAssignment) {
    return this.post('/roles/assign', body, { always: true, mayBeEmpty: true });
  }

  updateTenantUserInfo(body: UserInfoUpdate) {
    return this.post<User>('/update/info-role', body, { mayBeEmpty: true });
  }

  deleteTenantUserInfo(body: object) {
    return this.remove('/tenants-roles', body);
  }

  fetchFirebaseToken() {
    return this.get<unknown>('iam/token/firebase', { base: this.getBaseUrl() + this.getApiVersion() });
  }
}

/** Somebody without an organisation knows nobody in the suite. */
const nobody = () => answered<never[]>([]);

/** Where each number or address first occurs. An address book has thousands of entries, too many to search the users for each. */
function firstPlaces(users: User[], field: 'contact' | 'email') {
  // Empty values are not stored, so looking up a contact's missing phone finds nothing. Values
  // "a", "b", "a" give a = 0 and b = 1, as a repeated one keeps its first place.
  const places = new Map<string | null | undefined, number>();
  for (const [place, { [field]: value }] of users.entries()) if (value && !places.has(value)) places.set(value, place);
  return places;
}
