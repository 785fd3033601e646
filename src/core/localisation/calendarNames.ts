import { strings } from './strings';

const months = ['january', 'february', 'march', 'april', 'may', 'june', 'july', 'august', 'september', 'october', 'november', 'december'] as const;
const weekdays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;

/** From January on, in the user's language. */
export const monthNames = () => months.map((month) => strings(`month_${month}`));
export const shortMonthNames = () => months.map((month) => strings(`month_short_${month}`));

/** From Sunday on, in the user's language. */
export const shortWeekdayNames = () => weekdays.map((day) => strings(`weekday_short_${day}`));

/** The user's word for a weekday that a server names in English. */
export function weekdayName(english?: string | null) {
  const day = weekdays.find((name) => name === english?.toLowerCase());
  return day ? strings(`weekday_${day}`) : english;
}
