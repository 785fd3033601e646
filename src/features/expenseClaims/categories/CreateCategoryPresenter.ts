/*
 * Loads the expense groups and sends a new category, with both outcomes handed to the view through
 * the base Presenter.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { ExpenseGroup, NewCategory } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

export class CreateCategoryPresenter extends Presenter<{ showGroups(page: { content?: ExpenseGroup[] | null }): void; onCreated(): void }> {
  private repository = new ExpenseClaimsRepository();

  setRepo(repository: ExpenseClaimsRepository) {
    this.repository = repository;
  }

  getExpenseGroups() {
    this.load(() => this.repository.getExpensesGroups(), this.view.showGroups);
  }

  /**
   * Hands back what send returns, as the form in CreateCategoryScreen passes it on to useForm.
   */
  createCategory(body: NewCategory) {
    return this.send(() => this.repository.createCategory(body), this.view.onCreated, { creates: true });
  }
}
