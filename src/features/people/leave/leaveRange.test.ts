/*
 * Checks how a leave range is settled, counted and turned into a request, how its days are listed,
 * and which fault a form's values give. The first table sends its values through rangeOf and then
 * buildLeaveRequest, as judge does, so each row covers both steps. The range cases share one
 * calendar, with a Monday to Friday week and a holiday on Monday 18 March 2024.
 */
import { expect, test } from 'vitest';
import type { WorkCalendar } from '../data/workCalendar';
import { buildDayList } from './leaveRange';
import { buildLeaveRequest, faultOf, optionsOf, rangeOf, startValues } from './leaveValues';

// 4 March 2024 is a Monday.
const calendar: WorkCalendar = {
  week: ['monday', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY'].map((day) => ({ day, isWorkingDay: true })),
  holidays: [{ id: 1, holidayDate: '2024-03-18T00:00:00.000Z', holidayType: 'Founding Day' }],
};

/** Parts: 0 whole, 1 first half, 2 second half. */
const valuesOf = (from: number, to: number, fromPart = 0, toPart = 0) => ({
  ...startValues(),
  dates: { from: new Date(2024, 2, from), to: new Date(2024, 2, to) },
  from: { whole: !fromPart, secondHalf: fromPart === 2 },
  to: { whole: !toPart, secondHalf: toPart === 2 },
});

// Expected are the duration, then the part and half flag of the first day, then those of the last.
// Wednesday 6 to Friday 8 with two halves gives 3 - 0.5 - 0.5 = 2.
test.each([
  ['over a weekend', valuesOf(8, 11), [2, 0, false, 0, false]],
  ['up to a holiday that came with a time', valuesOf(15, 18), [1, 0, false, 0, false]],
  ['with two halves', valuesOf(6, 8, 2, 1), [2, 2, true, 1, true]],
  ['one half day, with a hidden switch left on half', valuesOf(6, 6, 2, 1), [0.5, 2, true, 2, false]],
  ['a half last day moved to a Sunday', valuesOf(7, 10, 0, 1), [2, 0, false, 0, false]],
  ['a weekend with a half left over', valuesOf(9, 10, 1), [0, 0, false, 0, false]],
])('leave %s', (_, values, expected) => {
  const range = rangeOf(values, calendar);
  const body = range && buildLeaveRequest(values, range);
  expect([body?.duration, body?.fromDateAmPmID, body?.fromDateHalf, body?.toDateAmPmID, body?.toDateHalf]).toEqual(expected);
});

test('the day list marks weekends and names holidays', () => {
  expect(buildDayList(rangeOf(valuesOf(15, 18), calendar), calendar).map(({ type }) => type)).toEqual([undefined, 'Holiday', 'Holiday', 'Founding Day']);
});

// The balance is 5 - 2 = 3, so 4 days fall 1 short. The last case gets past that check because
// unpaid leave is allowed, and so reaches the limit.
test.each([
  [{}, 0, /choose the dates/],
  [{}, 4, /fewer days/],
  [{ isAttachmentMandatory: true }, 3, /needs a document/],
  [{ isAllowForUnpaidLeave: true, maxConsecutiveDays: 3 }, 4, /consecutive days 3$/],
])('with three days left, %o refuses %d days', (rules, days, message) => {
  const leaveType = { _id: 't', leaveType: 'Casual', balanceLeaves: 5, appliedLeaves: 2, ...rules };
  expect(faultOf({ ...startValues(), leaveType, leaveReason: ' ' }, days, optionsOf([leaveType]))).toMatch(message);
});
