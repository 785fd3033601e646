import { getDateInYYYYMMDDFormat, getDatePlusDays } from '@/core/format/dates';
import { getSelectedDay } from '@/core/format/weekdays';
import type { WorkDay } from './attendanceRecords';
import { type Holiday, holidayDay } from './peopleRecords';

/** On which days an organisation works. */
export interface WorkCalendar {
  week: WorkDay[];
  holidays: Holiday[];
}

export const dayOf = (date: Date) => getDateInYYYYMMDDFormat(date);

/** Sunday is 0. */
export const isWorkingWeekday = (weekday: number, { week }: WorkCalendar) =>
  week.some(({ day, isWorkingDay }) => !!isWorkingDay && getSelectedDay(day) === weekday);

export function holidaysOn(date: Date, { holidays }: WorkCalendar) {
  const day = dayOf(date);
  return holidays.filter((holiday) => holidayDay(holiday) === day);
}

export const isWorkingDay = (date: Date, calendar: WorkCalendar) => isWorkingWeekday(date.getDay(), calendar) && !holidaysOn(date, calendar).length;

/** Both ends included. Days are compared, not moments: where the clocks are changed at midnight, a day begins at one. */
export function daysBetween(from: Date, to: Date) {
  const days: Date[] = [];
  const last = dayOf(to);
  for (let date = from; last && dayOf(date) && dayOf(date) <= last; date = getDatePlusDays(date, 1)) days.push(date);
  return days;
}

export const countWorkingDays = (from: Date, to: Date, calendar: WorkCalendar) => daysBetween(from, to).filter((date) => isWorkingDay(date, calendar)).length;
