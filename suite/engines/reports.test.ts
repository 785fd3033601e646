import { expect, test } from 'vitest';
import { businesses } from '../demo/businesses';
import { useSuite } from '../testing';
import { daysAgo, today } from './days';
import { organisationsIn } from './organisations';
import { Statements } from './statements';
import { salesTaxByState } from './taxReports';

const { suite } = useSuite();

const idOf = (business: keyof typeof businesses) => Number(organisationsIn(suite.records).rows.find(({ name }) => name === businesses[business].form.name)?.id);
const emptyGroups = (figures: object) => Object.entries(figures).filter(([, group]) => typeof group === 'object' && !Object.keys(group).length);

test.each([
  ['india', 0],
  ['unitedStates', 0],
  ['unitedKingdom', 250],
] as const)('the statements of %s have lines everywhere, and differ by %d', (business, difference) => {
  const statements = new Statements(suite.records, idOf(business));
  const days = { from: daysAgo(120), to: today() };
  const { assets, liabilities, diffOpeningBalance } = statements.balanceSheet(days);
  expect([statements.profitAndLoss(days), assets, liabilities].flatMap(emptyGroups)).toEqual([]);
  expect([diffOpeningBalance, statements.trialBalance(days).diffOpeningBalance]).toEqual([difference, difference]);

  const { totalEquity, totalCurrentLiabilities, totalNonCurrentLiabilities, totalOtherCurrentLiabilities } = liabilities;
  expect(totalEquity + totalCurrentLiabilities + totalNonCurrentLiabilities + totalOtherCurrentLiabilities + difference).toBeCloseTo(assets.totalAsset, 1);
  expect(statements.profitAndLoss({ from: '', to: today() }).netProfitOrLoss).toBeCloseTo(Number(liabilities.equity['Profit or Loss to Date']), 1);
});

test('Harbor Bikes has collected tax in two states', () => {
  const { CA, NY } = salesTaxByState(suite.records, idOf('unitedStates'));
  for (const entry of [CA?.['State California'], CA?.['County Alameda County'], NY?.['City New York']]) expect(entry?.taxAmount).toBeGreaterThan(0);
});
