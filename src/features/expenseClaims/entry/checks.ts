import { strings } from '@/core/localisation/strings';
import type { ManualEntryData } from '../data/claims';

/** 0 is an amount; a lone point is none. */
export function amountFault({ totalAmount = '' }: ManualEntryData) {
  const isAmount = String(totalAmount).trim() !== '' && Number(totalAmount) >= 0;
  return !isAmount && strings('enter_claim_amount');
}

export function groupFault(entries: ManualEntryData[]) {
  if (!entries.length) return strings('msg_add_one_claim');
  return entries.map((entry) => (entry.merchant?.trim() ? amountFault(entry) : strings('enter_merchant_name'))).find(Boolean);
}
