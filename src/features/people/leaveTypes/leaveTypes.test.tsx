/*
 * Drives the leave type screens as a user would, by taps and typed text, and compares what is
 * shown with the requests that the suite has recorded. The tests cover creating, editing, deleting
 * and deactivating, and the order of the list. holdNext keeps an answer back, so that a test can
 * look at the screen or go on while a request is under way.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { answer, back, choice, flip, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { peopleScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(peopleScreens);

const rows = () => screen.queryAllByTestId(/^leaveTypes_/).map(({ textContent }) => textContent);
/**
 * The question mark keeps requests for a single leave type out, as their path goes on with a slash
 * instead.
 */
const pages = () => suite.sent(/^GET v1\/eleave\/management\/leaves\?/);

/**
 * Maternity Leave is expected first in this order; waiting for it makes sure that the sorted rows
 * have arrived before a test goes on.
 */
async function openByDays() {
  await signIn(suite, 'india');
  open('LeaveManagementListScreen', { hasAdminAccess: true });
  await tap('sortButton', choice('Days per year'));
  await waitFor(() => expect(rows()[0]).toContain('Maternity Leave'));
}

async function enterRange(target: string, years: string, days: string, carried: string) {
  await tap(target);
  await type('textInputViewYosRange', years);
  await type('textInputViewLeaveCount', days);
  await type('textInputViewCarryForward', carried);
  await tap('yosRangeDone');
}

test('a new leave type survives being offline, and is sent once with its ranges', async () => {
  await signIn(suite, 'india');
  const callback = vi.fn();
  open('LeaveManagementCreateScreen', { callback });
  await type('textInputViewLeaveType', 'Long Service');
  await flip('Days by years of service');
  // Refused while days per year is empty, because the days of a range are checked against it.
  await tap('yosRangeAdd');
  await answer('days per year first');
  await type('textInputViewDaysPerYear', '12');
  await tap('labelColor_indigo', 'isPaidSelectTextAction', choice('Unpaid'), 'leaveAccrualSelectTextAction', choice('Yearly'));
  await enterRange('yosRangeAdd', '0-2', '6', '0');
  // Starts in year 1, inside 0-2, so it is refused. The popup stays open with what was typed, and
  // below only the years are corrected before done is tapped again.
  await enterRange('yosRangeAdd', '1-5', '12', '3');
  await answer('without overlapping');
  await type('textInputViewYosRange', '2-5');
  await tap('yosRangeDone');
  await enterRange('yosRangeAdd', '5-9', '12', '4');
  // Takes the range 5-9 out again: it is absent from the body expected below.
  await tap('delete');

  const goOnline = goOffline();
  await tap(rightButton);
  await answer('Network Not available.');
  goOnline();
  // The form has kept its values after the failed attempt, so the same button sends them now.
  await tapAgain(rightButton);
  await returnsTo('Home');
  // One call without a record, which makes the list load again when refresh is the callback.
  expect(callback.mock.calls).toEqual([[]]);
  // first_day_of_year was never picked: it came with the choice of yearly. maxConsecutiveDays
  // wasn't typed either and equals the 12 days per year.
  expect(suite.sent('POST v1/eleave/management/leaves').map(({ body }) => body)).toEqual([
    {
      leaveType: 'Long Service',
      colorCode: 'indigo',
      isPaid: false,
      daysPerYear: 12,
      maxConsecutiveDays: 12,
      leaveAccrual: 'yearly',
      leaveAccrualOn: 'first_day_of_year',
      leaveProRate: 'number_of_days',
      carryForwardDays: 0,
      maxLeaveBalance: 0,
      leaveStatus: 'Active',
      isApplyBeforeConfirmation: true,
      isApplicableToAll: true,
      gender: 'all',
      maritalStatus: 'all',
      yosBaseEntitlement: true,
      yosRange: [
        { yosRange: '0-2', leaveCount: 6, carryForward: 0, index: 0 },
        { yosRange: '2-5', leaveCount: 12, carryForward: 3, index: 1 },
      ],
    },
  ]);
});

test('an edit changes what was edited, and reaches details and row without another page', async () => {
  await openByDays();
  await tap('Earned Leave');
  await isAt('LeaveManagementViewScreen');
  const asked = pages().length;
  await tap(rightButton);
  await isAt('LeaveManagementCreateScreen');
  expect(screen.getByTestId('textInputViewDaysPerYear')).toHaveProperty('readOnly', true);
  await tap('leaveAccrualSelectTextAction');
  expect(screen.queryByTestId(choice('Monthly'))).toBeNull();
  await type('textInputViewLeaveType', 'Privilege Leave');
  await enterRange('yosRange_1', '2-4', '14', '5');
  // Holds the details that are read again after the edit, so that the loader over the old record
  // can be observed.
  const held = suite.holdNext(/^GET v1\/eleave\/management\/leaves\/./);
  await tap(rightButton);
  await held.arrived;
  await waitFor(() => expect(topRoute()).toBe('LeaveManagementViewScreen'));
  // Nobody edits the old record again.
  expect(screen.queryAllByTestId('loaderView')).not.toEqual([]);
  held.release();

  await waitFor(() => expect(rows().join()).toContain('Privilege Leave'));
  await isAt('LeaveManagementViewScreen');
  // The row's texts run together: 2-4, then 14 days and 5 carried forward.
  expect(shown('yosRange_1')).toBe('2-4145');
  expect(suite.sent(/^PUT v1\/eleave/).map(({ body }) => body)).toMatchObject([{ daysPerYear: 18, carryForwardDays: 8, isApplyBeforeConfirmation: false }]);
  expect(pages()).toHaveLength(asked);
});

test('a leave type in use is not deleted but can be deactivated; an unused one leaves the list', async () => {
  await openByDays();
  await tap('Earned Leave', 'actionsHeaderRightButton2Action');
  await answer('Delete this leave type?', 'Yes');
  await answer('Leave type in use');
  await tap('actionsHeaderRightButton3Action');
  await answer('pending applications', 'Yes');
  await waitFor(() => expect(rows().join()).toMatch(/Earned LeavePaid leave.?Inactive/));
  expect(screen.queryByTestId('actionsHeaderRightButton3Action')).toBeNull();
  await tap(back);

  await tapAgain('Maternity Leave');
  await tap('actionsHeaderRightButton2Action');
  await answer('Delete this leave type?', 'Yes');
  await isAt('LeaveManagementListScreen');
  // Maternity Leave headed the list before, so Sabbatical in first place shows that the deleted
  // row is gone.
  await waitFor(() => expect(rows()[0]).toContain('Sabbatical'));
});

test('an order chosen while a page is under way holds, and choosing it again asks nothing', async () => {
  await signIn(suite, 'employee');
  open('LeaveManagementListScreen', { hasAdminAccess: false });
  await waitFor(() => expect(rows()).not.toEqual([]));
  // The answer for Status is held until the rows for Days per year are on screen; released late,
  // it must not replace them.
  const held = suite.holdNext(/sort_field=leaveStatus/);
  await tap('sortButton', choice('Status'), 'sortButton', choice('Days per year'));
  await waitFor(() => expect(rows()[0]).toContain('Maternity Leave'));
  held.release();
  // The same order is chosen again, then a row is tapped, which opens nothing without admin
  // access.
  await tap('sortButton', choice('Days per year'), 'Maternity Leave');
  await isAt('LeaveManagementListScreen');
  expect(rows()[0]).toContain('Maternity Leave');
  expect(suite.sent(/page=1&sort_order=desc&sort_field=daysPerYear/)).toHaveLength(1);
  expect(screen.queryByTestId(rightButton)).toBeNull();
});
