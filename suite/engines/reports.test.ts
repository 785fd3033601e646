/*
 * Holds the statements and the sales tax report against amounts that must agree with them: the two
 * sides of the balance sheet, the closings on record and the balance of an account. The first test
 * only reads the demo businesses. The other two take their figures, write a closing or a credit
 * note into the records, and compare what the reports say afterwards.
 */
import { expect, test } from 'vitest';
import { businesses } from '../demo/businesses';
import { codeOf } from '../reference/accounts';
import { useSuite } from '../testing';
import { Books } from './books';
import { closingsOf } from './closings';
import { contactsOf } from './contacts';
import { daysAgo, today, turned } from './days';
import { Notes } from './notes';
import { organisationsIn } from './organisations';
import { found } from './refusal';
import { Statements } from './statements';
import { salesTaxByState } from './taxReports';

const { suite } = useSuite();

/**
 * A business whose organisation is not found gives NaN, not an error.
 */
const idOf = (business: keyof typeof businesses) => Number(organisationsIn(suite.records).rows.find(({ name }) => name === businesses[business].form.name)?.id);
/**
 * Picks the groups that hold no line at all; plain totals among the figures are passed over.
 */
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

  const { totalPayable, totalEquity, totalCurrentLiabilities, totalNonCurrentLiabilities, totalOtherCurrentLiabilities } = liabilities;
  // The difference belongs to the side of the liabilities: at 250, their totals come to 250 less
  // than the assets. One digit of precision lets rounding differ by less than 0.05.
  expect(totalPayable + totalEquity + totalCurrentLiabilities + totalNonCurrentLiabilities + totalOtherCurrentLiabilities + difference).toBeCloseTo(
    assets.totalAsset,
    1,
  );
  // A closing takes its amount out of the profit to date, so all profit up to today less the
  // closed amounts must be what the balance sheet still shows there.
  const closed = closingsOf(suite.records, idOf(business)).rows.reduce((sum, { closingAmount }) => sum + Number(closingAmount), 0);
  const { netProfitOrLoss } = statements.profitAndLoss({ from: '', to: today() });
  expect(netProfitOrLoss).toBeGreaterThan(0);
  expect(netProfitOrLoss - closed).toBeCloseTo(Number(liabilities.equity['Profit or Loss to Date']), 1);
});

test('goods that go out cost what they were bought for, and a closing moves what was earned into the retained earnings', () => {
  const tenantId = idOf('unitedStates');
  // Built anew for each reading, so that no instance from before the closing answers for the time
  // after it.
  const statements = () => new Statements(suite.records, tenantId);
  // A bicycle at 1180, four tins of chain lube at 5.20 and three pumps at 27.
  const delivery = { from: daysAgo(33), to: daysAgo(33) };
  // 1180 + 4 × 5.20 + 3 × 27 = 1180 + 20.80 + 81 = 1281.80.
  expect(statements().profitAndLoss(delivery).totalCostOfGoodsSold).toBe(1281.8);

  const days = { from: daysAgo(60), to: daysAgo(30) };
  const { netProfitOrLoss } = statements().profitAndLoss(days);
  const equity = (): Record<string, number | undefined> => statements().balanceSheet({ from: '', to: today() }).liabilities.equity;
  const before = equity();
  // The entry is worked out before add is called, so it can't include the closing it belongs to.
  closingsOf(suite.records, tenantId).add({ name: 'Autumn', fromDate: days.from, toDate: days.to, fyJEData: statements().closingEntry(days) });
  expect(equity()['Retained Earnings']).toBeCloseTo(Number(before['Retained Earnings']) + netProfitOrLoss);
  expect(equity()['Profit or Loss to Date']).toBeCloseTo(Number(before['Profit or Loss to Date']) - netProfitOrLoss);
  // The closing moves equity only; the profit of the closed days must still read the same.
  expect(statements().profitAndLoss(days).netProfitOrLoss).toBe(netProfitOrLoss);
});

test('Harbor Bikes has collected tax in two states, and a credit note gives it back in the books and in the report', () => {
  const tenantId = idOf('unitedStates');
  const { CA, NY } = salesTaxByState(suite.records, tenantId);
  // A missing state or authority comes out undefined, which fails here as well.
  for (const entry of [CA?.['State California'], CA?.['County Alameda County'], NY?.['City New York']]) expect(entry?.taxAmount).toBeGreaterThan(0);

  const customer = found(contactsOf(suite.records, tenantId).rows.find(({ name }) => name === 'Mission Couriers'));
  const note = { contactCode: customer.code, currency: 'USD', currencyExchangeRate: 1, cnDate: turned(today()) };
  new Notes(suite.records, tenantId, 'credit').create({ ...note, lineItems: [{ accountCode: codeOf('Sales'), amount: 200, taxAmount: 17.25 }] });
  const after = salesTaxByState(suite.records, tenantId);
  const entries = Object.values(after).flatMap((state) => Object.values(state));
  const account = new Books(suite.records, tenantId).withBalances().find(({ name }) => name === 'Tax Payable');
  // Summed over all states and authorities, the report must meet the account even after the note.
  expect(entries.reduce((sum, { taxAmount }) => sum + taxAmount, 0)).toBeCloseTo(Number(account?.totalCOABalance));
  // Only the net 200 lowers the taxable amount; the 17.25 of tax is not part of it.
  expect(after.CA?.['State California']?.taxable).toBeCloseTo(Number(CA?.['State California']?.taxable) - 200);
});
