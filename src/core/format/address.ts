import { getCountryInfo } from '@/core/constants/countries';
import { offersIn } from '@/core/constants/countryRules';
import type { Address, Tenant } from '@/core/session/records';
import { organisationCountryCode } from './currentCountry';

/** The address in one line, without its country. */
export function getAddressString(address?: Address | null): string {
  const { address1, address2, city, state, postalCode } = address ?? {};
  return [address1, address2, city, state, postalCode].filter(Boolean).join(' ');
}

/** The default address of a list: the one marked so, else the first. */
export function getPreferredAddress<Entry extends Address>(addresses?: Entry[] | null): Entry | undefined {
  return addresses?.find(({ preferred }) => preferred) ?? addresses?.[0];
}

export function billingAndShippingInfoPresent({ billingAddresses, shippingAddresses }: Pick<Tenant, 'billingAddresses' | 'shippingAddresses'>): boolean {
  return !!billingAddresses?.length && !!shippingAddresses?.length;
}

/** Whether an address there picks its state from the server's list instead of having it typed. */
export const hasStateList = (countryCode?: string) => offersIn(countryCode).stateList;

/** Addresses hold their country's name. One without a country lies in the organisation's; a code, as older records have it, becomes the name. */
export function withCountryName<Entry extends Address>(address: Entry, organisationCountry: string): Entry {
  const { country } = address;
  const name = country && /^[A-Za-z]{2}$/.test(country) ? getCountryInfo(organisationCountryCode(country))?.name : country;
  return { ...address, country: name || country || organisationCountry };
}

/** The list with a further address, which becomes its default. */
export function addPreferredAddress(addresses: Address[] | null | undefined, address: Address): Address[] {
  return [...(addresses ?? []).map((other) => ({ ...other, preferred: false })), { ...address, preferred: true }];
}
