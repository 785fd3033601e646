import { handleError } from '@/core/errors/showErrors';
import { answered, mapped, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { confirmPeopleTenant } from '@/features/people/data/peopleTenant';
import {
  ClaimType,
  type ExpenseCategory,
  type ExpenseClaim,
  type GroupClaimBody,
  getClaimCurrency,
  type ManualEntryData,
  singleClaimRecord,
} from '../data/claims';
import { completeClaim, completeGroup, type DraftClaim, draftOf, tellStillDraft } from '../data/completeClaim';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';
import { madeClaims } from '../data/madeClaims';
import { ClaimStatus } from '../data/statuses';

interface ManualEntryView {
  showCategories(categories: ExpenseCategory[]): void;
  showCurrency(currency: string): void;
  onSaved(draft?: ManualEntryData): void;
}

/** Serves both forms. */
export class ManualEntryPresenter extends Presenter<ManualEntryView> {
  private readonly repository = new ExpenseClaimsRepository();
  /** What the single form has created and not yet completed. Saving again goes on with it. */
  private draft?: DraftClaim;
  /** Entries with pictures whose creation nobody has heard of. */
  private unheardEntries?: ManualEntryData[];

  /** A draft is completed, and no second claim created. */
  open(isAdmin: boolean, draft?: ExpenseClaim) {
    if (draft) this.draft = draftOf(draft, false);
    // A claim can be filed without them, but a draft would lose the category that it has.
    this.load(() => this.repository.getCategories(isAdmin), this.view.showCategories, { loader: 'never', needed: !!draft?.category });
    const getCurrency = async () => {
      const employer = await confirmPeopleTenant();
      return employer.success ? answered(getClaimCurrency()) : employer;
    };
    this.load(getCurrency, this.view.showCurrency, { loader: 'never', needed: true, onError: 'silent' });
  }

  createMultipleExpenseClaim(body: GroupClaimBody) {
    return this.send(
      () => this.create(body.expneses, () => this.repository.createMultipleExpenseClaim(body)),
      (created) => {
        void completeGroup(body, created);
        this.view.onSaved(body.expneses.find(({ status }) => status === ClaimStatus.DRAFT));
      },
      { creates: !isSameInput(this.unheardEntries, body.expneses) },
    );
  }

  createExpenseClaim(entry: ManualEntryData) {
    return this.send(
      () => this.fileWithPictures(entry),
      () => this.view.onSaved(),
      {
        creates: !this.draft && !isSameInput(this.unheardEntries, [entry]),
        onError: (error, retry) =>
          this.draft && entry.attachmentImageArray.length ? tellStillDraft([entry.merchant], error, retry) : handleError(error, retry),
      },
    );
  }

  private async fileWithPictures(entry: ManualEntryData): Promise<Result<unknown>> {
    const record = singleClaimRecord(entry);
    if (!this.draft) {
      const created = await this.create([entry], async () => mapped(await this.repository.createExpenseClaim(record), (claim) => [claim]));
      const claim = created.data?.[0];
      if (!claim || record.status !== ClaimStatus.DRAFT) return created;
      this.draft = draftOf(claim);
    }
    return completeClaim(this.draft, record, entry.attachmentImageArray);
  }

  /** Looks first whether a try that nobody has heard of has made them: a second draft could neither be deleted nor told from the first. */
  private async create(entries: ManualEntryData[], request: () => Promise<Result<(ExpenseClaim | null)[]>>): Promise<Result<(ExpenseClaim | null)[]>> {
    if (isSameInput(this.unheardEntries, entries)) {
      const own = await this.repository.getExpensesByClaimType(ClaimType.PERSONAL);
      if (!own.success) return own;
      const made = madeClaims(entries, own.data.content ?? []);
      if (made) return answered(made);
    }
    const created = await request();
    if (created.error?.mayBeDone && entries.some(({ attachmentImageArray }) => attachmentImageArray.length)) this.unheardEntries = entries;
    return created;
  }
}
