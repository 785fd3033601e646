import { handleError } from '@/core/errors/showErrors';
import { answered, mapped, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { confirmPeopleTenant } from '@/features/people/data/peopleTenant';
import { CreatedClaims } from '../data/CreatedClaims';
import { type ExpenseCategory, type ExpenseClaim, type GroupClaimBody, getClaimCurrency, type ManualEntryData, singleClaimRecord } from '../data/claims';
import { completeClaim, completeGroup, tellStillDraft } from '../data/completeClaim';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { ClaimStatus } from '../data/statuses';

interface ManualEntryView {
  showCategories(categories: ExpenseCategory[]): void;
  showCurrency(currency: string): void;
  onSaved(draft?: ManualEntryData): void;
}

/** The key of the single form's entry. */
const single = 0;

/** Serves both forms. */
export class ManualEntryPresenter extends Presenter<ManualEntryView> {
  private readonly repository = new ExpenseClaimsRepository();
  /** Saving again goes on with what was created before. */
  private readonly created = new CreatedClaims();
  private isAdmin = false;

  /** A draft is completed, and no second claim created. */
  open(isAdmin: boolean, draft?: ExpenseClaim) {
    this.isAdmin = isAdmin;
    if (draft) this.created.take(single, draft);
    // A claim can be filed without them, but a draft would lose the category that it has.
    this.load(() => this.repository.getCategories(isAdmin), this.view.showCategories, { loader: 'never', needed: !!draft?.category });
    const getCurrency = async () => {
      const employer = await confirmPeopleTenant();
      return employer.success ? answered(getClaimCurrency()) : employer;
    };
    this.load(getCurrency, this.view.showCurrency, { loader: 'never', needed: true, onError: 'silent' });
  }

  /** An administrator may have made one while the form is open, so each list of them asks again as it opens. */
  readonly renewCategories = () =>
    this.load(() => this.repository.getCategories(this.isAdmin), this.view.showCategories, { key: 'newest categories', loader: 'never', onError: 'silent' });

  /** The keys are those of the body's entries in their form. */
  createMultipleExpenseClaim(body: GroupClaimBody, keys: number[]) {
    const entries = body.expneses.map((entry, place) => ({ key: keys[place] ?? place, entry }));
    const create = (missing: ManualEntryData[]) =>
      this.repository.createMultipleExpenseClaim({ ...body, expneses: body.expneses.filter((entry) => missing.includes(entry)) });
    return this.send(
      () => this.created.create(entries, create),
      (created) => {
        void completeGroup(body, created);
        this.view.onSaved(body.expneses.find(({ status }) => status === ClaimStatus.DRAFT));
      },
      { creates: this.created.needsQuestion(entries) || undefined },
    );
  }

  createExpenseClaim(entry: ManualEntryData) {
    return this.send(
      () => this.fileWithPictures(entry),
      () => this.view.onSaved(),
      {
        creates: this.created.needsQuestion([{ key: single, entry }]) || undefined,
        onError: (error, retry) => {
          if (this.created.of(single) && entry.attachmentImageArray.length) tellStillDraft([entry.merchant], error, retry);
          else handleError(error, retry);
        },
      },
    );
  }

  private async fileWithPictures(entry: ManualEntryData): Promise<Result<unknown>> {
    const record = singleClaimRecord(entry);
    const created = await this.created.create([{ key: single, entry }], async () =>
      mapped(await this.repository.createExpenseClaim(record), (claim) => [claim]),
    );
    const draft = created.data?.[0];
    return draft && !draft.isComplete ? completeClaim(draft, record, entry.attachmentImageArray) : created;
  }
}
