/*
 * Loads what the leave dashboard shows, the account first and then the lists that the user's roles
 * call for. `reload` starts it all: each account that arrives sets the access flags, and from
 * there the own applications are loaded, and for admins, owners and team managers the pending
 * requests too.
 */
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { getZelkUserResolvedName } from '@/core/format/text';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { EleaveUtils } from '../data/EleaveUtils';
import type { LeaveApplication } from '../data/leaveRecords';
import type { PeopleAccount } from '../data/peopleRecords';

export interface LeaveAccess {
  name: string;
  hasAdminAccess: boolean;
  hasManagerAccess: boolean;
}

interface DashboardView {
  showAccess(access: LeaveAccess): void;
  showApplications(list: LeaveApplication[]): void;
  showRequests(list: LeaveApplication[]): void;
  showOffline(isOffline: boolean): void;
}

export class ELeavesDashboardPresenter extends Presenter<DashboardView> {
  private readonly repository = new ELeavesRepository();

  /** The account comes twice, cached and fresh; each list is asked for once. */
  readonly reload = () => {
    // Belongs to this one call and not to the presenter, so the next `reload` asks for both lists
    // again.
    const asked = { applications: false, requests: false };
    // An account that arrives after closing must not touch the session, hence the check first. If
    // the cached account has no manager rights and the fresh one does, `asked.requests` is still
    // false the second time, and the requests are loaded then.
    const showAccount = ({ user }: PeopleAccount) => {
      if (!this.isOpen) return;
      TokenManager.shared().setPeopleUser(user ?? undefined);
      const hasAdminAccess = EleaveUtils.checkAdminOrOwner(user);
      const hasManagerAccess = hasAdminAccess || EleaveUtils.checkManagerInAnyTeam(user);
      this.view.showAccess({ name: user ? getZelkUserResolvedName(user) : '', hasAdminAccess, hasManagerAccess });
      if (!asked.applications) this.getApplicationList();
      if (hasManagerAccess && !asked.requests) this.getApplicationRequestList();
      asked.applications = true;
      asked.requests ||= hasManagerAccess;
    };
    // Wraps the read to tell the view whether the network was missing. Success and any other
    // failure both set it back to false.
    const getAccount = async (showCached: (account: PeopleAccount) => void) => {
      const answer = await this.repository.getAccountInfo(showCached);
      this.view.showOffline(answer.error?.code === NETWORK_NOT_AVAILABLE);
      return answer;
    };
    this.load(getAccount, showAccount, { key: 'account' });
  };

  /**
   * Reads a single page of 1000, so the totals the dashboard makes of it cover no more than that.
   */
  private getApplicationList() {
    this.load((showCached) => this.repository.getApplicationList('', 1, 1000, 'applications', showCached), this.view.showApplications, {
      key: 'applications',
      catchesUp: true,
    });
  }

  /**
   * Unlike the own list it passes no `showCached`, so no earlier list of requests is shown while
   * this one loads.
   */
  private getApplicationRequestList() {
    this.load(() => this.repository.getApplicationList('pending', 1, 1000, 'requests'), this.view.showRequests, {
      key: 'requests',
      loader: 'never',
      catchesUp: true,
    });
  }
}
