/*
 * Checks the closing of periods, from the plain date ranges up to the screens that send a closing
 * or its settings. The screen tests sign in to a simulated service, open a screen and work it by
 * test ids. They queue answers, hold requests back or change the stored records in between, and
 * then look at what was sent or stored. Signing in comes first in each of them, because the stored
 * records are looked up by the selected tenant.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { closingSettingsOf, closingsOf } from '@/../suite/engines/closings';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, choice, opener, returnsTo, rightButton, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { assetScreens, closingScreens } from '../routes';
import { computeClosingAmount, periodTypes } from './periodTypes';

const { suite } = useSuite();
const open = await opener({ ...assetScreens, ...closingScreens });
const secondButton = 'actionsHeaderRightButton2Action';

// The cases pin the last day of a leap February, the numeric closingPeriod of a month beside the
// text of the others, and the day-first dates of a custom range.
test.each([
  ['YEARLY', { year: 2021 }, '2021', 'YEARLY', '2021-01-01', '2021-12-31'],
  ['QUARTERLY', { year: 2021, quarter: 2 }, '2021', 'QUARTER2', '2021-04-01', '2021-06-30'],
  ['MONTHLY', { year: 2024, month: 2 }, 2024, 'FEBRUARY', '2024-02-01', '2024-02-29'],
  ['CUSTOM', { days: [new Date(2021, 0, 5), new Date(2021, 1, 20)] as [Date, Date] }, '', 'CUSTOM', '05-01-2021', '20-02-2021'],
] as const)('the period of the type %s', (kind, picked, closingPeriod, period, startDate, endDate) => {
  expect(periodTypes[kind].periodOf(picked)).toEqual({ closingPeriod, period, range: { startDate, endDate } });
});

// Without rounding, 0.3 - 0.1 would come out as 0.19999999999999998, and toBe would fail.
test('the amount has no stray digits', async () => {
  await signIn(suite, 'unitedKingdom');
  const row = (accountAmount: number, cdType: string) => ({ accountName: '', accountAmount, cdType });
  expect(computeClosingAmount([row(0.3, 'DEBIT'), row(0.1, 'CREDIT')])).toBe(0.2);
});

test('the first settings are made once, also when their answer was lost', async () => {
  await signIn(suite, 'india');
  open('FinancialYearLogSettingScreen', { canClosingPeriod: true, createNewClosing: false, refreshData() {} });
  await tap('periodTypeSelectTextAction', choice('Yearly'), 'retainedEarningsSelectTextAction', choice("Owner's Equity"));
  // The failure is of the kind where the request may have taken effect although no answer came, so
  // the user is told to look instead of being told that it failed.
  suite.failNext('updateclosingsettings', 'lost');
  await tap(rightButton);
  await answer('look whether it was saved');
  // The second tap must find the settings that the first one stored. If it added them again, the
  // count below would be 2.
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(closingSettingsOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id)).rows).toHaveLength(1);
});

test('a closing is sent only with the preview of its own range', async () => {
  await signIn(suite, 'unitedKingdom');
  // Starts without any earlier closing, so that none of the stored ones affects the screen.
  closingsOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id)).rows = [];
  open('ClosePeriodScreen', { refreshData() {} });
  await type('textInputViewClosingName', 'March');
  const rows = (accountName: string) => [{ accountName, accountAmount: 5, cdType: 'CREDIT' }];
  // failNext also serves to set a successful answer, which here gives the February preview a row
  // that can be recognised.
  suite.failNext('jedata', { status: 200, body: rows('Rent of February') });
  await tap('periodDateSelectTextAction', 'monthPickerMonth_2');
  await screen.findByText('Rent of February');

  // Two failures are queued, one for the preview loaded when March is picked and one for the new
  // attempt when the button is tapped. February's rows must be gone by then, and nothing may be
  // sent with them.
  suite.failNext('jedata', { status: 500, body: { message: 'No preview.' } }, 2);
  await tap('periodDateSelectTextAction', 'monthPickerMonth_3');
  await act(() => requestsEnd());
  await tap(rightButton);
  await answer('No preview.');
  expect(screen.queryByText('Rent of February')).toBeNull();
  expect(suite.sent('POST v1/reports/fyclosinglog')).toHaveLength(0);

  // The first answer supplies the missing March preview and the second the check before sending.
  // The check finds an account more, so the user is shown the new rows and has to tap again.
  suite.failNext('jedata', { status: 200, body: rows('Rent of March') });
  suite.failNext('jedata', { status: 200, body: [...rows('Rent of March'), ...rows('Late bill')] });
  await tapAgain(rightButton);
  await answer(/booked on:\s+Late bill\s+The preview/);
  await screen.findByText('Late bill');
  expect(suite.sent('POST v1/reports/fyclosinglog')).toHaveLength(0);
  // The same rows come in another order and with ids added. Only account names and shown amounts
  // are compared, so this counts as unchanged and the closing goes out.
  suite.failNext('jedata', { status: 200, body: [...rows('Late bill'), ...rows('Rent of March')].map((row, id) => ({ ...row, id })) });
  const held = suite.holdNext('POST v1/reports/fyclosinglog');
  await tapAgain(rightButton);
  await held.arrived;
  // Escape stands in for the device's back button while the request is still held.
  fireEvent.keyUp(document.body, { key: 'Escape' });
  expect(screen.queryByRole('alertdialog'), "the device's back waits while it is sent").toBeNull();
  held.release();
  await returnsTo('Home');
  // Exactly one closing was sent, with the rows in the order the user saw. Two credits of 5 make
  // the amount -10.
  expect(suite.sent('POST v1/reports/fyclosinglog')).toMatchObject([
    { body: { period: 'MARCH', closingAmount: -10, fyJEData: [...rows('Rent of March'), ...rows('Late bill')] } },
  ]);
});

// An empty search result must not be taken for a tenant without closings, which would open the
// settings as if for the first time and offer all period types.
test('a search without hits neither asks for a first closing nor frees the period type', async () => {
  await signIn(suite, 'unitedKingdom');
  open('FinancialYearLogScreen');
  await type('Type here', 'xyz');
  await screen.findByText('Nothing found');
  // The settings asked for by the first button stay on their way while the second button opens the
  // settings screen. When they arrive, they must not push another screen on top.
  const held = suite.holdNext('closingsettings');
  await tap(rightButton);
  await held.arrived;
  await tap(secondButton);
  await waitFor(() => expect(shown('retainedEarningsSelectTextValueText')).toBe('Retained Earnings'));
  held.release();
  await act(() => requestsEnd());
  expect(topRoute(), 'a new closing comes too late').toBe('FinancialYearLogSettingScreen');
  await tap('periodTypeSelectTextAction');
  expect(screen.queryByTestId(choice('Quarterly'))).toBeNull();
});

/**
 * A function, because the tenant is known only after signing in, and each call should see the
 * records as they are then.
 */
