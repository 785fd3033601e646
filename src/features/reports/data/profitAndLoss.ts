/*
 * Describes the profit and loss statement as a table of sections and builds the screen's report
 * from it. For every section `toProfitAndLoss` reads the account lines from the answer, adds them
 * up and puts the results that belong below them into further footers. Results such as the gross
 * profit are taken from the answer as they come, not worked out here.
 */
import { sumOf } from '@/core/format/quantity';
import { type AccountAmounts, createExtraFooter, createFooter, type FinanceReport, type Members, parseRecords } from './FinanceReport';

/**
 * These names are both members of the answer and values in the table, so a section cannot point at
 * a member that the answer's type lacks.
 */
type Accounts = 'income' | 'costOfGoodsSold' | 'expenses' | 'otherIncome' | 'otherExpenses';
type Results = 'grossProfit' | 'operatingProfit' | 'profitBeforeTax' | 'incomeTaxExpenses' | 'netProfitOrLoss';
type Totals = 'totalExpenses' | 'totalOtherIncome' | 'totalOtherExpenses';

export type ProfitAndLossAnswer = Members<Accounts, AccountAmounts> & Members<Results | Totals, number>;

interface Section {
  title: string;
  accounts: Accounts;
  /** The server's total, which the page prints. The screen adds the lines up itself. */
  total?: Totals;
  results: { member: Results; onScreen: string; onPage: string }[];
}

export const profitAndLossSections: Section[] = [
  { title: 'Income', accounts: 'income', results: [] },
  { title: 'COGS', accounts: 'costOfGoodsSold', results: [{ member: 'grossProfit', onScreen: 'Gross Profit/Loss', onPage: 'Gross Profit' }] },
  {
    title: 'Expenses',
    accounts: 'expenses',
    total: 'totalExpenses',
    results: [{ member: 'operatingProfit', onScreen: 'Operating Profit', onPage: 'Operating Profit' }],
  },
  { title: 'Other Income', accounts: 'otherIncome', total: 'totalOtherIncome', results: [] },
  {
    title: 'Other Expenses',
    accounts: 'otherExpenses',
    total: 'totalOtherExpenses',
    results: [
      { member: 'profitBeforeTax', onScreen: 'Profit Before Tax', onPage: 'Profit Before Tax' },
      { member: 'incomeTaxExpenses', onScreen: 'Income Tax Expenses', onPage: 'Income Tax Expense' },
      { member: 'netProfitOrLoss', onScreen: 'Net Profit/Loss', onPage: 'Net Profit' },
    ],
  },
];

export function toProfitAndLoss(answer: ProfitAndLossAnswer): FinanceReport {
  const sections = profitAndLossSections.map(({ title, accounts, results }) => {
    const records = parseRecords(answer[accounts]);
    const total = sumOf(records, ({ value }) => value);
    // The section's own total comes first. COGS lines of 300 and 200 give a footer of 500,
    // followed by one with the answer's `grossProfit`.
    const footers = [createFooter(title, total), ...results.map(({ member, onScreen }) => createExtraFooter(onScreen, answer[member]))];
    return { title, records, groups: [], footers };
  });
  return { sections };
}
