import { strings } from '@/core/localisation/strings';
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
const required = (name: string) => `${name} is required.`;

/** What is wrong with a definition, by input; empty when nothing is. */
export function validateCustomFieldDimension({ label, fieldType, maxLength, decimalPrecision, mandatory, defaultValue }: CustomFieldDimension) {
  const errors: CustomFieldDimensionErrors = {};
  if (!label) errors.FIELD_NAME = required('Field Name');
  if (fieldType === 'TEXT') {
    if (Number(maxLength ?? 0) <= 0) errors.MAXLENGTH = required('Max Length');
    else if (String(maxLength).length > 9) errors.MAXLENGTH = 'Max Length must not be more than 9 number';
  }
  if (fieldType === 'NUMBER' && (isMissing(decimalPrecision) || Number(decimalPrecision) < 0)) errors.DECIMAL_PRECISION = required('Decimal Precision');
  if (mandatory && isMissing(defaultValue)) errors.DEFAULT_VALUE = required('Default Value');
  return errors;
}

/** A line for each mandatory field without a value. Forms show the text in an alert, and save only when it is empty. */
export function validateCustomFieldInput(inputs?: readonly CustomFieldInput[] | null): string {
  const empty = (inputs ?? []).filter(({ mandatory, value }) => mandatory && isMissing(value));
  return empty.map(({ label }) => strings('cannot_empty', { field: label })).join('\n');
}
