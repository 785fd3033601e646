/*
 * Turns a stored record into form values, and form values into faults or into what is sent.
 * `check` and `result` both go through `visibleFields`, so a hidden field can neither block a save
 * nor be passed on as shown. The functions keep no state and leave the values and the record
 * unchanged.
 */
import { strings } from '@/core/localisation/strings';
import type { Fault, Stored, TaxField, TaxLayout, TaxOption } from './TaxLayout';

export const textOf = ({ label }: TaxOption) => (typeof label === 'string' ? strings(label) : label.fixed);

/** The values of a stored record, each on its own, whatever its neighbours hold. */
export function read<Values extends object>(layout: TaxLayout<Values, unknown>, record: Stored<Values>): Values {
  const values: Partial<Values> = { ...layout.start };
  for (const { key } of layout.fields) {
    const stored = record[key];
    // Null and undefined leave the start value in place, while false, 0 and an empty text replace
    // it.
    if (stored !== undefined && stored !== null) values[key] = stored as Values[typeof key];
  }
  // The layout's own `read` comes last and overrides both the start values and the plain copies.
  return { ...values, ...layout.read?.(record) } as Values;
}

export function visibleFields<Values extends object>(layout: TaxLayout<Values, unknown>, values: Values, record: Stored<Values>): TaxField<Values>[] {
  return layout.fields.filter(({ when }) => !when || when(values, record));
}

export type Faults<Values> = { [Key in keyof Values]?: Fault };

/** What is wrong, by field. */
export function check<Values extends object>(layout: TaxLayout<Values, unknown>, values: Values, record: Stored<Values>): Faults<Values> {
  const faults: Faults<Values> = {};
  for (const field of visibleFields(layout, values, record)) {
    const fault = field.check?.(values);
    if (fault) faults[field.key] = fault;
  }
  return faults;
}

/** What a save sends. */
export function result<Values extends object, Result>(layout: TaxLayout<Values, Result>, values: Values, record: Stored<Values>): Result {
  const shown: Partial<Values> = {};
  for (const { key } of visibleFields(layout, values, record)) {
    // Only undefined is left out. An emptied text or a null is still sent, so a save can clear a
    // value.
    if (values[key] !== undefined) shown[key] = values[key];
  }
  return layout.result ? layout.result(shown, values) : (shown as Result);
}

/** What a save would send if the user had changed nothing. */
export const untouched = <Values extends object, Result>(layout: TaxLayout<Values, Result>, record: Stored<Values>) =>
  result(layout, read(layout, record), record);
