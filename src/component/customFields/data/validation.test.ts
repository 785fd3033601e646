/*
 * Checks the two validators against the exact English messages: one for the definition of a field,
 * by input at fault, and one for the values in a form, as lines of a single text.
 */
import { expect, test } from 'vitest';
import type { CustomFieldDimension } from './records';
import { validateCustomFieldDimension, validateCustomFieldInput } from './validation';

/**
 * Passes as it stands, with the longest `maxLength` allowed: nine digits. Each case changes only
 * what it is about.
 */
const field: CustomFieldDimension = { label: 'Note', code: '', fieldType: 'TEXT', maxLength: '999999999', status: 'ACTIVE', appName: 'ERP' };

test.each<[Partial<CustomFieldDimension>, string[]]>([
  [{ label: ' ' }, []],
  [{ label: '', maxLength: undefined }, ['Field Name is required.', 'Max Length is required.']],
  [{ maxLength: '0' }, ['Max Length is required.']],
  [{ maxLength: '1000000000' }, ['Max Length must not be more than 9 number']],
  [{ fieldType: 'NUMBER', decimalPrecision: '0' }, []],
  [{ fieldType: 'NUMBER', decimalPrecision: '' }, ['Decimal Precision is required.']],
  [{ fieldType: 'DATE', maxLength: '', mandatory: true }, ['Default Value is required.']],
])('the definition %o', (change, messages) => {
  // The values come in the order in which the validator sets them, so a case lists its messages in
  // that order.
  expect(Object.values(validateCustomFieldDimension({ ...field, ...change }))).toEqual(messages);
});

test('each mandatory field without a value gets a line', () => {
  // The spread comes last, so the fourth input turns its own `mandatory` off. F1 holds a blank,
  // which counts as a value, so only F0 and F2 are reported.
  const inputs = [{ value: '' }, { value: ' ' }, {}, { mandatory: false }].map((input, place) => ({ label: `F${place}`, code: '', mandatory: true, ...input }));
  expect(validateCustomFieldInput(inputs)).toBe('F0 cannot be empty.\nF2 cannot be empty.');
  expect(validateCustomFieldInput(undefined)).toBe('');
});
