/*
 * Turns a holiday into the values of its form and those values back into the request that saves
 * it. The day travels as "YYYY-MM-DD" text both ways, and the weekday's name is worked out from it
 * on saving.
 */
import { stringToDate } from '@/core/format/dates';
import { type Holiday, type HolidayRequest, holidayDay } from '../data/peopleRecords';
import { dayOf } from '../data/workCalendar';

export const HolidayType = { RECURRING: 0, ONCE: 1 } as const;

export interface HolidayValues {
  name: string;
  /** "YYYY-MM-DD" */
  day: string;
  recurrence: (typeof HolidayType)[keyof typeof HolidayType];
  description: string;
}

/**
 * Without an item the form starts on today, as recurring; so does a recurringType other than
 * 'Onetime'.
 */
export const holidayValues = (item?: Holiday): HolidayValues => ({
  name: item?.holidayType ?? '',
  day: (item && holidayDay(item)) || dayOf(new Date()),
  recurrence: item?.recurringType === 'Onetime' ? HolidayType.ONCE : HolidayType.RECURRING,
  description: item?.holidayDescription ?? '',
});

/**
 * In the order of getDay, which counts from Sunday as 0.
 */
const dayNames = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/**
 * The id is sent for a stored holiday only.
 */
export const holidayBody = ({ name, day, recurrence, description }: HolidayValues, item?: Holiday): HolidayRequest => ({
  TenantId: null,
  dayName: dayNames[stringToDate(day).getDay()],
  holidayDate: day,
  holidayDescription: description,
  holidayType: name,
  recurringType: recurrence === HolidayType.ONCE ? 'Onetime' : 'Recurring',
  ...(item && { id: item.id }),
});
