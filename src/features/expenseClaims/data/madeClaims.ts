import { isSameInput } from '@/core/screen/isSameInput';
import { type ExpenseClaim, firstStatus, type ManualEntryData } from './claims';
import { isArriving } from './completeClaim';

const isMadeOf = (entry: ManualEntryData, claim: ExpenseClaim) =>
  claim.status === firstStatus(entry) &&
  !claim.attachments?.length &&
  !isArriving(claim) &&
  isSameInput([claim.merchant, claim.totalAmount, claim.spendDate?.slice(0, 10)], [entry.merchant, entry.totalAmount, entry.spendDate.slice(0, 10)]);

/**
 * The claims that the entries have become, though no answer told so. They are made together, and those with pictures wait for
 * these as drafts: nothing where one of them is missing.
 */
export function madeClaims(entries: ManualEntryData[], claims: ExpenseClaim[]): (ExpenseClaim | null)[] | undefined {
  const free = [...claims];
  const made = entries.map((entry) => {
    const place = free.findIndex((claim) => isMadeOf(entry, claim));
    return (place >= 0 && free.splice(place, 1)[0]) || null;
  });
  return entries.every((entry, place) => made[place] || !entry.attachmentImageArray.length) ? made : undefined;
}
