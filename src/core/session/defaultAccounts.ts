import { preferences } from '@/platform/preferences';
import { PreferenceKeys } from './storedSession';

const accounts = [
  'costOfGoodsSoldAccount',
  'stockAdjustmentAccount',
  'inventoryAccount',
  'inventoryPurchaseAccount',
  'inventoryPurchaseReturnAccount',
  'nonInventoryPurchaseAccount',
  'nonInventoryPurchaseReturnAccount',
  'salesAccount',
  'salesReturnAccount',
] as const;

type AccountField = (typeof accounts)[number];

/** The codes of the accounts that new products start with, and beside each its name. */
export type DefaultAccountSettings = { [Field in AccountField | `${AccountField}Name`]?: string | null } & {
  taxAccountSequenceCode?: string | null;
  /** The two accounts of assembled products, whose names aren't kept. */
  finishedGoodsInventory?: string | null;
  manufacturingCost?: string | null;
};

/** The codes of the accounts that new contacts start with. */
export interface FinanceAccounts {
  payableAccountCode?: string | null;
  receivableAccountCode?: string | null;
}

/** The codes that are set. */
export function getDefaultAccountCodes(settings: DefaultAccountSettings): string[] {
  return accounts.flatMap((field) => settings[field] || []);
}

/** The stored settings as JSON text. */
export function getDefaultAccounts(): Promise<string | null> {
  return preferences.get(PreferenceKeys.DEFAULT_ACCOUNTS);
}

export function getAccountName(list: { code: string; name: string }[], code?: string | null) {
  return list.find((account) => account.code === code)?.name;
}

/** Stores the settings with the accounts' names filled in, and gives their JSON text. Without settings it forgets the stored ones. */
export async function saveDefaultAccountsInCache(list?: { code: string; name: string }[] | null, settings?: DefaultAccountSettings | null): Promise<string> {
  if (list && settings) for (const field of accounts) settings[`${field}Name`] = getAccountName(list, settings[field]);
  const text = JSON.stringify(settings ?? null);
  await (settings ? preferences.set(PreferenceKeys.DEFAULT_ACCOUNTS, text) : preferences.remove(PreferenceKeys.DEFAULT_ACCOUNTS));
  return text;
}
