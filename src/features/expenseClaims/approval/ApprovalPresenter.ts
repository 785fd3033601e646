import { Presenter } from '@/core/screen/Presenter';
import type { ExpenseClaimAction } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

export class ApprovalPresenter extends Presenter<{ onDecided(id: number): void }> {
  private readonly repository = new ExpenseClaimsRepository();

  /** `refreshList` runs also when the pager was left before the answer came. */
  decide(id: number, action: ExpenseClaimAction, refreshList: () => void) {
    return this.send(
      () => this.repository.updateExpenses([id], action),
      () => {
        refreshList();
        this.view.onDecided(id);
      },
    );
  }
}
