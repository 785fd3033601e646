/*
 * Follows a decimal field from the text before a change to the text after it, first for typing,
 * then for pasting. The tenant's number format matters only to a text like 1,234, so the pasting
 * test selects one, and it is cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { countDecimals, validateDecimal } from './decimals';

// A lone point gets its zero unless the field held "0.", so that the zero can be deleted. A second
// point is refused if there was one before, else the text is cut there.
test.each([
  { typed: '12.345', previous: '12.34', result: '12.34' },
  { typed: '1a2', result: '12' },
  { typed: '.', result: '0.' },
  { typed: '.', previous: '0.', result: '.' },
  { typed: '.5', result: '.5' },
  { typed: '12.', previous: '12', result: '12.' },
  { typed: '1.2.3', previous: '1.2', result: '1.2' },
  { typed: '1.2.3', previous: '', result: '1.2' },
  { typed: '12-', previous: '12', result: '12' },
  { typed: '-5', result: '5' },
  { typed: '-5.25', negative: true, result: '-5.25' },
  { typed: '--', previous: '-', negative: true, result: '-0.' },
  { typed: '--5', previous: '-5', negative: true, result: '-5' },
  { typed: '12.5', places: 0, result: '12' },
  { typed: '1.23456', places: undefined, result: '1.23456' },
  { typed: '1,', previous: '1', result: '1.' },
  { typed: '1.5,', previous: '1.5', result: '1.5' },
  { typed: '1,234.50', result: '1234.50' },
  { typed: '', previous: '1', result: '' },
])('$typed after "$previous" becomes $result', ({ typed, previous, result, negative, ...rest }) => {
  // Tells a row with places undefined, which means no limit, from a row without places, which gets
  // 2.
  expect(validateDecimal(typed, 'places' in rest ? rest.places : 2, previous, negative)).toBe(result);
});

afterEach(() => TokenManager.shared().setSelectedTenant(undefined));

test.each([
  ['2,5', '2.5'],
  [',5', '.5'],
  ['-2,5', '-2.5'],
  ['€ 12,50', '12.50'],
  ['0,125', '0.125'],
  ['1234,567', '1234.567'],
  ['1.234,50', '1234.50'],
  ['1\u202f234,5', '1234.5'],
  ['1,00,000', '100000'],
  ['1,234,567.8', '1234567.8'],
  ['1,234', '1234'],
  ['1,234', '1.234', 'es'],
  ['1,234', '1.234', 'fr'],
])('%j pasted over a number becomes %s', (pasted, result, numberFormat = 'us') => {
  TokenManager.shared().setSelectedTenant({ numberFormat });
  expect(validateDecimal(pasted, 4, '7', true)).toBe(result);
});

test('a comma behind decimals changes nothing', () => expect(validateDecimal('1.234,', 4, '1.234')).toBe('1.234'));

// 1.5e-7 has one decimal in its digits and seven from its exponent. "2.50" loses its last zero as
// a number.
test.each([
  [-1.2345, 4],
  [-3, 0],
  [1.5e-7, 8],
  ['2.50', 1],
  [undefined, 0],
])('%s has %d decimals', (value, count) => expect(countDecimals(value)).toBe(count));
