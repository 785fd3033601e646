import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { AppDateFormat } from '@/core/constants/dateFormats';
import { shortMonthNames } from '@/core/localisation/calendarNames';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';

dayjs.extend(customParseFormat);

/** A point in time, a text that can be read as one, or milliseconds since 1970. Days are those of the phone's time zone. */
export type DateValue = Date | string | number;

const { DisplayDateFormat, Format_DD_MM_YYYY, Format_YYYY_MM_DD, AttendanceDataTimeFormat } = AppDateFormat;

const organisation = () => TokenManager.shared().getSelectedTenant();
const unreadable = () => new Date(Number.NaN);
const isReadable = (date: Date) => !Number.isNaN(date.getTime());

/**
 * The day of the date, or today without one, as whatever stays open holds it: when the phone changes its time zone, it is still that
 * day. Noon would do so only on short flights. 10:00 in Greenwich falls on the same day from Hawaii to New Zealand; beyond, noon stands in.
 */
export function asDay(value?: DateValue | null): Date {
  const date = validateDate(value) || new Date();
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()] as const;
  const held = new Date(Date.UTC(year, month, day, 10));
  return held.getDate() === day ? held : new Date(year, month, day, 12);
}

// Reading. What can't be read gives an invalid date.

/**
 * The date that the text says by the pattern: a day (`asDay`), unless the pattern has a time. Missing leading zeros, other
 * separators and more text behind the date are let pass, days that don't exist are not.
 */
export function getDateFromString(text: string | null | undefined, pattern: string): Date {
  const lenient = pattern.replace(/\bDD\b/, 'D').replace(/\bMM\b/, 'M');
  const read = dayjs(text ?? '', lenient);
  if (!comparable(text ?? '').startsWith(comparable(read.format(lenient)))) return unreadable();
  return /h/i.test(pattern) ? read.toDate() : asDay(read.toDate());
}

const comparable = (text: string) => text.replace(/\W+/g, ' ').replace(/\b0+(?=\d)/g, '');

export const getDateFromDDMMYYString = (text?: string | null) => getDateFromString(text, Format_DD_MM_YYYY);
export const getDateFromDisplayString = (text?: string | null) => getDateFromString(text, DisplayDateFormat);
export const getDateFromDisplayTimeString = (text?: string | null) => getDateFromString(text, AppDateFormat.DisplayTimeFormat);
export const getDateFromEventString = (text?: string | null) => getDateFromString(text, AppDateFormat.EventDateFormat);
export const fromDatePickerFormat = (text?: string | null) => getDateFromString(text, Format_YYYY_MM_DD);

/** The day of the text at the present time of day. */
export function getDateFromDatePicker(text: string, pattern = getTenantSelectedDateFormat()): Date {
  return atDayOf(getDateFromString(text, pattern), new Date());
}

function atDayOf(day: Date, time: Date) {
  time.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return time;
}

/** Reads ISO 8601, and the day-first texts of the server and of the screens. Never left to the engine, which takes 05-03-2026 for the 3rd of May. */
export function stringToDate(value: DateValue | null | undefined): Date {
  if (typeof value !== 'string') return value == null ? unreadable() : new Date(value);
  const day = fromDatePickerFormat(value);
  if (!isReadable(day)) return [getDateFromDDMMYYString(value), getDateFromDisplayString(value)].find(isReadable) ?? unreadable();
  if (!value.includes(':')) return day;
  const zone = value.match(/T.*(Z|[+-]\d\d:?\d\d)$/)?.[1];
  if (!zone) return dayjs(value).toDate();
  return new Date(value.slice(0, -zone.length) + zone.replace(/(\d\d)(\d\d)$/, '$1:$2'));
}

export function validateDate(value: DateValue | null | undefined): Date | '' {
  const date = stringToDate(value);
  return isReadable(date) ? date : '';
}

// Writing. No value gives today, which forms rely on for a date not chosen yet; null and unreadable texts give no text.

export function formatDate(value: DateValue | null | undefined, pattern: string): string {
  const date = value === undefined ? new Date() : stringToDate(value);
  return isReadable(date) ? dayjs(date).format(pattern) : '';
}

const organisationPattern = () => organisation()?.dateFormat?.toUpperCase();

/** The pattern in which the organisation wants to see its dates. */
export const getTenantSelectedDateFormat = (): string => organisationPattern() || DisplayDateFormat;
export const getDisplayDate = (value?: DateValue | null) => formatDate(value, getTenantSelectedDateFormat());
export const getTenantSelectedDate = getDisplayDate;
/** With the short month in the user's language: only to be shown, since it can't be read back. */
export function formatShownDate(value: DateValue | null | undefined, pattern: string): string {
  const month = shortMonthNames()[value === undefined ? new Date().getMonth() : stringToDate(value).getMonth()];
  return formatDate(value, month ? pattern.replace(/\bMMM\b/, `[${month}]`) : pattern);
}

