import { outdatedDecision } from '@/core/errors/conflicts';
import { answered, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { ClaimType, type ExpenseClaim, type ExpenseClaimAction } from '../data/claims';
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

  /** `refreshList` runs also when the pager was left before the answer came. */
  decide(seen: ExpenseClaim, action: ExpenseClaimAction, refreshList: () => void) {
    const { id } = seen;
    const leave = () => {
      refreshList();
      this.view.onDecided(id);
    };
    const decide = async (): Promise<Result<unknown>> => {
      const found = await this.repository.findClaim(id, ClaimType.ADMIN);
      if (!found.success) return found;
      const newest = found.data ?? seen;
      if (newest.status === statusAfter[action]) return answered(undefined);
      const isWaiting = newest.status === ClaimStatus.PENDING;
      if (isWaiting && isSameInput(claimed(newest), claimed(seen))) return this.repository.updateExpenses([id], action);
      if (isWaiting) this.view.showNewest(newest);
      else leave();
      return outdatedDecision(isWaiting);
    };
    return this.send(decide, leave);
  }
}
