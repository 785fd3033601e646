/*
 * Puts the leave and people clients behind one object for the screens. Three reads also offer a
 * cached copy through onCached, while the returned promise brings the server's answer; the
 * remaining calls are passed straight on to a client. A screen that gives onCached must therefore
 * be ready to be filled twice, first from the cache and then from the network.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { forwarded } from '@/core/network/forwarded';
import { applicationListKey, ELeavesApiClient, leavesListKey } from './ELeavesApiClient';
import type { LeaveApplication, LeaveModule } from './leaveRecords';
import { PeopleApiClient } from './PeopleApiClient';
import type { PeopleAccount } from './peopleRecords';

/** What the leave screens ask: the account, leave, holidays, employees and teams. */
export class ELeavesRepository extends BaseRepository {
  /**
   * Both clients must stay above the forwarded fields: class fields are set from top to bottom,
   * and forwarded receives the client at that moment.
   */
  private readonly leaves = new ELeavesApiClient();
  private readonly people = new PeopleApiClient();

  getAccountInfo(onCached?: (account: PeopleAccount) => void) {
    // The cache read isn't awaited, so it doesn't hold up the request that follows.
    this.loadCache(CacheConstants.PeopleClient.getAccountInfo, onCached);
    return this.people.getAccountInfo();
  }

  getApplicationList(status: string, page: number, limit: number, module: LeaveModule, onCached?: (list: LeaveApplication[]) => void) {
    // The key comes from the same function that the client uses when it stores the list.
    this.loadCache(applicationListKey(status), onCached);
    return this.leaves.getApplicationList(status, page, limit, module);
  }

  /** The cached copy is the first page's bare list. */
  getLeavesList(module: LeaveModule, page: number, status: string, onCached?: (list: LeaveApplication[]) => void) {
    // Only page 1 has a cached copy. Offering it for page 2 would hand the screen the first page's
    // entries once more.
    if (page === 1) this.loadCache(leavesListKey(module, status), onCached);
    return this.leaves.getLeavesList(module, page, status);
  }

  readonly updateLeaves = forwarded(this.leaves, 'updateLeaves');
  readonly cancelLeaves = forwarded(this.leaves, 'cancelLeaves');

  readonly getHolidayList = forwarded(this.people, 'getHolidayList');
  readonly saveHoliday = forwarded(this.people, 'saveHoliday');
  readonly updateHoliday = forwarded(this.people, 'updateHoliday');
  readonly deleteHoliday = forwarded(this.people, 'deleteHoliday');

  readonly getUserList = forwarded(this.people, 'getUserList');
  readonly getUserDetail = forwarded(this.people, 'getUserDetail');
  readonly verifyEmail = forwarded(this.people, 'verifyEmail');
  readonly deleteUser = forwarded(this.people, 'deleteUser');
  readonly addUser = forwarded(this.people, 'addUser');
  readonly updateUser = forwarded(this.people, 'updateUser');
  readonly getUserRoles = forwarded(this.people, 'getUserRoles');

  readonly getTeamList = forwarded(this.people, 'getTeamList');
  readonly getTeams = forwarded(this.people, 'getTeams');
  readonly deleteTeam = forwarded(this.people, 'deleteTeam');
  readonly getMemberList = forwarded(this.people, 'getMemberList');
  readonly updateTeam = forwarded(this.people, 'updateTeam');
  readonly createTeam = forwarded(this.people, 'createTeam');
}
