/*
 * Pins how quantities and loose amounts are rounded and read. Several functions go straight to
 * map, which also hands them the index, so an optional second parameter added to one of them would
 * receive it.
 */
import { expect, test } from 'vitest';
import { amountTextToNumber, getFormattedDecimalVal, roundQuantity, toAmount, withoutNoise } from './quantity';

test('sums of quantities lose their stray digits, and no rest is negative', () => {
  // toEqual tells -0 from 0, so the third case fails without the added 0 in roundQuantity.
  expect([0.1 + 0.2, 5 - 4.7, 0.3 - 0.1 - 0.2, '1.2345678', null].map(roundQuantity)).toEqual([0.3, 0.3, 0, 1.234568, 0]);
});

test('a product of quantities loses its stray digits alone', () => {
  expect([6 * 4.8, 3 * 1.1, 0.0000012345, 123456789012345].map(withoutNoise)).toEqual([28.8, 3.3, 0.0000012345, 123456789012345]);
});

test('only a whole number is an amount', () => {
  expect(['', undefined, Number.NaN, '12.50', ' 7 ', '1e3', '1,234', '12%', 5].map(toAmount)).toEqual([0, 0, 0, 12.5, 7, 1000, 0, 0, 5]);
});

// "100-200" is cut at its last hyphen; "-250" is cut there too, which leaves no digits.
test.each([
  [undefined, ''],
  [42, 42],
  ['', 0],
  ['Rs. 1,234.50', 1234.5],
  ['1,234.50 (incl. tax)', 1234.5],
  ['-250', 0],
  ['100-200', 100],
  ['1.2.3', 0],
  ['3.x5', 35],
])('the amount in %j is %j', (text, amount) => {
  expect(amountTextToNumber(text)).toBe(amount);
});

test('a quantity shows with two decimals at most', () => {
  expect([2.5, 0.1 + 0.2, 1.005, 0.125, '1.239', 0, undefined].map(getFormattedDecimalVal)).toEqual([2.5, '0.30', '1.00', '0.13', '1.24', 0, undefined]);
});
