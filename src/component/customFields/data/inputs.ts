import { TokenManager } from '@/core/session/TokenManager';
import type { CustomFieldDimension, CustomFieldInput } from './records';

/** The record of a field that a form shows for the first time. */
export function convertDimensionToInput(field: CustomFieldDimension, module: string): CustomFieldInput {
  return setupCustomFieldInput({ label: field.label, code: field.code, value: field.defaultValue, module }, [field]);
}

const undefinedField: Partial<CustomFieldDimension> = { fieldType: 'TEXT', maxLength: '0', mandatory: false, decimalPrecision: '' };

/** A stored value with what its definition says today. Without a definition it is a free text. */
export function setupCustomFieldInput({ label, code, value, module }: CustomFieldInput, definitions: readonly CustomFieldDimension[]): CustomFieldInput {
  const { id, fieldType, attributes, maxLength, mandatory, decimalPrecision } = definitions.find((field) => field.code === code) ?? undefinedField;
  return { id, label, code, value, module, fieldType, attributes: attributes ?? [], maxLength, mandatory, decimalPrecision };
}

/** Every definition with its saved value, else its default, and without its inactive options. */
export function withSavedValues(definitions: readonly CustomFieldDimension[], saved: readonly CustomFieldInput[]): (CustomFieldDimension & CustomFieldInput)[] {
  return definitions.map((field) => {
    const attributes = field.attributes?.filter(({ status }) => status !== 'INACTIVE');
    const kept = saved.find(({ code }) => code === field.code);
    // Other clients store an option by its code.
    const option = attributes?.find(({ code }) => !!code && code === kept?.value);
    return { ...field, attributes, value: kept ? option?.value || kept.value : field.defaultValue };
  });
}

/** The records of the chosen fields; those that were shown before keep their values. */
export function chosenInputs(chosen: readonly CustomFieldDimension[], shown: readonly CustomFieldInput[], module: string): CustomFieldInput[] {
  return chosen.map((field) => {
    const before = shown.find(({ code }) => code === field.code);
    return { ...convertDimensionToInput(field, module), ...(before && { value: before.value }) };
  });
}

/**
 * What a new record starts with: behind the fields that it has stand the mandatory ones that it lacks, with their defaults.
 * Those that it has are known as mandatory, also where its list was stored before they became so.
 */
export function withMandatory(inputs: readonly CustomFieldInput[], definitions: readonly CustomFieldDimension[], module: string): CustomFieldInput[] {
  const needed = definitions.filter(({ mandatory }) => mandatory);
  const known = inputs.map((input) => (needed.some(({ code }) => code === input.code) ? setupCustomFieldInput(input, needed) : input));
  const missing = needed.filter(({ code }) => !inputs.some((input) => input.code === code));
  return [...known, ...missing.map((field) => convertDimensionToInput(field, module))];
}

/** Whether a new record still lacks something of that. */
export const lacksMandatory = (inputs: readonly CustomFieldInput[], definitions: readonly CustomFieldDimension[]) =>
  definitions.some((field) => field.mandatory && !inputs.some(({ code, mandatory }) => code === field.code && mandatory));

/** The fields that a record brings along, with what the user has entered before: `entered`, which were `given` without the user's hand. */
export function withEntered(own: readonly CustomFieldInput[], entered: readonly CustomFieldInput[], given: readonly CustomFieldInput[]): CustomFieldInput[] {
  const valueIn = (list: readonly CustomFieldInput[], code: string) => list.find((input) => input.code === code)?.value ?? '';
  const isChanged = ({ code }: CustomFieldInput) => valueIn(entered, code) !== valueIn(given, code);
  const kept = own.map((input) => (isChanged(input) ? { ...input, value: valueIn(entered, input.code) } : input));
  return [...kept, ...entered.filter(({ code }) => !own.some((input) => input.code === code))];
}

/** Whether two lists hold the same fields with the same values, whatever else is known of them. */
export const hasSameValues = (one: readonly CustomFieldInput[], other: readonly CustomFieldInput[]) =>
  one.length === other.length &&
  one.every(({ code, value }, place) => code === other[place]?.code && String(value ?? '') === String(other[place]?.value ?? ''));

export function withValue(inputs: readonly CustomFieldInput[], code: string, value: string): CustomFieldInput[] {
  return inputs.map((input) => (input.code === code ? { ...input, value } : input));
}

/** The organisation has a word of its own for its locations. */
export function getShownLabel({ label }: { label?: string | null }): string {
  return (label === 'LOCATION' ? TokenManager.shared().getDepartmentLabel() : label) ?? '';
}