const settings = () => closingSettingsOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));

test('another period leaves the account that a colleague has corrected', async () => {
  await signIn(suite, 'india');
  settings().add({ retainedEarningAccount: '3010', closingPeriod: 'MONTHLY', updatedAt: 1 } as never);
  open('FinancialYearLogSettingScreen', { canClosingPeriod: true, createNewClosing: false, refreshData() {} });
  await screen.findByText("Owner's Equity");
  await tap('periodTypeSelectTextAction', choice('Yearly'));
  // The colleague's change goes straight into the records after the screen has read the old
  // account. Saving must change the period only and leave 3020 in place.
  Object.assign(settings().rows[0] as object, { retainedEarningAccount: '3020', updatedAt: 2 });
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(settings().rows).toMatchObject([{ retainedEarningAccount: '3020', closingPeriod: 'YEARLY' }]);
});
test('first settings beside a colleague’s are asked about', async () => {
  await signIn(suite, 'india');
  open('FinancialYearLogSettingScreen', { canClosingPeriod: true, createNewClosing: false, refreshData() {} });
  await tap('periodTypeSelectTextAction', choice('Yearly'), 'retainedEarningsSelectTextAction', choice("Owner's Equity"));
  // When the screen opened there were no settings, so the user's are meant as the first. Those
  // that turned up meanwhile must survive the answer "No".
  settings().add({ retainedEarningAccount: '3020', closingPeriod: 'MONTHLY' } as never);
  await tapAgain(rightButton);
  await answer('Changed by a colleague', 'No');
  expect(settings().rows).toMatchObject([{ retainedEarningAccount: '3020', closingPeriod: 'MONTHLY' }]);
});
