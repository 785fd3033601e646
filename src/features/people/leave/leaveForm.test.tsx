/*
 * Fills in the leave form as an employee would, in an organisation with a single known holiday,
 * and checks which ranges are refused, how days are counted and what is sent. `openForm` prepares
 * the records and hands back `start`, so a test can add leave, comp-offs or limits before the form
 * loads them. Days are given as offsets from a Monday: 0 is that Monday, 2 the holiday, 6 the
 * Sunday. `saved` shows the bodies of new applications, and an empty list proves that nothing was
 * sent.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Leave } from '@/../suite/engines/leave';
import { answer, choice, comesToShow, goOffline, isAt, opener, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { peopleScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(peopleScreens);
const saved = () => suite.sent('POST v1/eleave/applications').map(({ body }) => body);

/** Counted from the first Monday of the month after the next, which lies behind the demo's leave. */
function day(after: number) {
  // Reckoned in UTC, so that no change of the clock can shift a date. If the month begins on a
  // Wednesday (3), (8 - 3) % 7 = 5 days are added and day 0 is the 6th. A month that begins on a
  // Monday adds 0, one that begins on a Sunday 1. Past December, `Date.UTC` carries over into the
  // next year.
  const now = new Date();
  const first = new Date(Date.UTC(now.getFullYear(), now.getMonth() + 2, 1));
  return new Date(first.getTime() + (((8 - first.getUTCDay()) % 7) + after) * 86_400_000).toISOString().slice(0, 10);
}

/** The employee's form, in an organisation whose only holiday is the Wednesday of that week. */
async function openForm() {
  await signIn(suite, 'employee');
  const session = TokenManager.shared();
  const leave = new Leave(suite.records, Number(session.getPeopleTenant()?.tenantId));
  // The demo's own holidays are cleared first, as they would upset the day counts that the tests
  // expect.
  leave.staff.holidays.rows.splice(0);
  leave.staff.holidays.add({ holidayDate: day(2), holidayType: 'Founding Day' });
  const callbackRefresh = vi.fn();
  const start = async () => {
    open('CreateLeaveScreen', { callbackRefresh });
    await isAt('CreateLeaveScreen');
  };
  return { leave, employee: leave.staff.get(leave.staff.withIamId(session.getZelkUser()?.iamUserId)?.id), callbackRefresh, start };
}

async function openCalendar(leaveType: string) {
  await tap('leaveTypeIdSelectTextAction', choice(leaveType), 'fromDateSelectTextAction');
  // `day` lies two months ahead, hence two clicks.
  for (const _month of [1, 2]) fireEvent.click(await screen.findByLabelText('Next month'));
}

/**
 * The same offset twice picks a single day.
 */
const pick = (from: number, to: number) => tap(`calendarDay_${day(from)}`, `calendarDay_${day(to)}`);

test('a range that is refused leaves the calendar open and the dates as they were', async () => {
  const { leave, employee, start } = await openForm();
  // These three lines set up one obstacle each: leave on days 7 and 8, a comp-off on day 15, and
  // employment confirmed on day 1.
  leave.apply(employee, { fromDate: day(7), toDate: day(8), duration: 2, leaveTypeId: leave.types.rows[0]?.code });
  leave.compOffs.add({ iamUserId: employee.iamUserId, from: day(15), to: day(15) });
  TokenManager.shared().setPeopleUser({ dateOfConfirmation: day(1) });
  await start();
  await openCalendar('Earned Leave');

  // The holiday, a Sunday, a start before the confirmation, a range that shares day 8 with
  // existing leave, and one that encloses the comp-off on day 15. The form is not reopened in
  // between, so each refusal also shows that the calendar was still open.
  const refusals = [
    [2, 2, /is a holiday/],
    [6, 6, /is a holiday/],
    [0, 1, /employment is confirmed/],
    [8, 10, /already applied/],
    [14, 16, /compensatory/],
  ] as const;
  for (const [from, to, message] of refusals) {
    await pick(from, to);
    await answer(message);
    expect(shown('fromDateSelectTextValueText')).toBe('');
  }

  // An organisation without comp-offs refuses to look for them.
  for (const look of [/GET .*fromDate=/, 'employee-compoff-filter']) suite.failNext(look, { status: 403, body: { message: 'Not for you.' } });
  // Tuesday to Thursday with the holiday between them makes 2 days. It begins on the very day of
  // confirmation, which is allowed.
  await pick(1, 3);
  await comesToShow('durationSelectTextValueText', '2 days');
  // Choosing another type clears the dates, because they were checked for the former one.
  await tap('leaveTypeIdSelectTextAction', choice('Casual Leave'));
  expect([shown('fromDateSelectTextValueText'), screen.queryByTestId('leaveDays')]).toEqual(['', null]);
});

