/*
 * Draws a form field that holds a day. The stored text is parsed and formatted for display, and a
 * chosen Date goes back into the stored form before `change` receives it under the field's key.
 * Both kinds of row share the same limits and the same handler.
 */
import { CaptionedDateRow, DateRow } from '@/component/form/DateRow';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { TaxInput } from './TaxLayout';

/** A day, held as DD-MM-YYYY. */
export function DateInput<Values>({ field: { key, label, required, captioned }, values, change, error, disabled }: TaxInput<Values>) {
  const day = values[key] as string | null | undefined;
  // An empty or missing day skips the parser and is passed on as it is.
  const shown = day && getDisplayDate(getDateFromDDMMYYString(day));
  const row = {
    label: strings(label),
    error,
    disabled,
    minDate: getDefaultMinDate(),
    maxDate: getDefaultMaxDate(),
    onChosen: (date: Date) => change({ [key]: getDateInDDMMYYYYFormat(date) } as Partial<Values>),
  };
  if (captioned) return <CaptionedDateRow {...row} value={shown} icon="event" iconFirst testID={key} />;
  return <DateRow {...row} value={shown} placeholder={strings('select')} required={required} iconName="event" testIdPrefix={key} />;
}
