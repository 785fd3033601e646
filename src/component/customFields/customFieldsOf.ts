import type { CustomFieldInput } from './data/records';

/** Makes a list into one that also has what every new record starts with. */
export type Completion = (list: CustomFieldInput[] | null | undefined) => CustomFieldInput[];

interface Holder<Values, Place> {
  values: Values;
  change(patch: Partial<Values>): void;
  supplement(add: (values: Values) => Partial<Values>): void;
  place(name: keyof Values): Place;
}

/**
 * How a form of `useForm` holds its record's custom fields under `name`; for `CustomFieldIntegrationComponent`.
 * A copy is new too.
 */
export function customFieldsOf<Name extends string, Values extends { [Key in Name]?: CustomFieldInput[] | null }, Place>(
  { values, change, supplement, place }: Holder<Values, Place>,
  name: Name,
  isNew: boolean,
) {
  const patch = (list: CustomFieldInput[]) => ({ [name]: list }) as unknown as Partial<Values>;
  return {
    place: place(name),
    inputList: values[name] as CustomFieldInput[] | null | undefined,
    onDataChanged: (list: CustomFieldInput[]) => change(patch(list)),
    startNew: isNew ? (complete: Completion) => supplement((held) => patch(complete(held[name]))) : undefined,
  };
}
