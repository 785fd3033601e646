import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { type ClaimsPage, ClaimType, type ExpenseClaim, getUserRoleDetails, type RolesAnswer } from '../data/claims';
import { isArriving } from '../data/completeClaim';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { ClaimStatus } from '../data/statuses';

interface ClaimsListView {
  openDetails(claim: ExpenseClaim): void;
  openDraft(draft: ExpenseClaim): void;
  showRole(isAdmin: boolean): void;
}

/** A view's claims come whole, in one answer. */
export class ClaimsListPresenter extends ListPresenter<ExpenseClaim, { view: ClaimType }, ClaimsPage, ClaimsListView> {
  private repository = new ExpenseClaimsRepository();
  protected readonly options: ListOptions = { fixedLimit: true };

  setRepo(repository: ExpenseClaimsRepository) {
    this.repository = repository;
  }

  getPage({ view }: { view: ClaimType }, showCached: (page: ClaimsPage) => void) {
    if (view === ClaimType.ADMIN) this.confirmRole();
    return this.repository.getExpensesByClaimType(view, showCached);
  }

  /** Whoever has lost the role meanwhile must not go on reading everybody's claims. */
  readonly confirmRole = () => {
    const takeRole = (answer: RolesAnswer) => {
      const { isAdmin } = getUserRoleDetails(answer);
      this.view.showRole(isAdmin);
      if (!isAdmin && this.list.get().question.view === ClaimType.ADMIN) this.showView(ClaimType.PERSONAL);
    };
    this.load(() => this.repository.getUserRoles(), takeRole, { key: 'role', loader: 'never', onError: 'silent' });
  };

  /** The claims of the view before must never pass for those of this one. */
  showView(view: ClaimType) {
    this.changeRows(() => []);
    this.ask({ view });
  }

  /** An own draft can be filed. It is read anew: its row may be older than its filing, and a second one would lose its receipts. */
  open(claim: ExpenseClaim) {
    const isOwnDraft = claim.status === ClaimStatus.DRAFT && this.list.get().question.view === ClaimType.PERSONAL;
    if (!isOwnDraft || isArriving(claim)) return this.view.openDetails(claim);
    void this.send(
      () => this.repository.findClaim(claim.id, ClaimType.PERSONAL),
      (newest = claim) => {
        if (newest.status === ClaimStatus.DRAFT) return this.view.openDraft(newest);
        this.reload();
        this.view.openDetails(newest);
      },
    );
  }

  /** Claims are never deleted, so an empty answer doesn't take away those that are known. */
  protected read({ content }: ClaimsPage) {
    return { rows: content?.length ? content : this.held, last: true };
  }
}
