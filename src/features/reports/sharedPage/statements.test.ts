/*
 * Feeds small answers to the converters behind the screens and to the builders behind the printed
 * pages, and compares both with expected rows. Most tests give the same answer to both, which pins
 * down where screen and page agree and where they differ on purpose. The last test covers the US
 * tax report, which has only a converter here.
 */
import { expect, test } from 'vitest';
import { toBalanceSheet } from '../data/balanceSheet';
import { toProfitAndLoss } from '../data/profitAndLoss';
import { toTrialBalance } from '../data/trialBalance';
import { toUSTaxReport } from '../data/USTaxReportApiClient';
import { type PageTable, reportPage } from './reportPage';
import { statementPages } from './statementPages';

/** Each table as a reader sees its rows, without the gaps. */
function printed(tables: PageTable[]) {
  // Parsing the page as a browser would turns escaped text back into characters, so a tag that
  // slipped through would vanish from the expected words. This needs a test environment with a
  // DOM.
  const page = new DOMParser().parseFromString(reportPage('Title', 'Org', ['a', 'b'], tables), 'text/html');
  // Three cells give two bars, so `Income||` is a label without amounts. Trimming also removes the
  // non-breaking space before names.
  const words = (row: Element) => [...row.children].map((cell) => cell.textContent?.trim()).join('|');
  // A gap row has three empty cells and reads `||`. Headings sit in `thead` and aren't collected.
  return [...page.querySelectorAll('tbody')].map((body) => [...body.children].map(words).filter((row) => row !== '||'));
}

test("profit and loss: the screen adds its lines up, the page prints the server's totals", () => {
  // The first name holds a tag and `$&`, which a string replacement would expand if the name were
  // used as its pattern. `totalExpenses` disagrees with the lines on purpose, to show which figure
  // each side uses.
  const answer = { income: { '<b>$& Co': 1000, Services: 250.5 }, expenses: { Refund: -1234.5 }, totalExpenses: 7, grossProfit: 0.125, incomeTaxExpenses: 120 };
  const { sections } = toProfitAndLoss(answer);
  // Total Income is 1000 + 250.5, and Total Expenses is -1234.5 in spite of the 7 in the answer.
  expect(sections.map(({ footers }) => footers.map(({ title, value }) => `${title} ${value}`))).toEqual([
    ['Total Income 1250.5'],
    ['Total COGS 0', 'Gross Profit/Loss 0.125'],
    ['Total Expenses -1234.5', 'Operating Profit 0'],
    ['Total Other Income 0'],
    ['Total Other Expenses 0', 'Profit Before Tax 0', 'Income Tax Expenses 120', 'Net Profit/Loss 0'],
  ]);
  // Here the 7 is printed, and 0.125 is rounded to 0.13.
  expect(printed(statementPages.profitAndLoss.tables(answer, '$'))).toEqual([
    ['Income||', '<b>$& Co||$1000.00', 'Services||$250.50', 'COGS||', 'Gross Profit||$0.13'],
    ['Expenses||', 'Refund||$-1234.50', 'Total Expenses||$7.00', 'Operating Profit||$0.00'],
    ['Other Income||', 'Total Other Income||$0.00'],
    ['Other Expenses||', 'Total Other Expenses||$0.00', 'Profit Before Tax||$0.00', 'Income Tax Expense||120.00', 'Net Profit||$0.00'],
  ]);
});

const difference = 'Differences in Opening Balance||$100.00';

// Each case lists the assets, the liabilities, the difference lines on the screen, and the rows on
// the page.
test.each([
  [1000, 900, [[], [100]], [['Total Assets||$1000.00'], [difference, 'Total Liabilities||$1000.00']]],
  [800, 900, [[100], []], [[difference, 'Total Assets||$900.00'], ['Total Liabilities||$900.00']]],
  [900, 900, [[], []], [['Total Assets||$900.00'], ['Total Liabilities||$900.00']]],
])('assets of %d and liabilities of %d: the smaller side takes the difference', (totalAsset, totalLiabilities, lines, page) => {
  // The opening difference is the same in all cases, so the totals alone decide which side gets a
  // line. Equal totals get none.
  const answer = { assets: { totalAsset }, liabilities: { totalLiabilities }, diffOpeningBalance: -100 };
  const { sections } = toBalanceSheet(answer);
  expect(sections.map(({ records }) => records.map(({ value }) => value))).toEqual(lines);
  expect(sections.map(({ footers }) => footers[0]?.value)).toEqual(Array(2).fill(Math.max(totalAsset, totalLiabilities)));
  expect(printed(statementPages.balanceSheet.tables(answer, '$'))).toEqual(page);
});

