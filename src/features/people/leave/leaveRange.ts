/*
 * Works out what a chosen range of leave amounts to: which ends may be halves, how many days it
 * takes and how its days are listed. Raw ends and a work calendar go into settle, which locks the
 * ends that fall on days off and then counts. Its result feeds buildDayList and the leave request,
 * so list, count and request agree.
 */
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { countWorkingDays, dayOf, daysBetween, holidaysOn, isWorkingDay, isWorkingWeekday, type WorkCalendar } from '../data/workCalendar';

export interface LeaveEnd {
  date: Date;
  whole: boolean;
  secondHalf: boolean;
}

export type SettledEnd = LeaveEnd & { locked: boolean };

/** What is shown, counted and sent of a range. Without `to` it is a single day. */
export interface SettledRange {
  from: SettledEnd;
  to?: SettledEnd;
  days: number;
}

export interface DayRow {
  date: string;
  type?: string | null;
  color?: 'black' | 'red';
  isHoliday?: boolean;
}

export const isSameDay = (one: Date, other: Date) => dayOf(one) === dayOf(other);

export function countLeaveDays(from: Date, to: Date, fromWhole: boolean, toWhole: boolean, calendar: WorkCalendar) {
  // A single day has one pair of switches, so toWhole is not read here.
  if (isSameDay(from, to)) return fromWhole ? 1 : 0.5;
  return countWorkingDays(from, to, calendar) - (fromWhole ? 0 : 0.5) - (toWhole ? 0 : 0.5);
}

export const isHalfDaySwitchDisabled = (date: Date | undefined, calendar: WorkCalendar) => !!date && !isWorkingDay(date, calendar);

/** The switches keep their positions when the dates change. One that is hidden or locked counts as a whole day. */
export function settle(range: { from: LeaveEnd; to: LeaveEnd }, calendar: WorkCalendar): SettledRange {
  const settled = (end: LeaveEnd) => {
    // A half on a day off would be taken from a day that was never counted: Thursday to Sunday is
    // 2 days, and an unlocked half on the Sunday would make it 1.5.
    const locked = isHalfDaySwitchDisabled(end.date, calendar);
    return { ...end, locked, whole: end.whole || locked };
  };
  const from = settled(range.from);
  const to = isSameDay(from.date, range.to.date) ? undefined : settled(range.to);
  return { from, to, days: countLeaveDays(from.date, range.to.date, from.whole, to?.whole ?? true, calendar) };
}

export function buildDayList(range: SettledRange | undefined, calendar: WorkCalendar): DayRow[] {
  if (!range) return [];
  if (!range.to) return [{ date: getDisplayDate(range.from.date) }];
  return daysBetween(range.from.date, range.to.date).map((day) => {
    const date = getDisplayDate(day);
    // Comes before the holidays, so a holiday that falls on a weekend shows as an ordinary day
    // off, without its name.
    if (!isWorkingWeekday(day.getDay(), calendar)) return { date, type: strings('leave_day_off'), isHoliday: true };
    const [holiday] = holidaysOn(day, calendar);
    return holiday ? { date, type: holiday.holidayType, color: 'red', isHoliday: true } : { date, color: 'black' };
  });
}
