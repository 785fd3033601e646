/*
 * Checks how amounts, prices, tax rates and exchange rates are rounded and written. Two shared
 * managers stand behind the functions: CurrencyManager gets rupees and dollars before each test,
 * and TokenManager holds the tenant whose currency, country and number format shape the text. A
 * test therefore selects its tenant before it formats, and forgetUser follows each one. The
 * exchange rates are plain arguments and need neither.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { Tenant } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import {
  CurrencyUtils,
  convertCurrency,
  convertCurrencyForChart,
  convertCurrencyForDashboard,
  convertCurrencyWithSymbol,
  convertCurrencyWithSymbolForPrint,
  convertPeopleCurrency,
  currencyCodeToSymbol,
  currencyFormatForConversion,
  getCurrencySymbolByCode,
  getRoundOffValue,
  priceWithSymbol,
  rateText,
  roundingOff,
  setNumberFormat,
} from './money';

/**
 * Without a number format its amounts are grouped as by "in": 1,23,456.00.
 */
const india: Tenant = { country: 'IN', currency: 'INR' };
const america: Tenant = { country: 'US', currency: 'USD', numberFormat: 'us' };
const select = (tenant?: Tenant) => TokenManager.shared().setSelectedTenant(tenant);

// A rate says how much of the currency one unit of the base is worth, the rupee being the base
// here.
beforeEach(() =>
  CurrencyManager.getCurrencyInstance().setCurrencyConfig([
    { currencyCode: 'INR', currencySymbol: '₹', currencyExchangeRate: 1 },
    { currencyCode: 'USD', currencySymbol: '$', currencyExchangeRate: 0.0121 },
  ]),
);
afterEach(() => TokenManager.shared().forgetUser());

// Halves go away from zero, but 1.005 is stored slightly below the half and gives 1.00. An amount
// that rounds to zero loses its minus. "es" groups from five digits on, so 4321,50 has no point.
// No amount counts as zero, while an unreadable one is a dash.
test.each([
  ['in', 1048576.5, '10,48,576.50'],
  ['us', 1048576.5, '1,048,576.50'],
  ['es', 1048576.5, '1.048.576,50'],
  ['es', 4321.5, '4321,50'],
  ['es', 14321.5, '14.321,50'],
  ['fr', 1048576.5, '1\u202f048\u202f576,50'],
  [undefined, 123456, '1,23,456.00'],
  ['us', 1.005, '1.00'],
  ['us', 0.125, '0.13'],
  ['us', -0.125, '-0.13'],
  ['us', -0.001, '0.00'],
  ['us', '999.999', '1,000.00'],
  ['us', 1e21, '1,000,000,000,000,000,000,000.00'],
  ['us', null, '0.00'],
  ['us', 'many', '–'],
])('the number format "%s" writes %s as %s', (numberFormat, amount, text) => {
  select({ numberFormat });
  expect(setNumberFormat(amount)).toBe(text);
});

test('an organization chooses its decimals', () => {
  select({ ...america, decimalScale: 3 });
  expect([setNumberFormat(1234.5), currencyFormatForConversion('1234.5')]).toEqual(['1,234.500', '1234.500']);
});

