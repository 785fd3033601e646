import { getCountryInfo } from '@/core/constants/countries';
import { TokenManager } from '@/core/session/TokenManager';

export interface PhoneNumber {
  /** With its "+". */
  countryCode: string;
  nationalNumber: string;
  /** The whole number as servers keep it: "+", code and digits, without a national 0. */
  number: string;
  /** In any of the countries that share the code. */
  isValid: boolean;
}

/**
 * Reads a whole international number; nothing for a text that is none. With a `countryCode`, such as "+62", also one that is
 * written as people dial it there. The library is large, so it is loaded when first needed.
 */
export async function readPhoneNumber(text?: string | null, countryCode?: string): Promise<PhoneNumber | undefined> {
  if (!text) return undefined;
  const { parsePhoneNumberFromString } = await import('libphonenumber-js/min');
  const international = parsePhoneNumberFromString(text.replace(/^\s*00/, '+'));
  const local = !international && countryCode ? parsePhoneNumberFromString(text, { defaultCallingCode: countryCode.slice(1) }) : undefined;
  const read = international ?? (local?.isPossible() ? local : undefined);
  return read && { countryCode: `+${read.countryCallingCode}`, nationalNumber: read.nationalNumber, number: read.number, isValid: read.isValid() };
}

/** What was typed beside a country's code, as one whole number. A text that can't be read stays as it was typed. */
export const wholeNumber = async (countryCode: string, typed: string) => (await readPhoneNumber(typed, countryCode))?.number ?? countryCode + typed;

export interface FoundNumber {
  /** With "+" and the calling code. */
  number: string;
  nationalNumber: string;
  countryCallingCode: string;
}

export interface PlacedNumber extends FoundNumber {
  startsAt: number;
  endsAt: number;
  /** Never in countries whose mobiles are numbered like other telephones. */
  isMobile: boolean;
  /** Of a range that is in use, as far as the library knows. */
  isValid: boolean;
}

/** Finds the numbers of a text, in the order in which they stand. */
export type PhoneNumberFinder = (text: string) => PlacedNumber[];

/** Numbers without a calling code are read as people dial them in the organisation's country. */
export async function loadPhoneNumberFinder(): Promise<PhoneNumberFinder> {
  const { findPhoneNumbersInText } = await import('libphonenumber-js/max');
  return (text) => {
    const country = getCountryInfo(TokenManager.shared().getSelectedTenant()?.country ?? '');
    const numbers = findPhoneNumbersInText(text, { defaultCallingCode: country?.dial_code.slice(1), extended: true }).map(
      ({ number: found, startsAt, endsAt }) => {
        const { number, nationalNumber, countryCallingCode } = found;
        return { number, nationalNumber, countryCallingCode, startsAt, endsAt, isMobile: found.getType() === 'MOBILE', isValid: found.isValid() };
      },
    );
    // A long one counts in any case.
    return numbers.filter(({ isValid, startsAt, nationalNumber }) => isValid || (/[+(0]/.test(text.charAt(startsAt)) && nationalNumber.length > 8));
  };
}
