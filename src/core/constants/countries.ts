import { countryTable } from './countryTable';

export interface Country {
  name: string;
  /** As organisations hold it: ISO 3166, but "UK" for the United Kingdom. */
  code: string;
  /** With its "+". */
  dial_code: string;
  currencyCode: string;
  /** "UTC+05:30": three letters and the offset from Greenwich. */
  timezone: string;
}

let countries: Country[] | undefined;

/** All countries in the order of display. `<Flag country={code} />` draws the flag of one. */
export function getCountryData(): Country[] {
  countries ??= countryTable.map(([code, name, callingCode, currencyCode, standardTime]) => ({
    name,
    code,
    dial_code: `+${callingCode}`,
    currencyCode,
    timezone: `UTC${standardTime}`,
  }));
  return countries;
}

export function getCountryInfo(code: string): Country | undefined {
  return getCountryData().find((country) => country.code === code);
}
