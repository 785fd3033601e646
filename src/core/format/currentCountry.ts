import { device } from '@/platform/device';

/** The code under which organisations and the table of countries hold a country: ISO 3166, but "UK" for the United Kingdom. */
export function organisationCountryCode(isoCode: string): string {
  const code = isoCode.toUpperCase();
  return code === 'GB' ? 'UK' : code;
}

/** The device's country out of the list, else the list's first. Fails when the device can't be asked. */
export async function getCurrentCountry<Entry extends { code: string }>(countries: Entry[]): Promise<Entry> {
  const code = organisationCountryCode(device.country() ?? '');
  return (countries.find((country) => country.code.toUpperCase() === code) ?? countries[0]) as Entry;
}
