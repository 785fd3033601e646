/*
 * Holds the reading, writing and moving of dates against a clock that stands at 14:30 on the 5th
 * of March 2026. Texts are read by a pattern or without one, and results are compared as moments
 * or as text. Formats and the start of the books come from the tenant in the shared TokenManager,
 * so a test sets it before asking, and forgetUser runs after each. flyTo changes the time zone
 * under dates that already exist.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { flyTo } from '@/../suite/timeZone';
import { setLocal } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import {
  asDay,
  combineDateTime,
  createExpiresString,
  formatDate,
  formatDateFromToFormat,
  formatDateRange,
  getCurrentMonthLastDate,
  getDateFromDatePicker,
  getDateFromDisplayTimeString,
  getDateFromEventString,
  getDateFromString,
  getDatePlusDays,
  getDaysToDate,
  getDefaultMaxDate,
  getDisplayDate,
  getDisplayDateFormat,
  getDisplayDateTime,
  getMaxOfTodayOrBBDate,
  getMinOfTodayBBDate,
  getTodayOrBBDate,
  getTodayPlusDays,
  isFutureDate,
  stringToDate,
  toServerFormat,
  validateDate,
} from './dates';
import { getSelectedDay, getSelectedDayName } from './weekdays';

/**
 * Goes through asDay like the results, since toEqual compares the moment and not just the day.
 */
const fifthOfMarch = asDay(new Date(2026, 2, 5));
const now = new Date(2026, 2, 5, 14, 30);

// Only Date is faked; timers run on. The void matters because Vitest takes a function returned
// from the hook for a cleanup.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now }));
afterEach(() => {
  vi.useRealTimers();
  TokenManager.shared().forgetUser();
});

describe('reading by a pattern', () => {
  test.each([
    ['05-03-2026', 'DD-MM-YYYY'],
    ['5-3-2026', 'DD-MM-YYYY'],
    ['05/03/2026', 'DD-MM-YYYY'],
    ['05.03.2026', 'DD.MM.YYYY'],
    ['05 Mar 2026', 'DD MMM YYYY'],
    ['5-Mar-2026', 'D-MMM-YYYY'],
    ['2026-03-05T23:59:00Z', 'YYYY-MM-DD'],
  ])('%s by %s is the 5th of March', (text, pattern) => expect(getDateFromString(text, pattern)).toEqual(fifthOfMarch));

  // A day that doesn't exist rolls over and is caught by writing it back: 31-02-2026 is read as
  // the 3rd of March, and "31 2 2026" doesn't begin with "3 3 2026".
  test.each([
    ['31-02-2026', 'DD-MM-YYYY'],
    ['13-13-2026', 'DD-MM-YYYY'],
    ['2026-03-05', 'DD-MM-YYYY'],
    ['05-03-26', 'DD-MM-YYYY'],
    ['soon', 'DD MMM YYYY'],
    ['', 'YYYY-MM-DD'],
    [null, 'YYYY-MM-DD'],
  ])('%s by %s is no date', (text, pattern) => expect(getDateFromString(text, pattern)).toEqual(new Date(Number.NaN)));

  test('times', () => {
    expect(getDateFromDisplayTimeString('02:05 PM')).toEqual(new Date(2026, 2, 5, 14, 5));
    expect(getDateFromEventString('12:30 AM, December 31, 2025')).toEqual(new Date(2025, 11, 31, 0, 30));
    expect(getDateFromDatePicker('2026-01-31', 'YYYY-MM-DD')).toEqual(new Date(2026, 0, 31, 14, 30));
  });
});

test('a day stays the same on every flight, and so does one a month later', () => {
  // Days are held at 10:00 UTC, which is 00:00 in Honolulu and 23:00 in Auckland, the two ends of
  // the span in which the local day stays the same.
  const zones = { Honolulu: -10, 'San Francisco': -8, London: 0, Kochi: 5.5, Singapore: 8, Auckland: 13 };
  for (const start of Object.values(zones)) {
    flyTo(start);
    const days = [asDay(new Date(2026, 11, 31, 20)), getDateFromString('31-12-2026', 'DD-MM-YYYY'), getDatePlusDays(stringToDate('2026-12-01'), 30)];
    for (const end of Object.values(zones)) {
      flyTo(end);
      expect(days.map(toServerFormat), `${start} to ${end}`).toEqual(Array(3).fill('31-12-2026'));
    }
  }
  // Here 10:00 UTC is 23:00 on the 30th or 00:00 on the 1st of January, so asDay takes local noon,
  // which is read only in its own zone.
  for (const edge of [-11, 14]) {
    flyTo(edge);
    expect(toServerFormat(asDay(new Date(2026, 11, 31, 20)))).toBe('31-12-2026');
  }
});

// A time without a zone is local; with one it is converted, 14:30 at +05:30 being 09:00 UTC. An
// offset such as +0000 gets its colon before the engine reads it.
test.each([
  ['2026-03-05', fifthOfMarch],
  ['2026-03-05 14:30', now],
  ['2026-03-05T14:30:00+05:30', new Date(Date.UTC(2026, 2, 5, 9))],
  ['2026-03-05T09:00:00.000+0000', new Date(Date.UTC(2026, 2, 5, 9))],
  ['2026-03-05T09:00:00Z', new Date(Date.UTC(2026, 2, 5, 9))],
  ['05-03-2026', fifthOfMarch],
  ['05 Mar 2026', fifthOfMarch],
  [now.getTime(), now],
  [now, now],
  ['2026-02-31', ''],
  ['tomorrow', ''],
  [undefined, ''],
])('%s, without a pattern, is %s', (value, date) => expect(validateDate(value)).toEqual(date));

