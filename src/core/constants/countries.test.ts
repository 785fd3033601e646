/*
 * Guards the country table through its two look-ups: codes and names are unique, each field has a
 * fixed form, and the countries with tax rules can be found. The order of the rows matters too,
 * since a search by calling code takes the first match.
 */
import { expect, it } from 'vitest';
import { TaxComplianceSupported } from './AppConstants';
import { getCountryData, getCountryInfo } from './countries';

it('lists each country once, in the form that look-ups and requests rely on', () => {
  const countries = getCountryData();
  expect(new Set(countries.map((country) => country.code)).size).toBe(countries.length);
  expect(new Set(countries.map((country) => country.name)).size).toBe(countries.length);
  for (const country of countries) {
    expect(country).toEqual({
      name: expect.stringMatching(/^[A-Z]/),
      code: expect.stringMatching(/^[A-Z]{2}$/),
      dial_code: expect.stringMatching(/^\+[1-9]\d{0,2}$/),
      currencyCode: expect.stringMatching(/^[A-Z]{3}$/),
      timezone: expect.stringMatching(/^UTC[+-][01]\d:(00|30|45)$/),
    });
  }
});

it('knows the countries with tax rules of their own, the United Kingdom as UK', () => {
  // The look-up compares codes exactly, so the lower-case tax codes are raised first; the
  // currencies below follow the order of `TaxComplianceSupported`.
  expect(TaxComplianceSupported.map((code) => getCountryInfo(code.toUpperCase())?.currencyCode)).toEqual([
    'INR',
    'USD',
    'AED',
    'MYR',
    'IDR',
    'PHP',
    'SGD',
    'CAD',
    'AUD',
    'NZD',
    'GBP',
  ]);
  expect(getCountryInfo('GB')).toBeUndefined();
  expect(getCountryInfo('US')?.name).toBe('United States of America');
});

it('finds the largest country first by a shared calling code', () => {
  // `find` stops at the first row, so "+1" gives US only while that row stands before Canada's.
  const byCallingCode = (code: string) => getCountryData().find((country) => country.dial_code === code)?.code;
  expect(['+1', '+44', '+61', '+358'].map(byCallingCode)).toEqual(['US', 'UK', 'AU', 'FI']);
});
