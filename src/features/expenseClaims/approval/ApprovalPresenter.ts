import { outdatedDecision } from '@/core/errors/conflicts';
import { UnheardDecisions } from '@/core/errors/UnheardDecisions';
import { answered, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import type { ExpenseClaim, ExpenseClaimAction } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { ClaimStatus } from '../data/statuses';

interface ApprovalView {
  /** The claim no longer waits for a decision. */
  onDecided(id: number): void;
  /** It has been changed since it was shown. */
  showNewest(claim: ExpenseClaim): void;
}

/** All that a decision rests on, to be compared. */
const claimed = ({ merchant, totalAmount, taxAmount, category, expenseDate, otherDetails, attachments }: ExpenseClaim) => [
  merchant,
  totalAmount,
  taxAmount,
  category,
  expenseDate,
  otherDetails,
  attachments,
];

const statusAfter = { APPROVE: ClaimStatus.APPROVED, REJECT: ClaimStatus.REJECTED };

export class ApprovalPresenter extends Presenter<ApprovalView> {
  private readonly repository = new ExpenseClaimsRepository();
  private readonly unheardDecisions = new UnheardDecisions<ExpenseClaimAction>();

  /** `refreshList` runs also when the pager was left before the answer came. */
  decide(seen: ExpenseClaim, action: ExpenseClaimAction, refreshList: () => void) {
    const { id } = seen;
    const leave = () => {
      refreshList();
      this.view.onDecided(id);
    };
    const decide = async (): Promise<Result<unknown>> => {
      const newest = await this.repository.fetchExpenseById(id);
      if (!newest.success) return newest;
      const isWaiting = newest.data.status === ClaimStatus.PENDING;
      if (isWaiting && isSameInput(claimed(newest.data), claimed(seen))) {
        return this.unheardDecisions.send(id, action, () => this.repository.updateExpenses([id], action));
      }
      if (newest.data.status === statusAfter[action] && this.unheardDecisions.has(id, action)) return answered(undefined);
      if (isWaiting) this.view.showNewest(newest.data);
      else leave();
      return outdatedDecision(isWaiting);
    };
    return this.send(decide, leave);
  }
}
