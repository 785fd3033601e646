/*
 * Turns calls about employees, teams, holidays and the organisation into requests below `people/`,
 * which the base class sends. The methods name a path, a body where something is changed, and the
 * type of the answer, and hand back the base class's answer as it comes. `getMemberList` is the
 * exception: it looks into the answer, follows the page count with further requests and joins the
 * rows.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import { mapped, type Result } from '@/core/network/result';
import type { PeopleId, PeopleTenant } from '@/core/session/records';
import type { Employee, EmployeePage, Holiday, HolidayRequest, PeopleAccount, TeamPage, TeamRequest } from './peopleRecords';
import { totalPagesOf } from './queries';

/**
 * Goes with every POST and PUT here, whose answers are typed `unknown` because no caller gets a
 * shape to read from them.
 */
const unread = { mayBeEmpty: true };

/** The HR service: the organisation, its employees, teams and holidays. Pages count from 1. */
export class PeopleApiClient extends BaseApiClient {
  getPath() {
    return 'people/';
  }

  /** The organisation as the HR service knows it. */
  getPeopleTenant() {
    return this.get<{ tenant?: PeopleTenant }>('tenants');
  }

  /** The service knows the organisation from the token. */
  getTenantInfo(_tenantId?: PeopleId) {
    return this.getPeopleTenant();
  }

  getAccountInfo() {
    return this.get<PeopleAccount>('users/login/info', { cacheAs: CacheConstants.PeopleClient.getAccountInfo });
  }

  getUserInfo(userId: PeopleId) {
    return this.get<{ user?: Employee | null }>(`users/${userId}?getComponents=true&getCompliance=true`);
  }

  getEmployee() {
    return this.get<EmployeePage>('users');
  }

  /** The first 200. */
  getEmployeeData() {
    return this.get<EmployeePage>('users?limit=200&currentPage=0&orderBy.field=holidayDate&orderBy.order=asc');
  }

  /**
   * Ten to a page, the last changed first. It gives the one page asked for; `getMemberList` is
   * there for callers who need everybody.
   */
  getUserList(page = 1) {
    return this.get<EmployeePage>(`users?limit=10&currentPage=${page}&orderBy.field=updatedAt&orderBy.order=desc`);
  }

  /** All employees, also where the service gives them in pages. */
  async getMemberList(page = 1): Promise<Result<EmployeePage>> {
    // Page 1 is asked for without a page number. Page 3 adds `&currentPage=3`, whose ampersand
    // closes the empty `searchString=` before it.
    const others = page > 1 ? `&currentPage=${page}` : '';
    const answer = await this.get<EmployeePage>(`users?orderBy.field=updatedAt&orderBy.order=desc&searchString=${others}`, { needs: 'users' });
    // A failed page is returned as it is and ends the recursion. Without a page count
    // `totalPagesOf` gives 0, so page 1 is already the last.
    if (!answer.success || page >= totalPagesOf(answer.data)) return answer;
    // One that gives all at once may count pages all the same.
    const own = answer.data.users ?? [];
    // Compares by `userId` with this page's rows only. If the service counts 2 pages but sends the
    // same 30 people for both, the second adds nobody and 30 remain.
    const isNew = ({ userId }: Employee) => !own.some((known) => known.userId === userId);
    // The pages are asked for one after another and joined from the last back to the first, this
    // page's rows in front. A joined answer carries `users` alone, without the `filterConfig` of
    // its pages.
    return mapped(await this.getMemberList(page + 1), ({ users }) => ({ users: [...own, ...(users ?? []).filter(isNew)] }));
  }

  getUserDetail(id: PeopleId) {
    return this.get<unknown>(`tenants/${id}`);
  }

  getUserRoles() {
    return this.get<{ roles?: { name: string }[] | null }>('tenants/roles/details?module=user');
  }

  /** Those whose address is like this one, or their number. */
  verifyEmail(email: string) {
    return this.get<{ users?: Employee[] | number | null }>(`users?searchString=${typed(email)}&searchField=emailId`);
  }

  addUser(user: Partial<Employee>) {
    return this.post<unknown>('users', user, unread);
  }

  updateUser(user: Partial<Employee>) {
    return this.put<unknown>('users', user, unread);
  }

  deleteUser(userId: PeopleId) {
    return this.remove<unknown>(`users/${userId}`);
  }

  getTeams() {
    return this.get<TeamPage>('tenants/teams/list');
  }

  getTeamList(page = 1) {
    return this.get<TeamPage>(`tenants/teams/list?currentPage=${page}&limit=10&orderBy.order=desc&orderBy.field=updatedAt`);
  }

  /**
   * The service takes a list of teams here, so the one team is wrapped; `updateTeam` sends it
   * bare.
   */
  createTeam(team: TeamRequest) {
    return this.post<unknown>('tenants/teams', { teams: [team] }, unread);
  }

  updateTeam(team: TeamRequest) {
    return this.put<unknown>('tenants/teams', team, unread);
  }

  /**
   * A POST and not a DELETE, with the one id sent as a list in the body.
   */
  deleteTeam(teamId: PeopleId) {
    return this.post<unknown>('tenants/teams/delete', { teamIds: [teamId] }, unread);
  }

  /** The earliest 200. */
  getHolidayList() {
    return this.get<{ holidays?: Holiday[] | null }>('tenants/holidays?limit=200&currentPage=1&orderBy.field=holidayDate&orderBy.order=asc');
  }

  saveHoliday(holiday: HolidayRequest) {
    return this.post<unknown>('tenants/holidays', holiday, unread);
  }

  updateHoliday(holiday: HolidayRequest) {
    return this.put<unknown>('tenants/holidays', holiday, unread);
  }

  deleteHoliday(request: { holidayIds: PeopleId[] }) {
    return this.post<unknown>('tenants/holidays/delete', request, unread);
  }
}