test('days beyond the balance are sent only after a yes, and a save that fails keeps the form', async () => {
  const { callbackRefresh, start } = await openForm();
  await start();
  // Of ten days one and a half are taken.
  await openCalendar('Sick Leave');
  // Monday to the Friday of the next week spans 12 days. Less one weekend and the holiday, 9
  // remain. With 10 - 1.5 = 8.5 days left, 0.5 is unpaid.
  await pick(0, 11);
  await comesToShow('durationSelectTextValueText', '9 days');
  await tap(rightButton);
  await answer(/give a reason/);
  await type('textInputViewLeaveReason', 'An operation');
  await tapAgain(rightButton);
  // A no leaves the form as it is, and the question returns with the next try.
  await answer(/Unpaid days: 0\.5\./, 'No');

  const goOnline = goOffline();
  await tapAgain(rightButton);
  await answer(/Unpaid days/, 'Yes');
  await answer(/internet|connection|network/i);
  // Even after a yes, nothing reaches the server while offline, and the reason that was typed is
  // still there.
  expect([saved(), shown('textInputViewLeaveReason')]).toEqual([[], 'An operation']);

  goOnline();
  await tapAgain(rightButton);
  await answer(/Unpaid days/, 'Yes');
  await waitFor(() => expect(callbackRefresh).toHaveBeenCalledOnce());
  expect(saved()).toMatchObject([{ _id: '', duration: 9, fromDate: day(0), toDate: day(11), leaveReason: 'An operation' }]);
});

test('leave is judged by the holidays and the balance of the moment at which it is sent', async () => {
  const { leave, employee, start } = await openForm();
  await start();
  await openCalendar('Earned Leave');
  // Five weekdays less the holiday on Wednesday are 4 days. The holiday added below on day 3 makes
  // them 3, so the form no longer matches what would be sent.
  await pick(0, 4);
  await comesToShow('durationSelectTextValueText', '4 days');
  await type('textInputViewLeaveReason', 'A journey');

  leave.staff.holidays.add({ holidayDate: day(3), holidayType: 'Harvest Day' });
  await tap(rightButton);
  await answer(/have changed since you opened this form/);
  await comesToShow('durationSelectTextValueText', '3 days');

  const leaveTypeId = leave.types.rows.find(({ leaveType }) => leaveType === 'Earned Leave')?.code;
  leave.adjust({ iamUserId: employee.iamUserId, leaveTypeId, balanceAfterAdjustment: 2 });
  await tapAgain(rightButton);
  await answer(/fewer days of this leave left/);
  expect(saved()).toEqual([]);

  // Three more days are pending.
  leave.adjust({ iamUserId: employee.iamUserId, leaveTypeId, balanceAfterAdjustment: 6 });
  const earned = leave.type(leaveTypeId);
  for (const [change, message] of [
    [{ leaveStatus: 'Inactive' }, /Earned Leave is no longer offered/],
    [{ leaveStatus: 'Active', maxConsecutiveDays: 2 }, /maximum consecutive days 2/],
  ] as const) {
    // The second change also makes the type active again, otherwise the first message would come
    // once more.
    Object.assign(earned, change);
    await tapAgain(rightButton);
    await answer(message);
  }
  expect(saved()).toEqual([]);

  // A limit equal to the 3 days asked for is kept, not exceeded.
  Object.assign(earned, { maxConsecutiveDays: 3 });
  await tapAgain(rightButton);
  await waitFor(() => expect(saved()).toMatchObject([{ duration: 3 }]));
});

test('leave that waits can be corrected although its type was withdrawn', async () => {
  const { leave, callbackRefresh } = await openForm();
  const { data } = await new ELeavesRepository().getApplicationList('pending', 1, 100, 'applications');
  const initialData = data?.find(({ leaveReason }) => leaveReason?.includes('Munnar'));
  // The type is withdrawn after the leave was read and before the form opens, so the form meets a
  // type that is no longer on offer. The correction must still carry that type's id.
  const withdrawn = leave.types.rows.find(({ code }) => code === initialData?.leaveTypeDetails?._id);
  Object.assign(withdrawn ?? {}, { leaveStatus: 'Inactive' });
  open('CreateLeaveScreen', { initialData, callbackRefresh });
  await isAt('CreateLeaveScreen');
  await type('textInputViewLeaveReason', 'Ooty');
  await tap(rightButton);
  await waitFor(() => expect(callbackRefresh).toHaveBeenCalledOnce());
  expect(suite.sent(/^PUT v1.eleave.applications/)).toMatchObject([{ body: { leaveReason: 'Ooty', leaveTypeId: initialData?.leaveTypeDetails?._id } }]);
});

test.each([
  ['USER', /ask your administrator/],
  ['ADMIN', /Create the first one/],
])('without a type of leave the form closes, and tells a %s whose turn it is', async (name, message) => {
  await signIn(suite, 'employee');
  TokenManager.shared().setPeopleUser({ roles: [{ appName: 'PEOPLE', name }] });
  // A successful answer with an empty list, not a failure: this leads to the presenter's message
  // about missing types instead of its error handling. The role set above decides which of the two
  // texts appears.
  suite.failNext(/leavebalance/, { status: 200, body: { leaveDetails: [] } });
  open('CreateLeaveScreen', { callbackRefresh: vi.fn() });
  await answer(message);
  await isAt('Home');
});
