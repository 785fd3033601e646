/*
 * Feeds a paged list with expense categories by handing on the repository's answer.
 */
import { ListPresenter } from '@/core/lists/ListPresenter';
import type { ExpenseCategory } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

export class AdminSettingsPresenter extends ListPresenter<ExpenseCategory, object, ExpenseCategory[]> {
  private repository = new ExpenseClaimsRepository();

  setRepo(repository: ExpenseClaimsRepository) {
    this.repository = repository;
  }

  /**
   * Takes no page or filter, so each call asks for the same thing.
   */
  getPage() {
    return this.repository.getCategories(true);
  }
}
