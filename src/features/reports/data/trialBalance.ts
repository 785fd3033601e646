/*
 * Turns the answer for a trial balance into a report with a single section, each account having
 * its amount in the debit or the credit column. A difference in opening balances becomes a row at
 * the top and also counts in the column totals. Both places must read its sign alike: above zero
 * it is credit, below zero debit.
 */
import { strings } from '@/core/localisation/strings';
import { type FinanceReport, type Members, ReportFooterType, type ReportRecord } from './FinanceReport';

type AccountRow = Members<'code' | 'group' | 'name' | 'totalBalanceCdType', string> & Members<'totalBalance', number>;

export type TrialBalanceAnswer = Members<'diffOpeningBalance' | 'totalDebitAmount' | 'totalCreditAmount', number> &
  Members<'trialBalanceDetailDto', AccountRow[]>;

export const isCredit = (row: AccountRow) => row.totalBalanceCdType === 'CREDIT';

/** The difference in opening balances fills up the shorter column. */
export function columnTotals(answer: TrialBalanceAnswer) {
  const difference = answer.diffOpeningBalance ?? 0;
  // With debits of 1000, credits of 950 and a difference of 50, credit rises to 1000 and debit
  // stays. A difference of -50 would go to debit instead.
  return { debit: (answer.totalDebitAmount ?? 0) + Math.max(-difference, 0), credit: (answer.totalCreditAmount ?? 0) + Math.max(difference, 0) };
}

/**
 * A record holds credit in `value` and debit in `subValue`, never both.
 */
const inColumn = (credit: boolean, amount: number) => (credit ? { value: amount } : { subValue: amount });

export function toTrialBalance(answer: TrialBalanceAnswer): FinanceReport {
  const { diffOpeningBalance: difference, trialBalanceDetailDto: rows } = answer;
  const records = (rows ?? []).map(
    (row): ReportRecord => ({ title: row.name ?? '', subTitle: `${row.code ?? ''} - ${row.group ?? ''}`, ...inColumn(isCredit(row), row.totalBalance ?? 0) }),
  );
  if (rows && difference) records.unshift({ title: 'Difference in opening balances', ...inColumn(difference > 0, Math.abs(difference)) });
  const totals = columnTotals(answer);
  const footers = (['debit', 'credit'] as const).map((column) => ({ title: strings(column), value: totals[column], type: ReportFooterType.REGULAR }));
  return { sections: [{ title: 'Account', records, groups: [], footers }] };
}
