import { accountsOf } from './accounts';
import { type Booking, Books } from './books';
import { groupBy } from './groupBy';
import type { Days } from './statements';
import type { Store } from './store';

export const closingsOf = (records: Store, tenantId: number) => records.collection<{ name: string }>('closings', tenantId);
export const closingSettingsOf = (records: Store, tenantId: number) => records.collection('closingSettings', tenantId);

/** The lines that bring the period's income and expense accounts to nothing. */
export function closingEntry(records: Store, tenantId: number, { from, to }: Days, bookings: Booking[] = new Books(records, tenantId).bookings()) {
  const { round } = new Books(records, tenantId);
  const byAccount = groupBy(
    bookings.filter(({ day }) => day >= from && day <= to),
    ({ accountCode }) => accountCode,
  );
  const results = accountsOf(records, tenantId).rows.filter(({ accountNature }) => accountNature === 'Income' || accountNature === 'Expenses');
  return results.toReversed().flatMap(({ code, name }) => {
    const credit = round((byAccount.get(code) ?? []).reduce((sum, { side, baseAmount }) => sum + (side === 'CREDIT' ? baseAmount : -baseAmount), 0));
    return credit ? [{ accountName: name, accountAmount: Math.abs(credit), cdType: credit > 0 ? 'DEBIT' : 'CREDIT' }] : [];
  });
}
