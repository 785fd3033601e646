import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { ClaimsPage, ClaimType, ExpenseClaim } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

/** A view's claims come whole, in one answer. */
export class ClaimsListPresenter extends ListPresenter<ExpenseClaim, { view: ClaimType }, ClaimsPage> {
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

  /** Claims are never deleted, so an empty answer doesn't take away those that are known. */
  protected read({ content }: ClaimsPage) {
    return { rows: content?.length ? content : this.held, last: true };
  }
}