// The unit is chosen before rounding: 9,999,999.99 is below a crore, so the chart has 100.00L and
// not 1.00Cr, just as 999,999,999 gives 1,000.00M. The dashboard drops the decimals, which turns
// 1.5 crore into 2Cr, and groups by thousands in India too.
test.each([
  { tenant: india, amount: 9999999.99, full: '₹ 99,99,999.99', dashboard: '₹ 10,000,000', chart: '₹ 100.00L' },
  { tenant: india, amount: 15_000_000, full: '₹ 1.50Cr', dashboard: '₹ 2Cr', chart: '₹ 1.50Cr' },
  { tenant: india, amount: -1234567, full: '₹ -12,34,567.00', dashboard: '₹ -1,234,567', chart: '₹ -12.35L' },
  { tenant: america, amount: 999_999_999, full: '$ 999,999,999.00', dashboard: '$ 999,999,999', chart: '$ 1,000.00M' },
  { tenant: america, amount: 3_000_000_000, full: '$ 3.00B', dashboard: '$ 3B', chart: '$ 3.00B' },
  { tenant: america, amount: 2_500, full: '$ 2,500.00', dashboard: '$ 2,500', chart: '$ 2.50K' },
  { tenant: america, amount: '-999.5', full: '$ -999.50', dashboard: '$ -1,000', chart: '$ -999.50' },
])('$amount in $tenant.country is $full, $dashboard and $chart', ({ tenant, amount, full, dashboard, chart }) => {
  select(tenant);
  expect([convertCurrency(amount), convertCurrencyForDashboard(amount), convertCurrencyForChart(amount)]).toEqual([full, dashboard, chart]);
});

// Decimals that a price really has are kept, as in 0.28345, and the noise of binary fractions is
// dropped. Endless ones are rounded to two places, or further down for small prices: 10 / 144 is
// 0.0694, where two places would leave 0.07.
test.each([
  [america, 0.184, '$ 0.184'],
  [america, 0.18400000000000002, '$ 0.184'],
  [america, 0.28345, '$ 0.28345'],
  [america, '1250', '$ 1,250.00'],
  [america, 92 / 3, '$ 30.67'],
  [america, 10 / 144, '$ 0.0694'],
  [america, 1e7 / 3, '$ 3,333,333.33'],
  [america, 99.9999996, '$ 100.00'],
  [{ ...america, numberFormat: 'es' }, 1234.5675, '$ 1234,5675'],
  [india, 123456.125, '$ 1,23,456.125'],
  [india, 15_000_000, '$ 1.50Cr'],
])('in %o a price of %s is %s', (tenant, price, text) => {
  select(tenant);
  expect(priceWithSymbol(price, '$')).toBe(text);
});

test('amounts in other currencies, and without a symbol', () => {
  select(india);
  expect(convertCurrency(5, false)).toBe(' 5.00');
  expect(convertCurrencyWithSymbol(-5, '€')).toBe('€ -5.00');
  expect(convertCurrencyWithSymbol(0.1 + 0.2 - 0.3 - 1e-9, '€')).toBe('€ 0.00');
  // In print the amount stands in full, without Cr and without its sign, and the grouping remains
  // the tenant's although the currency is another.
  expect(convertCurrencyWithSymbolForPrint(-15_000_000, 'USD')).toBe('$ 1,50,00,000.00');
  TokenManager.shared().setPeopleTenant({ currency: 'USD' });
  // Once a people tenant is set, its currency is the one printed when no code is given, ahead of
  // the selected tenant's rupees.
  expect([convertPeopleCurrency(5), convertCurrencyWithSymbolForPrint(5)]).toEqual(['$ 5.00', '$ 5.00']);
});

test('symbols of known, unknown and missing codes', () => {
  expect(currencyCodeToSymbol()).toBe('');
  select(india);
  // An unknown code stands for itself in capitals; an empty or missing one means the tenant's
  // currency. The lookup below minds the case and gives "usd" back unchanged.
  expect(['usd', 'eur', '', undefined].map(currencyCodeToSymbol)).toEqual(['$', 'EUR', '₹', '₹']);
  expect(['USD', 'usd'].map(getCurrencySymbolByCode)).toEqual(['$', 'usd']);
});

// Halves go up, so -2.5 becomes -2, and 1.005 becomes 1.01 where setNumberFormat writes 1.00. Two
// places are the default.
test.each([
  [1.005, 2, 1.01],
  [2.5, 0, 3],
  [-2.5, 0, -2],
  ['3.14159', undefined, 3.14],
])('%s rounded to %s places is %d', (value, places, result) => expect(roundingOff(value, places)).toBe(result));

