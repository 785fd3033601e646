import { strings } from '@/core/localisation/strings';
import { getShownLabel } from './inputs';
import type { CustomFieldDimension, CustomFieldInput } from './records';

/** The inputs of a definition that can be at fault. */
export const CustomFieldDimensionFields = {
  FIELD_NAME: 'FIELD_NAME',
  MAXLENGTH: 'MAXLENGTH',
  DEFAULT_VALUE: 'DEFAULT_VALUE',
  DECIMAL_PRECISION: 'DECIMAL_PRECISION',
} as const;

export type CustomFieldDimensionErrors = Partial<Record<keyof typeof CustomFieldDimensionFields, string>>;

const isMissing = (value: unknown) => value == null || value === '';

/** What is wrong with a definition, by input; empty when nothing is. */
export function validateCustomFieldDimension({ label, fieldType, maxLength, decimalPrecision, mandatory, defaultValue }: CustomFieldDimension) {
  const errors: CustomFieldDimensionErrors = {};
  if (!label) errors.FIELD_NAME = strings('field_name_missing');
  if (fieldType === 'TEXT') {
    if (Number(maxLength ?? 0) <= 0) errors.MAXLENGTH = strings('max_length_missing');
    else if (String(maxLength).length > 9) errors.MAXLENGTH = strings('max_length_too_long');
  }
  if (fieldType === 'NUMBER' && (isMissing(decimalPrecision) || Number(decimalPrecision) < 0)) errors.DECIMAL_PRECISION = strings('decimal_precision_missing');
  if (mandatory && isMissing(defaultValue)) errors.DEFAULT_VALUE = strings('default_value_missing');
  return errors;
}

/** A line for each mandatory field without a value. Forms show the text in an alert, and save only when it is empty. */
export function validateCustomFieldInput(inputs?: readonly CustomFieldInput[] | null): string {
  const empty = (inputs ?? []).filter(({ mandatory, value }) => mandatory && isMissing(value));
  return empty.map((input) => strings('cannot_empty', { field: getShownLabel(input) || input.label })).join('\n');
}

/** The same as a form's check. */
export function checkCustomFields(inputs?: readonly CustomFieldInput[] | null) {
  const title = validateCustomFieldInput(inputs);
  return !!title && { title, message: '' };
}
