/*
 * Checks that the symbols of six currencies stay distinct for four choices of own currency.
 */
import { expect, test } from 'vitest';
import { symbolOf } from './currencies';

test.each([
  ['USD', '$ CA$ A$ S$ RM £'],
  ['INR', '$ CA$ A$ S$ RM £'],
  ['CAD', 'US$ $ A$ S$ RM £'],
  ['SGD', 'US$ CA$ A$ $ RM £'],
])('no two currencies have one symbol where %s is the own one', (own, symbols) => {
  // The symbols in each row above follow this order.
  expect(['USD', 'CAD', 'AUD', 'SGD', 'MYR', 'GBP'].map((currency) => symbolOf(currency, own)).join(' ')).toBe(symbols);
});
