/*
 * Changes who belongs to the organisation and which roles they have, and tells how roles are shown
 * for the managed apps. An update works out the differences, then removes, adds and assigns one
 * step after another. Every role is given through one private method, which records refusals in
 * shared state; the next update reads them and tries again. Membership of the attendance group
 * follows in the background and doesn't hold up the caller.
 */
import type { IconName } from '@/component/picture/Icon';
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { tellUnfinished } from '@/core/errors/tellUnfinished';
import type { DeviceContact } from '@/core/format/deviceContacts';
import { strings } from '@/core/localisation/strings';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Failure, noneIfRefused, type Result } from '@/core/network/result';
import { minus } from '@/core/permissions/members';
import {
  getAttendanceRoleName,
  getERPRoleName,
  getExpenseRoleName,
  getOrgRoleName,
  RL_SC_ATTENDANCE_USER,
  RL_SC_EXPENSE_USER,
  RL_SC_ORG_ADMIN,
  RL_SC_ORG_USER,
  RoleModule,
} from '@/core/permissions/roles';
import type { User } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import { UserApiClient } from '@/features/landing/data/UserApiClient';
import { AttendanceGroupApiClient } from './AttendanceGroupApiClient';
import { AttendanceGroupMemberClient } from './AttendanceGroupMemberClient';
import { type GivenRole, memberChanges } from './memberChanges';
import { RoleGroupApiClient } from './RoleGroupApiClient';

const { ORGANISATION, ERP, ATTENDANCE, EXPENSE } = RoleModule;

const ic_organisation_placeholder = 'business';

/** The apps whose roles are managed here. */
const managedApps = new Map<string, { roleOf(user: User): string | undefined; picture: IconName }>([
  [ORGANISATION, { roleOf: getOrgRoleName, picture: ic_organisation_placeholder }],
  [ERP, { roleOf: getERPRoleName, picture: 'menu-book' }],
  [ATTENDANCE, { roleOf: getAttendanceRoleName, picture: 'schedule' }],
  [EXPENSE, { roleOf: getExpenseRoleName, picture: 'receipt-long' }],
]);

/**
 * What everyone gets on joining, one role per app. ERP is managed here too but has no role in this
 * list.
 */
const memberRoles = [
  [ORGANISATION, RL_SC_ORG_USER],
  [ATTENDANCE, RL_SC_ATTENDANCE_USER],
  [EXPENSE, RL_SC_EXPENSE_USER],
] as const;

/**
 * The order of the results decides which failure is reported. Without any, it answers a success
 * that holds null.
 */
const firstFailure = (results: Result<unknown>[]): Result<unknown> => results.find(({ success }) => !success) ?? answered(null);

/** The members of the organisation and their roles. Ids are decimal text. */
export class OrgUsersRepository extends BaseRepository {
  private readonly users = new UserApiClient();
  private readonly tenants = new TenantApiClient();
  private readonly roleGroups = new RoleGroupApiClient();
  private readonly attendanceGroups = new AttendanceGroupApiClient();
  private readonly attendanceMembers = new AttendanceGroupMemberClient();
  /** What the last update was refused, for the next. */
  private refusedRoles: (GivenRole & { refusal: Failure })[] = [];

  readonly getUserList = forwarded(this.users, 'getUserList');
  readonly assignNewRole = forwarded(this.users, 'assignRole');
  readonly unassignRole = forwarded(this.users, 'unassignRole');
  readonly getUpdatedUser = forwarded(this.users, 'getZelkUser');
  readonly getRoleGroup = forwarded(this.roleGroups, 'getAll');
  readonly getRoleGroups = forwarded(this.roleGroups, 'getRoleGroups');

  getRegisteredUser(rows: (DeviceContact & { emails: string[] })[], showCached: (rows: DeviceContact[]) => void): Promise<Result<DeviceContact[]>> {
    // Cached rows reach the caller through the callback; the returned promise carries the answer
    // of the request.
    this.loadCache(CacheConstants.UserApiClient.getRegisteredUser, showCached);
    return this.users.getRegisteredUser(rows);
  }

  /** A step that fails doesn't stop the next, but whoever couldn't be added is given nothing. Answers the first failure that stands at the end. */
  async updateOrgMembers(oldAdmins: string[], oldMembers: string[], newAdmins: string[], newMembers: string[]) {
    const before = { admins: oldAdmins, members: oldMembers };
    // The refused roles have to be read here, before the next line clears them. The missing ones
    // are those still to be given from last time.
    const { removed, added, admins, members, missing } = memberChanges(before, { admins: newAdmins, members: newMembers }, this.refusedRoles);
    // Starts empty so that at the end it holds only what this run was refused.
    this.refusedRoles = [];
    // An empty list sends no request and counts as a success.
    const step = async (ids: string[], send: (ids: string[]) => Promise<Result<unknown>>) => (ids.length ? send(ids) : answered(null));

    const left = await step(removed, (ids) => this.removeMembers(ids));
    const joined = await step(added, (ids) => this.addMembers(ids));
    // Adding succeeds or fails for the whole list, so after a failure all of the added are left
    // out of the role steps below.
    const outside = joined.success ? [] : added;
    // One at a time, since each call rewrites the refused roles.
    for (const given of missing) await this.giveRole(given);
    await step(minus(admins, outside), (ids) => this.addAdminOrgRole(ids));
    await step(minus(members, outside), (ids) => this.addMemberOrgRole(ids));
    // Removing comes first, then joining, then the roles. Results of the role steps aren't
    // collected above because their failures are already in the refused roles, where a later
    // success for the same people and role has taken them out again.
    return firstFailure([left, joined, ...this.refusedRoles.map(({ refusal }) => refusal)]);
  }

