import type { TextKey } from '@/core/localisation/strings';

/** The months as the services name them, each with its short name. */
export const months: [key: string, name: TextKey][] = [
  ['JANUARY', 'month_short_january'],
  ['FEBRUARY', 'month_short_february'],
  ['MARCH', 'month_short_march'],
  ['APRIL', 'depreciation_april'],
  ['MAY', 'month_short_may'],
  ['JUNE', 'depreciation_june'],
  ['JULY', 'depreciation_july'],
  ['AUGUST', 'month_short_august'],
  ['SEPTEMBER', 'month_short_september'],
  ['OCTOBER', 'month_short_october'],
  ['NOVEMBER', 'month_short_november'],
  ['DECEMBER', 'month_short_december'],
];

export const monthKeys = months.map(([key]) => key);

/** The year in which the financial year of a day began. All begin on the day and month of the first. */
export const financialYearOf = (day: Date, first: Date) => day.getFullYear() - Number(day < new Date(day.getFullYear(), first.getMonth(), first.getDate()));

export const yearsFrom = (first: number, count: number) => Array.from({ length: count }, (_, index) => String(first + index));