test('the lines of a balance sheet add up to its totals, on the screen and on the page', () => {
  // 82000.25 + 2500 and 4000 + 500.25 + 80000 both make 84500.25, so neither side needs a
  // difference.
  const assets = { receivables: { Debtors: 82000.25 }, totalReceivables: 82000.25, bank: { 'Bank A': 2500 }, totalBank: 2500, totalAsset: 84500.25 };
  const owed = { payable: { Creditors: 4000 }, totalPayable: 4000, otherCurrentLiabilities: { Advances: 500.25 }, totalOtherCurrentLiabilities: 500.25 };
  const answer = { assets, liabilities: { ...owed, equity: { Capital: 80000 }, totalEquity: 80000, totalLiabilities: 84500.25 } };
  const { sections } = toBalanceSheet(answer);
  const titles = sections.map(({ groups }) => groups.map(({ title }) => title));
  // The screen lists groups that the answer lacks, such as Cash; the page below skips them.
  expect(titles).toEqual([
    ['Receivables', 'Bank', 'Cash', 'Current Assets', 'Non Current Assets'],
    ['Payable', 'Equity', 'Current Liabilities', 'Non Current Liabilities', 'Other Current Liabilities'],
  ]);
  for (const { groups, footers } of sections) {
    const lines = groups.flatMap(({ records }) => records.map(({ value }) => Number(value)));
    // Sums of decimals can be off by a tiny fraction, hence the comparison by closeness.
    expect(lines.reduce((sum, value) => sum + value, 0)).toBeCloseTo(Number(footers[0]?.value));
  }
  expect(printed(statementPages.balanceSheet.tables(answer, '$')).map((rows) => rows.filter((row) => row.startsWith('Total')))).toEqual([
    ['Total Receivables||$82000.25', 'Total Bank||$2500.00', 'Total Assets||$84500.25'],
    ['Total Payable||$4000.00', 'Total Equity||$80000.00', 'Total Other Current Liabilities||$500.25', 'Total Liabilities||$84500.25'],
  ]);
});

test("a balance sheet's page leaves out what is absent, its screen counts it as nothing", () => {
  // `receivables` is present but empty, so it prints a zero total. `liabilities` is absent, so the
  // page has no second table.
  const answer = { assets: { receivables: {}, bank: { 'Bank A': 2500 }, totalBank: 2500, totalAsset: 2500 } };
  expect(printed(statementPages.balanceSheet.tables(answer, '$'))).toEqual([
    ['Receivables||', 'Total Receivables||$0.00', 'Bank||', 'Bank A||$2500.00', 'Total Bank||$2500.00', 'Total Assets||$2500.00'],
  ]);
  // The second side has four groups here and five in the test above, where
  // `otherCurrentLiabilities` is given.
  expect(toBalanceSheet(answer).sections.map(({ groups }) => groups.map(({ footers }) => footers[0]?.value))).toEqual([
    [0, 2500, 0, 0, 0],
    [0, 0, 0, 0],
  ]);
});

test('a trial balance puts each balance in its column, and the difference in the shorter', () => {
  const trialBalanceDetailDto = [
    { code: '1', group: 'Bank', name: 'Till', totalBalance: 850 },
    { code: '4', group: 'Income', name: 'Sales', totalBalance: 1000, totalBalanceCdType: 'CREDIT' },
  ];
  // The debit column is short by 150, and 850 + 150 brings both totals to 1000.
  const answer = { diffOpeningBalance: -150, totalDebitAmount: 850, totalCreditAmount: 1000, trialBalanceDetailDto };
  expect(toTrialBalance(answer).sections[0]).toMatchObject({
    records: [
      { title: 'Difference in opening balances', subValue: 150 },
      { subTitle: '1 - Bank', subValue: 850 },
      { subTitle: '4 - Income', value: 1000 },
    ],
    footers: [{ value: 1000 }, { value: 1000 }],
  });
  expect(printed(statementPages.trialBalance.tables(answer, '$'))).toEqual([
    ['Difference in Opening Balances|$150.00|', 'Till|$850.00|', 'Sales||$1000.00', 'Total in $|$1000.00|$1000.00'],
  ]);
  // Without accounts the difference gets no record, yet it still counts in the credit total.
  expect(toTrialBalance({ diffOpeningBalance: 150 }).sections[0]).toMatchObject({ records: [], footers: [{ value: 0 }, { value: 150 }] });
});

test("a state has its own entry's sales, else its first one's, and the tax of all", () => {
  const county = { jurisType: 'County', jurisName: 'Kings', taxable: 400, taxAmount: 10 };
  const state = { jurisType: 'State', jurisName: 'New York', taxable: 1000, taxAmount: 60 };
  // New York's sales stay at its own 1000, not 1400, while its tax is 10 + 60. `other` has no
  // state entry and takes name and sales from its county; `empty` yields nothing.
  expect(toUSTaxReport({ NY: { county, state }, other: { county }, empty: {} }).stateTaxes).toMatchObject([
    { stateName: 'New York', taxes: [county, state], totalTax: { taxable: 1000, taxAmount: 70 } },
    { stateName: 'Kings', totalTax: { taxable: 400, taxAmount: 10 } },
  ]);
  expect(toUSTaxReport(undefined).stateTaxes).toEqual([]);
});
