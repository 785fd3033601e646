import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { ClaimType, type ExpenseClaim, type ManualEntryData } from './claims';
import { type DraftClaim, draftOf, isArriving } from './completeClaim';
import { ExpenseClaimsRepository } from './ExpenseClaimsRepository';
import { ClaimStatus } from './statuses';

/** An entry of a form, with the key that it keeps there. */
export interface KeyedEntry {
  key: number;
  entry: ManualEntryData;
}

type Send = (entries: ManualEntryData[]) => Promise<Result<(ExpenseClaim | null)[]>>;

const hasPictures = ({ entry }: KeyedEntry) => entry.attachmentImageArray.length > 0;

/**
 * What the entries of a form have become. After a lost answer it looks for the claims itself: drafts without receipts can be told
 * from what else was filed, and made a second time they would stay for good, as nobody can delete them.
 */
export class CreatedClaims {
  private readonly repository = new ExpenseClaimsRepository();
  /** By the entries' keys. Nothing for one that the server has made, but not named. */
  private readonly made = new Map<number, DraftClaim | undefined>();
  /** What was sent, while nobody has heard whether it was made. */
  private unheard: KeyedEntry[] = [];

  /** Goes on with a claim that the server already has. */
  take(key: number, claim: ExpenseClaim) {
    this.made.set(key, draftOf(claim, false));
  }

  of(key: number) {
    return this.made.get(key);
  }

  /** Claims without any receipt look like others that were meant, so only the user can tell whether to make them once more. */
  needsQuestion(entries: KeyedEntry[]) {
    return !(this.unheard.length ? this.unheard : entries).some(hasPictures) && entries.some(this.isMissing);
  }

  /** Creates those that aren't made yet. `send` answers their claims in the same order. */
  async create(entries: KeyedEntry[], send: Send): Promise<Result<(DraftClaim | undefined)[]>> {
    const looked = await this.findUnheard();
    if (!looked.success) return looked;
    const missing = entries.filter(this.isMissing);
    const created = missing.length ? await send(missing.map(({ entry }) => entry)) : answered([]);
    if (created.success) {
      missing.forEach((one, place) => {
        const claim = created.data[place];
        this.made.set(one.key, claim?.id == null ? undefined : { ...draftOf(claim), isComplete: !hasPictures(one) });
      });
    } else if (created.error.mayBeDone) {
      this.unheard = missing;
      await this.findUnheard();
    }
    if (!created.success && missing.some(this.isMissing)) return created;
    return answered(entries.map(({ key }) => this.made.get(key)));
  }

  private readonly isMissing = ({ key }: KeyedEntry) => !this.made.has(key);

  private async findUnheard(): Promise<Result<unknown>> {
    const entries = this.unheard;
    if (!entries.some(hasPictures)) return answered(undefined);
    const own = noneIfRefused(await this.repository.getExpensesByClaimType(ClaimType.PERSONAL), { content: [] });
    if (!own.success) return own;
    const found = findClaims(entries, own.data.content ?? []);
    // One request makes all of them or none.
    if (entries.some((one) => hasPictures(one) && found.has(one.key))) {
      for (const one of entries) {
        const claim = found.get(one.key);
        this.made.set(one.key, claim && { ...draftOf(claim), sent: hasPictures(one) ? undefined : { record: one.entry } });
      }
      this.unheard = [];
    }
    return own;
  }
}

/** The newest that fit, each for one entry. */
function findClaims(entries: KeyedEntry[], claims: ExpenseClaim[]) {
  const left = claims.filter((claim) => !claim.attachments?.length && !isArriving(claim));
  const found = new Map<number, ExpenseClaim>();
  for (const one of entries) {
    const place = left.findIndex(
      ({ merchant, totalAmount, spendDate, status }) =>
        (status === ClaimStatus.DRAFT) === hasPictures(one) &&
        merchant?.trim() === one.entry.merchant?.trim() &&
        Number(totalAmount) === Number(one.entry.totalAmount) &&
        spendDate?.slice(0, 10) === one.entry.spendDate.slice(0, 10),
    );
    const [claim] = place < 0 ? [] : left.splice(place, 1);
    if (claim) found.set(one.key, claim);
  }
  return found;
}
