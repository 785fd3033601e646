/*
 * Checks that the device's country picks its entry in the country table: case doesn't count, GB
 * finds UK, and an unknown or absent one gives the first.
 */
import { afterEach, expect, test } from 'vitest';
import { getCountryData } from '@/core/constants/countries';
import { getCurrentCountry } from './currentCountry';

afterEach(() => {
  window.simulatedDevice = undefined;
});

test.each([
  ['in', 'IN'],
  ['GB', 'UK'],
  ['ZZ', getCountryData()[0]?.code],
  [undefined, getCountryData()[0]?.code],
])('a device in %s stands in %s', async (country, code) => {
  window.simulatedDevice = { country };
  expect((await getCurrentCountry(getCountryData())).code).toBe(code);
});
