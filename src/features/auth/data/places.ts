/** What the country picker shows beside the names. */
export const CountryListType = { CURRENCY: 'Currency', DIAL_CODE: 'DialCode', COUNTRY: 'Country' } as const;
export type CountryListType = (typeof CountryListType)[keyof typeof CountryListType];

/** A state or region as the state picker takes it and hands it back. */
export interface SelectableState {
  name: string;
  code: string;
  isSelected?: boolean;
}
