import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { type ClaimsPage, ClaimType, type ExpenseClaim } from '../data/claims';
import { isArriving } from '../data/completeClaim';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { ClaimStatus } from '../data/statuses';

interface ClaimsListView {
  openDetails(claim: ExpenseClaim): void;
  openDraft(draft: ExpenseClaim): void;
}

/** A view's claims come whole, in one answer. */
export class ClaimsListPresenter extends ListPresenter<ExpenseClaim, { view: ClaimType }, ClaimsPage, ClaimsListView> {
  private repository = new ExpenseClaimsRepository();
  protected readonly options: ListOptions = { fixedLimit: true };

  setRepo(repository: ExpenseClaimsRepository) {
    this.repository = repository;
  }

  getPage({ view }: { view: ClaimType }, showCached: (page: ClaimsPage) => void) {
    return this.repository.getExpensesByClaimType(view, showCached);
  }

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
      () => this.repository.fetchExpenseById(claim.id),
      (newest) => {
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
