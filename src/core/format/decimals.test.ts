import { expect, test } from 'vitest';
import { countDecimals, validateDecimal } from './decimals';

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
  expect(validateDecimal(typed, 'places' in rest ? rest.places : 2, previous, negative)).toBe(result);
});

test.each([
  [-1.2345, 4],
  [-3, 0],
  [1.5e-7, 7],
  ['2.50', 1],
  [undefined, 0],
])('%s has %d decimals', (value, count) => expect(countDecimals(value)).toBe(count));
