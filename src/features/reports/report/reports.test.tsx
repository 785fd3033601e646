/*
 * Runs the report screens against a simulated server and checks requests, chips, cache and sharing
 * together. Tests sign in first, then queue special answers with the suite where needed, before
 * the step that triggers the request. Most expected dates are built from the current month and
 * year, since the reports open on periods around today.
 */
import { screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { answer, back, comesToShow, goOffline, isAt, opener, shown, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { CacheManager } from '@/core/cache/CacheManager';
import { ShareUtils } from '@/core/files/ShareUtils';
import { TokenManager } from '@/core/session/TokenManager';
import { files } from '@/platform/files';
import { reportScreens } from '../routes';
import '../sharedPage/shareStatement';

const { suite } = useSuite();
const open = await opener(reportScreens);
// Spies sit on shared prototypes and objects, so one left in place would reach into the next test.
afterEach(() => vi.restoreAllMocks());

const pnl = 'GET v1/account/reports/pnl';
const year = new Date().getFullYear();
const month = String(new Date().getMonth() + 1).padStart(2, '0');
const refusal = { status: 500, body: { message: 'The books are busy.' } };
const income = (amounts: object) => ({ status: 200, body: { income: amounts } });
const lastQuery = () => suite.seen.at(-1)?.path.split('?')[1];
/**
 * Finds a chip's title through its close button, as the first child of the button's parent.
 */
const chips = () => screen.queryAllByTestId('titleCloseChipClose').map((button) => button.parentElement?.firstChild?.textContent);
/**
 * Opens the calendar and taps two days of the current month, given with two digits as in the
 * calendar's test ids.
 */
const chooseDays = (from: string, to: string) => tap('rightAction', `calendarDay_${year}-${month}-${from}`, `calendarDay_${year}-${month}-${to}`);

test('lines are sorted without asking again, and equal amounts keep their order', async () => {
  await signIn(suite, 'unitedStates');
  // `failNext` replaces the next answer of the route, and here that is a good one with status 200.
  suite.failNext(pnl, income({ Alpha: 300, Beta: -50, Gamma: 300 }));
  open('ProfitAndLossScreen');
  await tap('expandableSectionHeaderIncome');
  const order = () => shown('reportSection_Income')?.match(/Alpha|Beta|Gamma/g);
  // Unsorted, the -50 comes first and the two 300s follow in the order they were received.
  expect(order()).toEqual(['Beta', 'Alpha', 'Gamma']);
  await tap('leftAction', 'sortChoice_0');
  // Simply reversing the unsorted list would put Gamma before Alpha, so this shows that equal
  // amounts keep their order.
  expect(order()).toEqual(['Alpha', 'Gamma', 'Beta']);
  await tap('titleCloseChipClose');
  expect(order()).toEqual(['Beta', 'Alpha', 'Gamma']);
  // A single request in the whole test proves that neither sorting nor undoing it went to the
  // server.
  expect(suite.seen.map(({ path }) => path)).toEqual([`v1/account/reports/pnl/?fromDate=01-01-${year}&toDate=31-12-${year}`]);
});

test('after a failed load the period is that of the figures, and that is what is shared', async () => {
  const share = vi.spyOn(ShareUtils.prototype, 'writePdfAndShare').mockResolvedValue(true);
  await signIn(suite, 'unitedStates');
  open('ProfitAndLossScreen');
  await tap('expandableSectionHeaderIncome');
  suite.failNext(pnl, income({ Sales: 40 }));
  await chooseDays('02', '03');
  await comesToShow('reportTotal_Total Income', '$ 40.00');

  suite.failNext(pnl, refusal);
  // Closing the chip asks for the whole year again, and that request is the one refused.
  await tap('titleCloseChipClose');
  await answer('The books are busy.');
  // The chip is back because the figures on screen are still those of the 2nd and 3rd.
  expect(chips()).toEqual([`(${month}-02-${year})  -  (${month}-03-${year})`]);

  await tap('share');
  await waitFor(() => expect(share).toHaveBeenCalledWith(expect.stringContaining(`Period ${month}-02-${year} - ${month}-03-${year}`), 'ProfileAndLoss'));
  // Sharing sends a request of its own, which must carry the restored days and not the refused
  // year.
  expect(lastQuery()).toBe(`fromDate=02-${month}-${year}&toDate=03-${month}-${year}`);
  // The cache still holds the report with 40, so neither the refused load nor the sharing replaced
  // it.
  expect(JSON.parse(String(await CacheManager.shared().get('PnL')))).toMatchObject({
    fromDate: `02-${month}-${year}`,
    sections: { 0: { records: [{ value: 40 }] } },
  });
});

test('offline the old period stays, and the retry asks for the chosen one without logging the choice again', async () => {
  const logged = vi.spyOn(FirebaseAnalyticsUtil, 'trackActionEvent');
  await signIn(suite, 'unitedStates');
  open('ProfitAndLossScreen');
  await tap('expandableSectionHeaderIncome');
  const reconnect = goOffline();
  await chooseDays('02', '03');
  await screen.findByText('Try Again');
  // The choice showed while loading, but the figures are still the year's, so its chip is gone
  // again.
  expect(chips()).toEqual([]);

  reconnect();
  suite.failNext(pnl, income({ Sales: 40 }));
  await tap('Try Again');
  await comesToShow('reportTotal_Total Income', '$ 40.00');
  // The retry repeats the load with the days chosen offline, not with the period that was put back
  // on screen.
  expect(lastQuery()).toBe(`fromDate=02-${month}-${year}&toDate=03-${month}-${year}`);
  expect(chips()).toHaveLength(1);
  await tap(back);
  // One range event for two loads: the retry added none.
  expect(logged.mock.calls).toEqual([
    ['selectRangeTCTapped', 'Select_Date_Range'],
    ['navBackButtonTapped', 'Show_ZelkLanding_Screen'],
  ]);
});

test("a cached copy shows at once under its own period, until the server's figures come", async () => {
  await signIn(suite, 'india');
  const copy = { records: [{ displayName: 'Of last April' }], fromDate: '01-04-2024', toDate: '30-04-2024' };
  // The copy's days differ from the current month the screen asks for, which gives it a chip
  // though nobody chose a range.
  await CacheManager.shared().set('GSTR1', JSON.stringify(copy));
  // Holding the answer leaves time to look at the cached copy before the server's figures replace
  // it.
  suite.holdNext('GET v1/reports/in/form-one/export/data');
  open('GSTReportFormOneScreen');
  await screen.findByText('Of last April');
  await isAt('GSTReportFormOneScreen');
  expect(chips()).toEqual(['01 Apr-30 Apr']);
  // The request must have gone out before its held answer is released.
  await waitFor(() => expect(suite.seen).toHaveLength(1));
  suite.releaseHeld();
  await screen.findByText('B2B Invoices');
  // The server's report is of the month asked for, so the chip goes.
  expect(chips()).toEqual([]);
});

test('a refused download is told and not opened', async () => {
  // Stubbed, so the test sees the attempt to open without a real file being opened.
  const opened = vi.spyOn(files, 'open').mockResolvedValue();
  await signIn(suite, 'india');
  open('GSTReportFormThreeScreen');
  await screen.findByText('4 Eligible ITC');
  suite.failNext('GET v1/reports/in/form-three/export/excel', refusal);
  await tap('file-download');
  await answer(/./);
  expect(opened).not.toHaveBeenCalled();
  // The refusal covered one request only, so the same button now gets its workbook.
  await tap('file-download');
  await waitFor(() => expect(opened).toHaveBeenCalledOnce());
});

test('the balance sheet counts from the book beginning to the picked day', async () => {
  await signIn(suite, 'unitedStates');
  open('BalanceSheetScreen');
  await screen.findByText('Total Assets');
  await tap('asOf');
  await type('datePickerInput', '2025-06-15');
  await tap('datePickerConfirm');
  // The start stays at the tenant's book beginning while the end moves to the picked day, sent day
  // first. The screen shows the same day month first for this tenant.
  await waitFor(() => expect(lastQuery()).toBe('fromDate=01-01-2025&toDate=15-06-2025'));
  await screen.findByText('As of 06-15-2025');
});

test('without a book beginning no first day is sent, and without the right nothing is shared', async () => {
  await signIn(suite, 'unitedStates');
  const session = TokenManager.shared();
  // The session is changed before the screen opens, because the first period is worked out from
  // the tenant at that moment.
  session.setSelectedTenant({ ...session.getSelectedTenant(), bookBeginningStartDate: undefined } as never);
  session.setZelkUser({ id: 1 } as never);
  session.setUserRolesPermission({});
  open('BalanceSheetScreen');
  await screen.findByText('Total Assets');
  // Anchored at the start, the pattern fails if any `fromDate` stands before `toDate`.
  expect(lastQuery()).toMatch(/^toDate=[\d-]+$/);
  expect(screen.queryByTestId('share')).toBeNull();
});
