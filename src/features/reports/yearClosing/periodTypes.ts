/*
 * Turns a picked month, quarter, year or pair of days into the period of a closing, and builds the
 * record that is sent for it. The choice goes through the entry of its type in the table, which
 * yields a range of dates or nothing while a part is missing. The journal rows of that range then
 * give the closing amount, and two previews of the same range can be compared by account before
 * the record is built. All of it is plain computation without shared state.
 */
import { getDateInDDMMYYYYFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { roundToScale } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import type { TextKey } from '@/core/localisation/strings';
import { monthKeys } from '../data/months';
import {
  type Checklist,
  type ClosingJeRow,
  type ClosingRange,
  type ClosingSettings,
  checklistKeys,
  type FyClosingLog,
  type PeriodType,
} from '../data/yearClosing/closings';

/** What the user has picked so far. Months and quarters count from 1. */
export interface PeriodChoice {
  year?: number;
  quarter?: number;
  month?: number;
  days?: [Date, Date];
}

export interface Period extends Pick<FyClosingLog, 'closingPeriod' | 'period'> {
  range: ClosingRange;
}

interface PeriodDesign {
  name: TextKey;
  /** Nothing while the choice isn't complete. */
  periodOf(choice: PeriodChoice): Period | undefined;
  /** What an incomplete choice lacks. */
  missing(choice: PeriodChoice): TextKey;
}

/**
 * Months count from 1 here but from 0 in Date, hence first - 1. Day 0 of the month after the last
 * one is that last month's final day: for 2024 and month 2, new Date(2024, 2, 0) is 29 February.
 */
const months = (year: number, first: number, last: number): ClosingRange => ({
  startDate: getDateInYYYYMMDDFormat(new Date(year, first - 1, 1)),
  endDate: getDateInYYYYMMDDFormat(new Date(year, last, 0)),
});

export const periodTypes: Record<PeriodType, PeriodDesign> = {
  MONTHLY: {
    name: 'monthly_',
    // Here closingPeriod stays a number, while the quarter and the year send it as text.
    periodOf: ({ year, month }) =>
      year && month ? { range: months(year, month, month), closingPeriod: year, period: String(monthKeys[month - 1]) } : undefined,
    missing: () => 'error_close_period_date',
  },
  QUARTERLY: {
    name: 'quarterly',
    // Quarter 2 runs from month 3 * 2 - 2 = 4 to month 6, so from 1 April to 30 June.
    periodOf: ({ year, quarter }) =>
      year && quarter ? { range: months(year, 3 * quarter - 2, 3 * quarter), closingPeriod: String(year), period: `QUARTER${quarter}` } : undefined,
    missing: ({ year }) => (year ? 'error_close_period_quarter' : 'error_close_period_year'),
  },
  YEARLY: {
    name: 'yearly_',
    periodOf: ({ year }) => (year ? { range: months(year, 1, 12), closingPeriod: String(year), period: 'YEARLY' } : undefined),
    missing: () => 'error_close_period_year',
  },
  CUSTOM: {
    name: 'custom',
    // These dates are written day first, 05-01-2021, unlike those of the other types, so ranges of
    // different types can't be compared as text.
    periodOf: ({ days }) =>
      days && { range: { startDate: getDateInDDMMYYYYFormat(days[0]), endDate: getDateInDDMMYYYYFormat(days[1]) }, closingPeriod: '', period: 'CUSTOM' },
    missing: () => 'error_close_period_date',
  },
};

/**
 * Credits count against the rest. Rounding removes what binary fractions leave behind: 0.3 - 0.1
 * gives 0.19999999999999998, and becomes 0.2.
 */
export const computeClosingAmount = (rows: ClosingJeRow[]) =>
  roundToScale(sumOf(rows, ({ accountAmount, cdType }) => (cdType === 'CREDIT' ? -accountAmount : accountAmount)));

export const shownAmount = ({ accountAmount, cdType }: ClosingJeRow) => String(cdType === 'DEBIT' ? accountAmount : -accountAmount);

/** Those whose shown amounts differ between two previews, in whatever order they come. */
export function changedAccounts(...[before, now]: [ClosingJeRow[], ClosingJeRow[]]) {
  // An account may have several rows. Sorting their amounts before joining them makes the order of
  // the rows irrelevant, while a repeated amount still counts.
  const amountsOf = (rows: ClosingJeRow[], account: string) =>
    String(
      rows
        .filter(({ accountName }) => accountName === account)
        .map(shownAmount)
        .sort(),
    );
  // Both previews supply names, so an account that appeared or vanished is found too: its text is
  // empty on one side and, say, "-5" on the other.
  const accounts = new Set([...now, ...before].map(({ accountName }) => accountName));
  return [...accounts].filter((account) => amountsOf(before, account) !== amountsOf(now, account));
}

export interface Closing {
  name: string;
  period: Period;
  settings: ClosingSettings;
  checklist: Checklist;
}

/**
 * The checklist is filled up to every known key, with false for what wasn't ticked. The last day
 * of the range serves as both closingDate and toDate.
 */
export function closingLog({ name, period: { range, closingPeriod, period }, settings, checklist }: Closing, rows: ClosingJeRow[]): FyClosingLog {
  const { startDate: fromDate, endDate: closingDate } = range;
  return {
    name,
    closingPeriod,
    closingAmount: computeClosingAmount(rows),
    period,
    closingDate,
    toDate: closingDate,
    fromDate,
    fySettings: settings,
    fyChecklist: Object.fromEntries(checklistKeys.map((key) => [key, !!checklist[key]])),
    fyPeriodDetails: { period, closingDate, fromDate },
    fyJEData: rows,
  };
}
