/*
 * Replays a user's choices on the values of a new or stored organisation and checks which number
 * format they end with. Every choice is merged before the next one is made, because withCountry
 * compares the format with the country chosen before.
 */
import { expect, test } from 'vitest';
import { type Country, getCountryInfo } from '@/core/constants/countries';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import { getDetails, withCountry } from './formState';

// Countries are written in capitals, number formats in small letters.
test.each<[stored: OrganisationRecord, chosen: string[], numberFormat: string]>([
  [{}, ['US', 'IN'], 'in'],
  [{}, ['IN', 'DE'], 'es'],
  [{}, ['US', 'fr', 'IN'], 'fr'],
  [{ id: 7, numberFormat: 'in' }, ['US'], 'us'],
  [{ id: 7, numberFormat: 'in' }, ['us', 'IN'], 'us'],
  [{ id: 7, numberFormat: 'in', country: 'XX' }, ['US'], 'in'],
])('%j in which the user chooses %j writes its numbers as %s', (stored, chosen, numberFormat) => {
  const values = getDetails(stored);
  for (const choice of chosen) {
    const country = getCountryInfo(choice) as Country;
    // withCountry returns a patch, not whole values. Without a stored country, 'us' gives way to
    // 'in' as the usual format of the US, while a picked 'fr' stays.
    Object.assign(values, /[A-Z]/.test(choice) ? withCountry(values, country) : { numberFormat: choice });
  }
  expect(values.numberFormat).toBe(numberFormat);
});
