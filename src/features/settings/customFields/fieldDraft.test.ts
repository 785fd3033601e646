/*
 * Lays a few settings over a blank text field and checks the default that withFittedDefault makes
 * of them.
 */
import { expect, test } from 'vitest';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { blankField, withFittedDefault } from './fieldDraft';

const number = (decimalPrecision: string, defaultValue: string) => ({ fieldType: 'NUMBER', decimalPrecision, defaultValue }) as const;

// At one decimal, 9.96 becomes 996 + 5 = 1001, cut to 100 and read as 10.0. Precisions outside 1
// to 20 leave the text as typed.
test.each<[Partial<CustomFieldDimension>, string]>([
  [{ maxLength: '2', defaultValue: '1234' }, '12'],
  [{ maxLength: '', defaultValue: '1234' }, '1234'],
  [number('2', ''), '0.00'],
  [number('2', '1.005'), '1.01'],
  [number('1', '9.96'), '10.0'],
  [number('20', '0.1'), '0.10000000000000000000'],
  [number('0', '1.5'), '1.5'],
  [number('21', '1.5'), '1.5'],
  [{ fieldType: 'DROPDOWN', attributes: [{ value: 'A' }, { value: 'B', defaultOption: true }] }, 'B'],
])('the default of %o is "%s"', (change, fitted) => {
  expect(withFittedDefault({ ...blankField('ERP'), ...change }).defaultValue).toBe(fitted);
});
