import { handleError } from '@/core/errors/showErrors';
import type { Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { type ExpenseCategory, type GroupClaimBody, type ManualEntryData, singleClaimRecord } from '../data/claims';
import { completeClaim, completeGroup, type DraftClaim, draftOf, tellStillDraft } from '../data/completeClaim';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { ClaimStatus } from '../data/statuses';

interface ManualEntryView {
  showCategories(categories: ExpenseCategory[]): void;
  onSaved(draft?: ManualEntryData): void;
}

/** Serves both forms. */
export class ManualEntryPresenter extends Presenter<ManualEntryView> {
  private readonly repository = new ExpenseClaimsRepository();
  /** What the single form has created and not yet completed. Saving again goes on with it. */
  private draft?: DraftClaim;

  /** A claim can be filed without them. */
  getCategories(isAdmin: boolean) {
    this.load(() => this.repository.getCategories(isAdmin), this.view.showCategories, { loader: 'never' });
  }

  createMultipleExpenseClaim(body: GroupClaimBody) {
    return this.send(
      () => this.repository.createMultipleExpenseClaim(body),
      (created) => {
        void completeGroup(body, created);
        this.view.onSaved(body.expneses.find(({ status }) => status === ClaimStatus.DRAFT));
      },
    );
  }

  createExpenseClaim(entry: ManualEntryData) {
    return this.send(
      () => this.fileWithPictures(entry),
      () => this.view.onSaved(),
      { onError: (error, retry) => (this.draft ? tellStillDraft([entry.merchant], error, retry) : handleError(error, retry)) },
    );
  }

  private async fileWithPictures(entry: ManualEntryData): Promise<Result<unknown>> {
    const record = singleClaimRecord(entry);
    if (!this.draft) {
      const created = await this.repository.createExpenseClaim(record);
      if (!created.success || record.status !== ClaimStatus.DRAFT) return created;
      this.draft = draftOf(created.data);
    }
    return completeClaim(this.draft, record, entry.attachmentImageArray);
  }
}