/** In the app's own pattern, whatever the organisation's is. */
export const getDisplayDateFormat = (value?: DateValue | null) => formatShownDate(value, DisplayDateFormat);
export const getDisplayTime = (value?: DateValue | null) => formatDate(value, AppDateFormat.DisplayTimeFormat);
export const getDisplayDateTime = (value?: DateValue | null) => formatShownDate(value, AppDateFormat.DisplayDateTimeFormat);
export const getDateInDDMMYYYYFormat = (value?: DateValue | null) => formatDate(value, Format_DD_MM_YYYY);
export const getDateInYYYYMMDDFormat = (value?: DateValue | null) => formatDate(value, Format_YYYY_MM_DD);
/** For the bodies of most requests; some take ISO days. */
export const toServerFormat = (value?: DateValue | null) => formatDate(value, AppDateFormat.ServerDefaultRequestFormat);
export const toServerFormat_YYYY_MM_DD = getDateInYYYYMMDDFormat;
export const getAttendanceDate = () => formatDate(new Date(), AttendanceDataTimeFormat);
export const getAttendanceDateFromServer = (value?: DateValue | null) => formatDate(value, AttendanceDataTimeFormat);
export const displayDateFromTimestamp = (seconds: number) => getDisplayDate(seconds * 1000);
export const getDateFromTimestamp = (seconds: number) => getDateInYYYYMMDDFormat(seconds * 1000);

/** The day of an ISO text, or of "YYYY-MM-DD HH:mm:ss" in UTC; no text without one. */
export const getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss = (text?: string | null) =>
  getDisplayDate(text?.replace(/^(\d{4}-\d\d-\d\d) (\d\d:\d\d:\d\d)$/, '$1T$2Z') ?? null);

export function formatDateRange(from: DateValue, to: DateValue): string {
  const pattern = organisationPattern() || 'DD MMM';
  return `(${formatShownDate(from, pattern)})  -  (${formatShownDate(to, pattern)})`;
}

interface Rewritten {
  date?: string | null;
  fromFormat?: string;
  toFormat?: string;
}

/** Only to be shown, too. */
export function formatDateFromToFormat({ date, fromFormat = Format_DD_MM_YYYY, toFormat = DisplayDateFormat }: Rewritten): string {
  return formatShownDate(getDateFromString(date, fromFormat), toFormat);
}

/** The day of the one with the time of the other, as ISO text with the local offset. The time itself moves to that day. */
export function combineDateTime(date: Date | null | undefined, time: Date): string {
  return dayjs(date ? atDayOf(date, time) : time).format();
}

// Today, and days from there

export const getTodayDate = () => new Date();
/** 0 for Sunday to 6 for Saturday. */
export const getTodayDay = () => new Date().getDay();
export const getTimeStamp = (value: DateValue) => stringToDate(value).getTime();
export const getTimeStampNow = (date = new Date()) => date.getTime();
export const getCurrentTimeInMilliSeconds = () => Date.now();
export const getCurrentMonthFirstDate = () => dayjs().startOf('month').toDate();
export const getCurrentMonthLastDate = () => dayjs().endOf('month').toDate();
export const getYearStartDate = () => dayjs().startOf('year').toDate();
export const getYearEndDate = () => dayjs().endOf('year').toDate();

/** A day stays one (`asDay`) where clocks change in between. */
export function getDatePlusDays(date: Date, days: number | string): Date {
  const moved = getTodayPlusDays(days, new Date(date));
  return asDay(date).getTime() === date.getTime() ? asDay(moved) : moved;
}

/** Moves the date that it is given, as the two below do. */
export function getTodayPlusDays(days: number | string = 0, date = new Date()): Date {
  date.setDate(date.getDate() + Number(days));
  return date;
}

/** The bounds of date pickers. */
export const getDefaultMaxDate = (date = new Date()) => moveYears(date, 100);
export const getDefaultMinDate = (date = new Date()) => moveYears(date, -100);

function moveYears(date: Date, years: number) {
  date.setFullYear(date.getFullYear() + years);
  return date;
}

const startOfDay = (text: string | null | undefined, pattern: string) => dayjs(getDateFromString(text, pattern)).startOf('day');

export function isFutureDate(text: string | null | undefined, pattern: string, reference = new Date()): boolean {
  return startOfDay(text, pattern).isAfter(reference);
}

/** Full days from now to the start of the day: none for all of today and tomorrow, -1 for yesterday. */
export function getDaysToDate({ dateString, format = Format_DD_MM_YYYY }: { dateString?: string | null; format?: string }, from = new Date()): number {
  return startOfDay(dateString, format).diff(from, 'day');
}

/** When a document runs out or has to be paid; no text without a readable date. */
export function createExpiresString(date: string | null | undefined, due: boolean): string {
  const days = getDaysToDate({ dateString: date });
  if (Number.isNaN(days)) return '';
  if (days < 0) return strings(due ? 'overdue_days_value' : 'expired_days_value', { days: -days });
  return strings(due ? 'due_in_days_value' : 'expires_days_value', { days });
}

// The first day of the organisation's books; the given date where none is known

export function getTodayOrBBDate(date: Date = asDay()): Date {
  const start = fromDatePickerFormat(organisation()?.bookBeginningStartDate);
  return isReadable(start) ? start : date;
}

export function getMaxOfTodayOrBBDate(date: Date = asDay()): Date {
  const start = getTodayOrBBDate(date);
  return start > date ? start : date;
}

export function getMinOfTodayBBDate(date: Date = asDay()): Date {
  const start = getTodayOrBBDate(date);
  return start < date ? start : date;
}