// The tenant's pattern is put in capitals before use. Without one, a range leaves out the year,
// which a single date keeps.
test.each([
  ['dd/MM/yyyy', '05/03/2026', '(05/03/2026)  -  (31/03/2026)'],
  ['d-mmm-yyyy', '5-Mar-2026', '(5-Mar-2026)  -  (31-Mar-2026)'],
  [undefined, '05 Mar 2026', '(05 Mar)  -  (31 Mar)'],
])('an organization with the format %s sees %s', (dateFormat, date, range) => {
  TokenManager.shared().setSelectedTenant({ dateFormat });
  expect(getDisplayDate(fifthOfMarch)).toBe(date);
  expect(formatDateRange(fifthOfMarch, getCurrentMonthLastDate())).toBe(range);
});

test('no date is written as today, null and nonsense as nothing', () => {
  expect([undefined, null, 'soon'].map(toServerFormat)).toEqual(['05-03-2026', '', '']);
  expect(formatDateFromToFormat({ date: '05-03-2026' })).toBe('05 Mar 2026');
  // Unlike in toServerFormat, undefined isn't today here: getDateFromString has made it an invalid
  // date before it is written.
  expect(formatDateFromToFormat({ date: undefined })).toBe('');
});

test('a day and a time become one, with the local offset', () => {
  const time = new Date(2020, 0, 31, 14, 5);
  const text = combineDateTime(new Date(2026, 11, 17), time);
  expect(text).toMatch(/^2026-12-17T14:05:00[+-]\d\d:\d\d$/);
  expect([time, stringToDate(text)]).toEqual([new Date(2026, 11, 17, 14, 5), time]);
  // Depends on the call above, which moved the time itself to the 17th of December.
  expect(combineDateTime(undefined, time)).toBe(text);
});

test('moving by days and years', () => {
  const date = new Date(2026, 2, 28, 9);
  // The copy is moved, so the original stays on the 28th, and 9:00 is kept because the date isn't
  // one held by asDay.
  expect([getDatePlusDays(date, '2'), date.getDate()]).toEqual([new Date(2026, 2, 30, 9), 28]);
  // Moves the date itself: 28 - 28 is day 0 of March, the last of February.
  expect(getTodayPlusDays(-28, date)).toBe(date);
  expect(formatDate(date, 'YYYY-MM-DD HH:mm')).toBe('2026-02-28 09:00');
  // 2100 is no leap year, so the 29th of February rolls over to the 1st of March.
  expect(getDefaultMaxDate(new Date(2000, 1, 29))).toEqual(new Date(2100, 2, 1));
});

// Counted from 14:30 to midnight at the start of the day and cut towards zero: -38.5 hours give
// -1, -14.5 and 9.5 give 0, and 33.5 give 1.
test.each([
  ['04-03-2026', -1, 'Days overdue: 1', 'Days since expiry: 1'],
  ['05-03-2026', 0, 'Days until due: 0', 'Days until expiry: 0'],
  ['06-03-2026', 0, 'Days until due: 0', 'Days until expiry: 0'],
  ['07-03-2026', 1, 'Days until due: 1', 'Days until expiry: 1'],
])('on the 5th, %s is %d days away', (dateString, days, due, expires) => {
  expect(getDaysToDate({ dateString })).toBe(days);
  expect([createExpiresString(dateString, true), createExpiresString(dateString, false)]).toEqual([due, expires]);
});

test('a document without a date has no expiry text', () => expect(createExpiresString(undefined, true)).toBe(''));

test('the future starts after the reference', () => {
  expect(['05-03-2026', '06-03-2026'].map((text) => isFutureDate(text, 'DD-MM-YYYY'))).toEqual([false, true]);
  expect(isFutureDate('05-03-2026', 'DD-MM-YYYY', new Date(2026, 2, 4))).toBe(true);
});

test('the start of the books bounds a date, where it is known', () => {
  const bounds = () => [getTodayOrBBDate(now), getMaxOfTodayOrBBDate(now), getMinOfTodayBBDate(now)];
  expect(bounds()).toEqual([now, now, now]);
  TokenManager.shared().setSelectedTenant({ bookBeginningStartDate: '2025-04-01' });
  expect(bounds()).toEqual([asDay(new Date(2025, 3, 1)), now, asDay(new Date(2025, 3, 1))]);
  TokenManager.shared().setSelectedTenant({ bookBeginningStartDate: 'some day' });
  expect(bounds()).toEqual([now, now, now]);
});

test('weekdays', () => {
  // The case of a name doesn't count, and what is no weekday falls back to Sunday in both
  // directions.
  expect(['monday', 'SATURDAY', 'SUNDAY', 'someday'].map(getSelectedDay)).toEqual([1, 6, 0, 0]);
  expect([1, 6, 0, 7].map(getSelectedDayName)).toEqual(['MONDAY', 'SATURDAY', 'SUNDAY', 'SUNDAY']);
});

test('a date and its time name the month in the user’s language', async () => {
  await setLocal('id');
  // The month goes into the pattern in square brackets, or dayjs would take the D of "Des" for the
  // day.
  expect([getDisplayDateFormat('2026-12-27'), getDisplayDateTime(new Date(2026, 7, 5, 4, 23)), getDisplayDateTime(null)]).toEqual([
    '27 Des 2026',
    '05 Agu 2026 04:23 AM',
    '',
  ]);
  expect([formatDateFromToFormat({ date: '28-12-2026' }), formatDateRange('2026-05-01', '2026-08-31')]).toEqual(['28 Des 2026', '(01 Mei)  -  (31 Agu)']);
  await setLocal('en');
});
