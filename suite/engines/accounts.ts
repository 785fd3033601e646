import type { Fields, Store } from './store';

export type Side = 'DEBIT' | 'CREDIT';

export interface Account extends Fields {
  name: string;
  /** The code that the user gave it; records refer to it by `code`. */
  accountCode: string;
  accountGroupId: number;
  accountGroup: string;
  accountNature: string;
  currency: string;
  /** Units of its currency for one of the organisation's, as of its opening balance. */
  exchangeRate: number;
  status: string;
  openingBalance: number;
  openingBalanceCdType: Side;
}

export const accountsOf = (records: Store, tenantId: number) => records.collection<Account>('accounts', tenantId);

export const sideOf = (cdType: unknown): Side => (String(cdType).toUpperCase() === 'CREDIT' ? 'CREDIT' : 'DEBIT');

/** The side on which accounts of this nature grow. */
export const usualSideOf = (nature: string): Side => (nature === 'Asset' || nature === 'Expenses' ? 'DEBIT' : 'CREDIT');

/** Adds to its opening balance, in the organisation's currency; a credit is negative. */
export function addOpening(account: Account, debit: number) {
  const before = account.openingBalanceCdType === 'DEBIT' ? account.openingBalance : -account.openingBalance;
  const balance = Number((before + debit * (account.exchangeRate || 1)).toFixed(4));
  account.openingBalance = Math.abs(balance);
  if (balance) account.openingBalanceCdType = balance > 0 ? 'DEBIT' : 'CREDIT';
}

/** What an account holds until somebody says otherwise. */
export const blankAccount = (accountNature: string, currency: string) => ({
  description: '',
  currency,
  exchangeRate: 1,
  status: 'ACTIVE',
  taxCode: null,
  customField: [],
  openingBalance: 0,
  openingBalanceCdType: usualSideOf(accountNature),
  openingBalanceEditable: true,
  isTdsApplicable: false,
  natureOfIncomePayment: null,
});
