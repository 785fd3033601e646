/*
 * Works out what time a tab covers and cuts a summary to it. Lists take calendar days from
 * `daysOf`; dashboards take whole months from `monthsOf`, pass them to `filterDashboardReport` and
 * then total the remaining points by day or by month. Ranges include both ends. The current date
 * is read at each call, so results move on with the clock.
 */
import dayjs from 'dayjs';
import { MonthNameType } from '@/core/constants/AppModules';
import { getCurrentMonthFirstDate, getCurrentMonthLastDate, getYearEndDate, getYearStartDate } from '@/core/format/dates';
import type { DocumentSummary, SummaryBucket, SummaryPoint } from '@/features/documents/data/DocumentSummary';
import type { Segment } from './listParams';

export type MonthName = keyof typeof MonthNameType;
export type DayRange = [start: Date, end: Date];
/** Months count from 0. */
export type MonthRange = [startMonth: number, startYear: number, endMonth: number, endYear: number];

/** January to December. */
export const getLastYear = () => Object.keys(MonthNameType) as MonthName[];
/**
 * Counts from 1, unlike `MonthRange`. The numbers come from the order of the keys in
 * `MonthNameType`, which must therefore run from January to December.
 */
export const monthMap: Record<string, number> = Object.fromEntries(getLastYear().map((name, place) => [name, place + 1]));
export const Months: Record<string, number> = { ALL: 0, ...monthMap };

export const getFirstDayOfYear = getYearStartDate;
export const getLastDayOfYear = getYearEndDate;
/** The same day three months ago, at most the last of that month. */
export const getLastThreeMonthByDays = () => dayjs().subtract(3, 'month').toDate();
/**
 * A number from 28 to 31, not a date.
 */
export const getLastDayOfMonth = () => dayjs().daysInMonth();
/**
 * Keeps the present time of day, and a day beyond the month's end rolls over into the next month.
 */
export const getDateOfCurrentMonth = (day: number) => dayjs().date(day).toDate();
/**
 * Compares in local time and leaves the time of day out.
 */
export const isSameDay = (one: Date, other: Date) => one.toDateString() === other.toDateString();

/**
 * Crosses the turn of the year: two months before January 2025 is November 2024, so month and year
 * must be asked for with the same number.
 */
const monthsAgo = (months: number) => dayjs().startOf('month').subtract(months, 'month');
export const getLastRequestedMonth = (months: number) => monthsAgo(months).month();
export const getLastRequestedYear = (months: number) => monthsAgo(months).year();
export const getStartYear = () => 1971;

/** The days that a list shows for a tab. All time has no bounds, unless it means `thisYear`. */
export function daysOf(segment: Segment, thisYear?: boolean): DayRange | undefined {
  // Counted in days, so it can start in mid-month: on 31 May 2024 it starts on 29 February, as
  // that month has no 31st.
  if (segment === 1) return [getLastThreeMonthByDays(), new Date()];
  if (segment === 2) return [getCurrentMonthFirstDate(), getCurrentMonthLastDate()];
  return thisYear ? [getFirstDayOfYear(), getLastDayOfYear()] : undefined;
}

/** The months that a dashboard sums for a tab. */
export function monthsOf(segment: Segment, thisYear?: boolean): MonthRange {
  const year = getLastRequestedYear(0);
  if (segment === 0) return [0, thisYear ? year : getStartYear(), 11, year];
  // Two months back and the current one make three. In January 2025 the result is [10, 2024, 0,
  // 2025].
  const back = segment === 1 ? 2 : 0;
  return [getLastRequestedMonth(back), getLastRequestedYear(back), getLastRequestedMonth(0), year];
}

export interface FilteredBucket {
  data: SummaryPoint[];
  count: number;
  totalAmount: number;
  dueAmount: number;
}

export type BucketName = Exclude<SummaryBucket, 'pendingPayment' | 'pendingReceipt'> | 'unpaid' | 'billed';
export type FilteredSummary = Partial<Record<BucketName, FilteredBucket>>;

/**
 * Numbers that come as text are added, not strung together, and missing or unreadable ones count
 * as 0.
 */
const sum = (points: SummaryPoint[], key: 'count' | 'amount' | 'due') => points.reduce((total, point) => total + (Number(point[key]) || 0), 0);

/** The buckets cut to whole months, with their sums. */
export function filterDashboardReport(summary: DocumentSummary, ...[startMonth, startYear, endMonth, endYear]: MonthRange): FilteredSummary {
  // Puts year and month on one scale, so that a range may span years: November 2024 is 2024 * 12 +
  // 10 = 24298, January 2025 is 24300. An unknown month becomes NaN, fails both comparisons and
  // drops the point.
  const isWithin = ({ year, month }: SummaryPoint) => {
    const months = Number(year) * 12 + (Months[month] ?? Number.NaN) - 1;
    return months >= startYear * 12 + startMonth && months <= endYear * 12 + endMonth;
  };
  // These two are taken out because they return under one name, 'unpaid'. If both are there,
  // `pendingReceipt` wins, even when it has no points.
  const { pendingPayment, pendingReceipt, ...others } = summary;
  const named = { ...others, unpaid: pendingReceipt ?? pendingPayment, billed: summary.billedNotReceived };
  const filtered: FilteredSummary = {};
  for (const [name, bucket] of Object.entries(named)) {
    // A bucket without a list of points gets no entry at all, so readers must allow for its
    // absence.
    if (!Array.isArray(bucket?.data)) continue;
    const data = bucket.data.filter(isWithin);
    filtered[name as BucketName] = { data, count: sum(data, 'count'), totalAmount: sum(data, 'amount'), dueAmount: sum(data, 'due') };
  }
  return filtered;
}

export function getTotalPriceByDate(points: SummaryPoint[] | undefined, date: Date) {
  // `Date` counts months from 0, hence the 1 taken off. A point without a day makes an invalid
  // date, which matches no real one.
  const ofDay = points?.filter(({ year, month, day }) => isSameDay(new Date(Number(year), (Months[month] ?? 0) - 1, day), date));
  return sum(ofDay ?? [], 'amount');
}

/** Whatever the year. */
export const getTotalPriceByMonth = (points: SummaryPoint[] | undefined, name: string) =>
  sum(points?.filter(({ month }) => Months[month] === monthMap[name]) ?? [], 'amount');