// roundOff is what has to be added to reach the new total: 100.49 - 0.49 = 100. A total that is
// already whole gives no result, nor does an unknown method.
test.each([
  ['ROUND_OFF', 100.49, { roundOff: -0.49, total: 100 }],
  ['ROUND_OFF', 100.5, { roundOff: 0.5, total: 101 }],
  ['ROUND_UP', 100.01, { roundOff: 0.99, total: 101 }],
  ['ROUND_DOWN', 100.99, { roundOff: -0.99, total: 100 }],
  ['ROUND_DOWN', 100, undefined],
  ['SOMEHOW', 100.49, undefined],
])('%s makes of %d %o', (roundingMethod, total, result) => {
  select({ additionalSettings: { ROUND_OFF: { autoRoundOff: true, roundingMethod } } });
  expect(getRoundOffValue(total)).toEqual(result);
  select({ additionalSettings: { ROUND_OFF: { autoRoundOff: false, roundingMethod } } });
  expect(getRoundOffValue(total)).toBeUndefined();
});

describe('exchange rates', () => {
  test('round at every step, by the exact binary value', () => {
    expect(CurrencyUtils.convertFromBase(100, 0.0121)).toBe(1.21);
    expect(CurrencyUtils.convertToBase(100, 0.0121)).toBe(8264.46);
    // Goes through the base and rounds there: 100 / 0.0121 is 8264.46, times 0.92 is 7603.30.
    // Without the step between it would be 7603.31.
    expect(CurrencyUtils.convert(100, 0.0121, 0.92)).toBe(7603.3);
    expect([1.005, 10.005, 0.125].map((amount) => CurrencyUtils.convertFromBase(amount, 1))).toEqual([1, 10.01, 0.13]);
  });

  test('show the reciprocal of what is stored, and keep all decimals between two currencies', () => {
    expect([82.5, 0.5, 0].map(CurrencyUtils.relativeExchangeRate)).toEqual([0.01, 2, Number.POSITIVE_INFINITY]);
    expect(CurrencyUtils.convertExchangeRate(0.0121, 0.92)).toBe(76.03305785123968);
    expect(CurrencyUtils.convertToBase(0, 0)).toBeNaN();
  });

  // The field shows the reciprocal without the traces of storing it: 1 / 0.0117096 is 85.40001 and
  // reads 85.4.
  test.each([
    [1 / 82.51234, '82.51234'],
    [1 / 0.00005128, '0.00005128'],
    [1 / 85.12345678, '85.12345678'],
    [0.0117096, '85.4'],
    [1 / CurrencyUtils.worthOfOne(0.719424), '1.39'],
    [84.13, '0.011886'],
    [100, '0.01'],
    [0.01, '100'],
  ])('a rate of %d is edited as %s', (rate, typed) => expect(CurrencyUtils.rateInField(rate)).toBe(typed));

  // Small reciprocals keep three figures: 1 / 84.13 reads 0.0119, where two decimals would leave
  // 0.01. The second argument sets the least number of decimals, so 100 becomes 100.00.
  test.each([
    [84.13, '0.0119', '0.0119'],
    [16_305, '0.0000613', '0.0000613'],
    [1_640_000, '0.00000061', '0.00000061'],
    [1.35, '0.74', '0.74'],
    [0.0121, '82.64', '82.64'],
    [0.01, '100', '100.00'],
  ])('a rate of %d reads %s in a list and %s beside an amount', (rate, short, full) => {
    expect([CurrencyUtils.rateOnScreen(rate), CurrencyUtils.rateOnScreen(rate, 2)]).toEqual([short, full]);
  });
});

// At least two decimals are written, and a third is kept where the rate has one.
test.each([
  [20, '20.00'],
  [9.975 + 5, '14.975'],
  [null, '0.00'],
])('a tax rate of %s reads %s', (rate, text) => expect(rateText(rate)).toBe(text));
