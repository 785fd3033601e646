import type { BaseException } from '@/core/errors/BaseException';
import { Outdated, outdated } from '@/core/errors/conflicts';
import { parseHttpError } from '@/core/errors/httpErrors';
import { showMessage, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { tellUnfinished } from '@/core/errors/tellUnfinished';
import { raise } from '@/core/events';
import { AttachmentApiClient, AttachmentModule } from '@/core/files/AttachmentApiClient';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { strings } from '@/core/localisation/strings';
import { answered, failed, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { forgetWith, outlasting } from '@/core/session/leftovers';
import type { Picture } from '@/platform/pictures';
import { ClaimType, type ExpenseClaim, type GroupClaimBody } from './claims';
import { ExpenseClaimsApiClient } from './ExpenseClaimsApiClient';
import { ClaimStatus } from './statuses';

/** A claim that the server has, with the ids of those of its pictures that have arrived, by their addresses. */
export interface DraftClaim {
  /** As it was created, or opened. */
  claim: ExpenseClaim;
  uploaded: Map<string, number>;
  /** This phone has made it, or has tried to file it. */
  isOwn: boolean;
  /** What it was last to be filed with. */
  sent?: object;
  /** It was created without pictures, and so filed at once. */
  isComplete?: boolean;
  /** Of the organisation that the claim was filed in: the user can be in another one before the pictures have arrived. */
  claims: ExpenseClaimsApiClient;
  attachments: AttachmentApiClient;
}

export const draftOf = (claim: ExpenseClaim, isOwn = true): DraftClaim => ({
  claim,
  isOwn,
  uploaded: new Map(),
  claims: new ExpenseClaimsApiClient().keepSession(),
  attachments: new AttachmentApiClient().keepSession(),
});

/** The drafts whose pictures are on their way. Completed a second time meanwhile, they would lose them. */
const arriving = new Set<number>();
forgetWith('user', () => arriving.clear());
export const isArriving = ({ id }: ExpenseClaim) => arriving.has(id);

/** Sends the pictures that are still missing, and then files the draft with all of them. */
export function completeClaim(draft: DraftClaim, record: object, pictures: Picture[], expenseGroup = draft.claim.expenseGroup): Promise<Result<unknown>> {
  const { id } = draft.claim;
  arriving.add(id);
  const addresses = pictures.map(({ uri }) => uri);
  return outlasting(addresses, () => fileDraft(draft, record, pictures, expenseGroup)).finally(() => arriving.delete(id));
}

/** It may have been filed although no answer came, or on another phone. A decision on it must stand, and so must what the other phone has filed. */
const mayFile = ({ isOwn }: DraftClaim, { status }: ExpenseClaim) => status === ClaimStatus.DRAFT || (isOwn && status === ClaimStatus.PENDING);

async function fileDraft(draft: DraftClaim, record: object, pictures: Picture[], group?: string | null): Promise<Result<unknown>> {
  const uploads = await Promise.all(pictures.map((picture) => uploadImage(draft, picture)));
  const failure = uploads.find(({ success }) => !success);
  if (failure?.error) return stillDraft(failure.error);
  const { claim, claims } = draft;
  const find = () => claims.findClaim(claim.id, ClaimType.PERSONAL);
  const newest = await find();
  if (!newest.success) return newest;
  const sent = { record, addresses: pictures.map(({ uri }) => uri) };
  if (newest.data && !mayFile(draft, newest.data)) {
    const isAsSent = draft.isOwn && isSameInput(draft.sent ?? sent, sent);
    return isAsSent ? newest : outdated(() => showMessage(strings('claim_filed_meanwhile')));
  }
  const ownIds = [...draft.uploaded.values()];
  const others = ((newest.data ?? claim).attachments ?? []).filter((attachment) => !ownIds.some((id) => id === attachment));
  const attachments = [...others, ...uploads.flatMap(({ data }) => data ?? [])];
  const attachmentIds = attachments.filter((attachment) => typeof attachment === 'number');
  Object.assign(draft, { isOwn: true, sent });
  const expenseGroup = group || undefined;
  const filed = await claims.updateExpense(claim.id, { ...record, status: ClaimStatus.PENDING, expenseGroup, attachmentIds, attachments });
  if (!filed.error?.mayBeDone || newest.data?.status !== ClaimStatus.DRAFT) return filed;
  const settled = await find();
  if (!settled.data) return filed;
  return settled.data.status === ClaimStatus.DRAFT ? stillDraft(filed.error) : settled;
}

/** Whatever became of the request, the claim is known not to be filed. */
const stillDraft = (error: BaseException) => failed(Object.assign(error, { mayBeDone: false }));

async function uploadImage({ uploaded, attachments }: DraftClaim, picture: Picture): Promise<Result<number>> {
  const known = uploaded.get(picture.uri);
  if (known !== undefined) return answered(known);
  const compressed = await getCompressedImagePromise(picture, FILE_SIZE_1MB).catch(() => undefined);
  if (!compressed) return parseHttpError();
  const answer = await attachments.uploadImage(compressed, undefined, AttachmentModule.EXPENSE);
  if (!answer.success) return answer;
  const { attachmentId } = answer.data;
  if (attachmentId == null) return parseHttpError();
  uploaded.set(picture.uri, attachmentId);
  return answered(attachmentId);
}

/** No approver sees a draft, so the user has to hear of it; also where nobody knows whether it still is one. */
export function tellStillDraft(merchants: (string | undefined)[], error: BaseException, retry: () => void) {
  const text = error.mayBeDone ? 'claim_not_confirmed' : 'claim_still_draft';
  tellUnfinished(strings('fail_try_again'), strings(text, { merchants: merchants.join(', ') }), error, retry);
}

/** Goes on after the form has closed. The claims that fail share one alert, and one retry. */
export async function completeGroup({ expneses, expneseGroupName }: GroupClaimBody, created: (DraftClaim | undefined)[]) {
  const drafts = expneses.flatMap((entry, place) => {
    const draft = created[place];
    return draft && !draft.isComplete ? [{ entry, draft }] : [];
  });

  async function complete(open: typeof drafts) {
    const results = await Promise.all(open.map(({ entry, draft }) => completeClaim(draft, entry, entry.attachmentImageArray, expneseGroupName)));
    for (const { error } of results) if (error instanceof Outdated) error.show();
    const isOpen = (error?: BaseException | null) => !!error && !(error instanceof Outdated);
    const failed = open.filter((_, place) => isOpen(results[place]?.error));
    const errors = results.flatMap(({ error }) => error ?? []).filter(isOpen);
    const error = errors.find(({ mayBeDone }) => mayBeDone) ?? errors[0];
    const merchants = failed.map(({ entry }) => entry.merchant);
    if (failed.length < open.length) raise('RefreshClaims');
    if (error) tellStillDraft(merchants, error, () => void complete(failed));
  }

  const lost = expneses.filter((_, place) => !created[place]).map(({ merchant }) => merchant);
  if (lost.length) showSingleActionAlertDialog(strings('fail_try_again'), strings('claim_not_confirmed', { merchants: lost.join(', ') }), strings('ok'));
  await complete(drafts);
}