  /** Somebody lacks a role that the last update was to give. */
  get lacksRoles() {
    return this.refusedRoles.length > 0;
  }

  /** The next update doesn't give these people those roles of the refused ones. */
  forgetRoles(ids: string[], isForgotten: (given: GivenRole) => boolean) {
    this.refusedRoles = this.refusedRoles.flatMap((given) => {
      // If a role was refused for 4 and 9, forgetting 4 leaves an entry for 9. Forgetting both
      // leaves no ids, and the entry goes, which lacksRoles relies on.
      const others = isForgotten(given) ? minus(given.ids, ids) : given.ids;
      return others.length ? { ...given, ids: others } : [];
    });
  }

  /** Answers whether they are in the organisation, whatever becomes of their roles. */
  async addMembers(ids: string[]) {
    const joined = await this.tenants.addMembers(ids);
    // Whoever didn't join gets neither roles nor a place in the attendance group.
    if (!joined.success) return joined;
    // The result isn't returned, but a refusal stays recorded for lacksRoles and the next update.
    await this.addMemberOrgRole(ids);
    void this.addMemberToDefaultAttendanceGroup(ids);
    return joined;
  }

  /** Whoever stays in the organisation stays on the time clock too. */
  async removeMembers(ids: string[]) {
    const removed = await this.tenants.removeMembers(ids);
    // Runs only after the removal has succeeded, and isn't awaited.
    if (removed.success) void this.removeMemberFromDefaultAttendance(ids);
    return removed;
  }

  async addMemberOrgRole(ids: string[]) {
    const results: Result<unknown>[] = [];
    // In sequence, and a refusal doesn't keep the next app's role from being tried.
    for (const [appName, role] of memberRoles) results.push(await this.giveRole({ appName, role, ids }));
    return firstFailure(results);
  }

  addAdminOrgRole(ids: string[]) {
    return this.giveRole({ appName: ORGANISATION, role: RL_SC_ORG_ADMIN, ids });
  }

  /** Nobody waits for it. A failure is told, and offers to add those who are missing. */
  async addMemberToDefaultAttendanceGroup(ids: string[]) {
    // Remembered before the first request, so that a failure arriving in another session raises no
    // message there.
    const isSameSession = rememberSession();
    const groups = noneIfRefused(await this.getAttendanceGroups(), []);
    const group = groups.data?.[0];
    const membership = group && { attendance_group_id: group.id, short_code: RL_SC_ATTENDANCE_USER, is_tracking: true, role_code: RL_SC_ATTENDANCE_USER };
    // Without a group, the answer of the group lookup stands for each person. A failed lookup thus
    // counts as a failure for everyone, and a successful one without groups as none.
    const answers = await Promise.all(ids.map((user_id) => (membership ? this.attendanceMembers.create({ user_id, ...membership }) : groups)));
    const failure = answers.find(({ success }) => !success);
    if (!failure?.error || !isSameSession()) return;
    // The answers keep the order of the ids, whichever arrives first. If the second of 5, 6 and 7
    // fails, only 6 is tried again, so nobody is added twice.
    const missing = ids.filter((_, place) => !answers[place]?.success);
    const retry = () => void this.addMemberToDefaultAttendanceGroup(missing);
    tellUnfinished(strings('alert'), strings('attendance_group_missed'), failure.error, retry);
  }

  /** Nobody waits for it, and nobody hears of its failure. */
  async removeMemberFromDefaultAttendance(ids: string[]) {
    const group = (await this.getAttendanceGroups()).data?.[0];
    // Without a group there is no membership to end.
    if (!group) return;
    const { data: answer } = await this.attendanceMembers.getMemberByAttendanceGroup({ attendance_group_id: [String(group.id)] });
    // Turns user ids into membership ids, which deleting needs. User ids may arrive as numbers
    // while ids here are text, hence the conversion: user 12 matches '12'. Rows without an id are
    // skipped, but an id of 0 would count.
    const ended = (answer?.data ?? []).flatMap(({ id, user_id }) => (id != null && ids.includes(String(user_id)) ? id : []));
    if (ended.length) await this.attendanceMembers.deleteAttendanceGroupMember({ attendance_group_member_id: ended });
  }

  /** Whether the app is one whose roles are managed here. */
  check(appName: string) {
    return managedApps.has(appName);
  }

  getSelectedRole(appName: string, user: User) {
    const app = managedApps.get(appName);
    // Undefined means that the app isn't managed here; a managed app in which the user has no role
    // gives the no-access label.
    return app && (app.roleOf(user) ?? strings('label_no_access'));
  }

  getListRoleIcon(appName: string): IconName {
    // An app that isn't managed here gets the organisation's picture.
    return managedApps.get(appName)?.picture ?? ic_organisation_placeholder;
  }

  private async giveRole({ appName, role, ids }: GivenRole) {
    const result = await this.assignNewRole({ appName, roleGroup: [role], userIds: ids });
    // Older refusals of this role for these people go first, whatever the outcome, so the newest
    // result replaces them. After the push below, this would erase the refusal just recorded.
    this.forgetRoles(ids, (given) => given.role === role);
    if (!result.success) this.refusedRoles.push({ appName, role, ids, refusal: result });
    return result;
  }

  /** The first one is the default. */
  private getAttendanceGroups() {
    return this.attendanceGroups.getAttendanceGroupByTenant({ tenant_id: [String(TokenManager.shared().getSelectedTenant()?.id)] });
  }
}
