import { strings } from '@/core/localisation/strings';
import { getClaimCurrency, type ManualEntryData } from '../data/claims';

/** What was read of a receipt in another currency is no amount of the claim yet. */
export const currencyFault = ({ currency }: ManualEntryData, own: string) =>
  currency && own && currency !== own ? strings('claim_other_currency', { currency, own }) : undefined;

/** 0 is an amount; a lone point is none. */
export function amountFault(entry: ManualEntryData) {
  const { merchant = '', totalAmount = '' } = entry;
  const isAmount = String(totalAmount).trim() !== '' && Number(totalAmount) >= 0;
  if (!isAmount) return strings('enter_claim_amount');
  const message = currencyFault(entry, getClaimCurrency());
  return message && { title: merchant, message };
}

export function groupFault(entries: ManualEntryData[]) {
  if (!entries.length) return strings('msg_add_one_claim');
  return entries.map((entry) => (entry.merchant?.trim() ? amountFault(entry) : strings('enter_merchant_name'))).find(Boolean);
}
