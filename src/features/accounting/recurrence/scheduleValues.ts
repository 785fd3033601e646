/*
 * Translates between a schedule as the server has it and the values of the form, and checks those
 * values before they are saved. `scheduleValues` turns date texts into dates and codes into
 * entries of the two lists; `scheduleOf` goes the other way and leaves out what doesn't apply.
 */
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { CustomRecurrenceIntervalType, RecurrenceIntervalType, type RecurrenceSchedule } from '../data/recurrence/schedule';

/**
 * The form holds an entry of this list itself, and the screen finds the chosen row with `===`, so
 * a copy of an entry would not show as chosen.
 */
export const RecurrenceInterval = [
  { text: 'yearly_', value: RecurrenceIntervalType.Yearly },
  { text: 'monthly_', value: RecurrenceIntervalType.Monthly },
  { text: 'weekly', value: RecurrenceIntervalType.Weekly },
  { text: 'custom', value: RecurrenceIntervalType.Custom },
] as const;

/**
 * Each `text` also completes other string keys, such as `number_of_days` and
 * `enter_number_of_days`, so a new unit needs those strings too. The first entry is the default.
 */
export const CustomRecurrenceInterval = [
  { text: 'days', value: CustomRecurrenceIntervalType.days },
  { text: 'weeks', value: CustomRecurrenceIntervalType.weeks },
  { text: 'months', value: CustomRecurrenceIntervalType.months },
] as const;

export interface ScheduleValues {
  active: boolean;
  interval?: (typeof RecurrenceInterval)[number];
  unit: (typeof CustomRecurrenceInterval)[number];
  /**
   * A number when it comes from a schedule, text once the user has typed.
   */
  count: number | string;
  first?: Date;
  ending?: Date;
  infinite: boolean;
}

export const noSchedule: ScheduleValues = { active: true, unit: CustomRecurrenceInterval[0], count: 0, infinite: false };

export const isCustom = ({ interval }: ScheduleValues) => interval?.value === RecurrenceIntervalType.Custom;

export const countLabel = ({ unit }: ScheduleValues) => strings(`number_of_${unit.text}`);

/** An ending date that lies before the first one goes. */
export const startingOn = (first?: Date, ending?: Date) => ({
  first,
  ending: first && ending && getDateInYYYYMMDDFormat(ending) < getDateInYYYYMMDDFormat(first) ? undefined : ending,
});

export function scheduleValues(schedule?: RecurrenceSchedule): ScheduleValues {
  // Nothing but the switch survives from a schedule that is off. No schedule at all means a new
  // one, which starts switched on.
  if (!schedule?.active) return { ...noSchedule, active: !schedule };
  const day = (text?: string | null) => (text ? getDateFromDDMMYYString(text) : undefined);
  // Stored dates pass through `startingOn` as well: an ending of 1 May with a first date of 10 May
  // comes up empty, while an ending on 10 May stays. An interval that the list doesn't know is
  // left unchosen, and the check then asks for it.
  const values = {
    ...noSchedule,
    ...startingOn(day(schedule.firstDocumentDate), day(schedule.endingDate)),
    interval: RecurrenceInterval.find(({ value }) => value === schedule.interval),
    infinite: !!schedule.infinite,
  };
  const unit = CustomRecurrenceInterval.find(({ value }) => value === schedule.customInterval) ?? values.unit;
  return isCustom(values) ? { ...values, unit, count: schedule.customPeriod || 0 } : values;
}

/** A schedule that is switched off needs nothing. */
export const scheduleChecks = {
  interval: (_: unknown, { active, interval }: ScheduleValues) => active && !interval && strings('please_select_interval_type'),
  // The comparison is negated so that text which is no number is refused too: "abc" gives NaN,
  // which is not above 0. Empty text counts as 0 and is refused; "3" passes.
  count: (count: number | string, values: ScheduleValues) =>
    values.active && isCustom(values) && !(Number(count) > 0) && strings(`enter_number_of_${values.unit.text}`),
  first: (_: unknown, { active, first }: ScheduleValues) => active && !first && strings('please_select_start_date'),
  ending: (_: unknown, { active, infinite, ending }: ScheduleValues) => active && !infinite && !ending && strings('please_select_end_date'),
};

export function scheduleOf(values: ScheduleValues): RecurrenceSchedule {
  const { active, infinite, interval, first, ending, unit, count } = values;
  // The other values are dropped on purpose of the type: off is stored as `active` alone.
  if (!active) return { active };
  return {
    active,
    infinite,
    interval: interval?.value,
    firstDocumentDate: getDateInDDMMYYYYFormat(first),
    ...(!infinite && { endingDate: getDateInDDMMYYYYFormat(ending) }),
    ...(isCustom(values) && { customInterval: unit.value, customPeriod: count }),
  };
}
