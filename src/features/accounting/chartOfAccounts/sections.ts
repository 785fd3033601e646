import type { Account } from '../data/accounts';

export interface COASection {
  name: string;
  coaSectionListItems: Account[];
}

/** One section for each nature, in the order of the answer; in each, the largest balance first. */
export function sectionsOf(accounts: Account[]): COASection[] {
  const natures = new Map(accounts.map(({ accountNature }) => [accountNature ?? '', [] as Account[]]));
  const ordered = [...accounts].sort((one, other) => (other.totalCOABalance ?? 0) - (one.totalCOABalance ?? 0));
  for (const account of ordered) natures.get(account.accountNature ?? '')?.push(account);
  return [...natures].map(([name, coaSectionListItems]) => ({ name, coaSectionListItems }));
}

const unusualSides: Record<string, string> = { asset: 'CREDIT', expenses: 'CREDIT', liability: 'DEBIT', equity: 'DEBIT', income: 'DEBIT' };

/** Negative where it stands against the account's nature. */
export function getUpdatedOpeningBalanceToShowAmount({ accountNature, openingBalance, openingBalanceCdType }: Account) {
  const amount = Math.abs(openingBalance ?? 0);
  const isUnusual = unusualSides[(accountNature ?? '').toLowerCase()] === (openingBalanceCdType ?? '').toUpperCase();
  return amount && isUnusual ? -amount : amount;
}
