/*
 * Loads the figures of the dashboard and the role that decides which of them are needed. A refresh
 * asks for the user's own summary and for the roles side by side, and for everybody's summary only
 * after an answer that names an administrator. The role is remembered from one refresh to the
 * next.
 */
import { Presenter } from '@/core/screen/Presenter';
import { type ClaimStatusSummary, ClaimType, getUserRoleDetails, type RolesAnswer, type UserRoleDetails } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

interface DashboardView {
  showRole(details: UserRoleDetails): void;
  showPersonal(summary: ClaimStatusSummary[]): void;
  showAdmin(summary: ClaimStatusSummary[]): void;
}

export class ExpenseClaimsDashboardPresenter extends Presenter<DashboardView> {
  private repository = new ExpenseClaimsRepository();
  private isAdmin = false;

  setRepo(repository: ExpenseClaimsRepository) {
    this.repository = repository;
  }

  /** The role is asked for each time: an administrator who has lost it must not go on seeing everybody's claims, nor be refused them each time. */
  readonly refresh = () => {
    this.loadSummary(ClaimType.PERSONAL, this.view.showPersonal, 'first');
    // Has to be read before an answer overwrites the field.
    const wasAdmin = this.isAdmin;
    let isAsked = false;
    const takeRoles = (answer: RolesAnswer, cached: boolean) => {
      const details = getUserRoleDetails(answer);
      this.isAdmin = details.isAdmin;
      this.view.showRole(details);
      // The roles can arrive twice, from the cache and then afresh, and isAsked keeps that to one
      // request for the summary. A cached answer may start it on the first refresh, but for
      // someone already known as an administrator only the fresh one does.
      if (!details.isAdmin || isAsked || (cached && wasAdmin)) return;
      isAsked = true;
      this.loadSummary(ClaimType.ADMIN, this.view.showAdmin, 'never');
    };
    this.load<RolesAnswer>((showCached) => this.repository.getUserRoles(showCached), takeRoles, { key: 'roles', loader: 'never', catchesUp: true });
  };

  private loadSummary(view: ClaimType, show: (summary: ClaimStatusSummary[]) => void, loader: 'first' | 'never') {
    // An empty summary isn't handed on, so the view keeps the figures it has.
    this.load<ClaimStatusSummary[]>(
      (showCached) => this.repository.getStatusByClaimType(view, showCached),
      (summary) => summary.length && show(summary),
      { key: view, loader, catchesUp: true },
    );
  }
}
