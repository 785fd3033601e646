/*
 * Checks the form's rules without a screen: what the request holds, which values are refused, and
 * where a range may stand among its neighbours. The tables pair input with the expected refusal,
 * or in the last one with whether the range passes. expectVerdict then compares both the returned
 * boolean and the reported message.
 */
import { expect, test, vi } from 'vitest';
import { strings, type TextKey } from '@/core/localisation/strings';
import { type LeaveTypeValues, leaveTypeRequest, newLeaveType, validLTRequest, validYOSRangeData } from './leaveTypeRules';

const ranges = ['0-2', '2-5', '6-10', '10-20'].map((yosRange, index) => ({ yosRange, leaveCount: '10', carryForward: '', index }));
const filled = { ...newLeaveType, ltName: 'Study', daysPerYear: '12' };
/**
 * 12 equals the days per year in `filled`, which is the most that may be carried forward.
 */
const carried = { carryForwardLeave: true, carryForwardLeaveDays: '12' };

/**
 * onError must be called exactly once with the refusal's text, or not at all when nothing is
 * refused, so a second message would fail the test too.
 */
function expectVerdict(check: (onError: (error: { message: string }) => void) => boolean, refusal?: TextKey) {
  const onError = vi.fn();
  expect(check(onError)).toBe(!refusal);
  expect(onError.mock.calls.map(([{ message }]) => message)).toEqual(refusal ? [strings(refusal as 'ok')] : []);
}

// In the first row 99 carried days pass, because their switch is off and they aren't looked at.
test.each<[Partial<LeaveTypeValues>, TextKey?]>([
  [{ carryForwardLeaveDays: '99' }],
  [{ ...carried, maxLeaveBalanceDays: '20' }],
  [{ ltName: ' ', daysPerYear: '' }, 'el_error_lt_name'],
  [{ daysPerYear: '' }, 'el_error_lt_days_per_year'],
  [{ daysPerYear: '.' }, 'el_error_lt_days_per_year'],
  [{ carryForwardLeave: true }, 'el_error_lt_carry_forward'],
  [{ ...carried, carryForwardLeaveDays: '12.5' }, 'el_error_max_lt_carry_forward'],
  [carried, 'el_error_lt_max_allowed'],
  [{ maxConsecutiveDays: '0' }, 'el_error_lt_max_consecutive'],
  [{ yosEntitlement: true }, 'el_error_yos_range_missing'],
])('a leave type with %j: %s', (values, refusal) => {
  expectVerdict((onError) => validLTRequest(leaveTypeRequest(undefined, { ...filled, ...values }), onError), refusal);
});

test('ranges are sent only while their switch is on', () => {
  expect(leaveTypeRequest(undefined, { ...filled, yosRange: ranges }).yosRange).toEqual([]);
  const [first] = leaveTypeRequest(undefined, { ...filled, yosRange: ranges, yosEntitlement: true }).yosRange ?? [];
  expect(first).toEqual({ yosRange: '0-2', leaveCount: 10, carryForward: 0, index: 0 });
});

// Carried days have no upper limit here: 99 passes against 12 days per year, while 13 days of
// leave are refused.
test.each<[string, string, string, TextKey?]>([
  ['1.0-3', '12', '0'],
  [' 0 - 2 ', '1.5', '99'],
  ...['0-0', '3-1', '2', '2-', '1-2-3', '-1-3', 'a-3', '1.5-3'].map((text): [string, string, string, TextKey] => [
    text,
    '1',
    '0',
    'el_error_invalid_yos_range',
  ]),
  ['0-2', '', '0', 'el_error_enter_no_leaves'],
  ['0-2', '0', '0', 'el_error_enter_no_leaves'],
  ['0-2', '13', '0', 'el_error_max_no_leaves'],
  ['0-2', '12', '', 'el_error_carry_forward'],
])('a first range "%s" with "%s" days and "%s" carried forward: %s', (text, days, carriedOn, refusal) => {
  expectVerdict((onError) => validYOSRangeData({}, [], text, days, carriedOn, '12', onError), refusal);
});

// The first value is the place of the edited range in `ranges`; undefined stands for a new one,
// which has to start at 20 or later.
test.each<[number | undefined, string, boolean]>([
  [undefined, '20-30', true],
  [undefined, '19-30', false],
  [3, '10-40', true],
  [3, '9-20', false],
  [2, '5-10', true],
  [2, '4-10', false],
  [2, '6-11', false],
  [1, '2-6', true],
  [0, '1-2', true],
  [0, '0-3', false],
])('the range at %s may become %s: %s', (index, text, passes) => {
  expectVerdict((onError) => validYOSRangeData({ index }, ranges, text, '1', '0', '12', onError), passes ? undefined : 'el_error_invalid_range_order');
});
