/*
 * Expands a short written contact into a full record: the role becomes two flags, the name gives
 * an email address, and the address text is split into fields.
 */
import type { Contact } from '../../engines/contacts';

/** An address is written "street | city | state | postal code", with "| country" where it lies abroad. */
export type WrittenContact = [name: string, role: 'customer' | 'vendor' | 'both', address: string, phone: string, more?: Partial<Contact>];

export function addressIn(homeCountry: string, written: string, preferred = true) {
  // A missing fifth part falls back to the home country.
  const [address1, city, state, postalCode, country = homeCountry] = written.split('|').map((part) => part.trim());
  return { address1, address2: '', city, state, postalCode, country, preferred };
}

export function contactIn(homeCountry: string, [name, role, address, contactNumber, more]: WrittenContact): Contact {
  // Joins the first two runs of at least two letters, so "Pier 9 Properties" gives
  // "pierproperties": digits and single letters drop out.
  const domain = name
    .toLowerCase()
    .match(/[a-z]{2,}/g)
    ?.slice(0, 2)
    .join('');
  // The extras come last so that they can replace any derived field, both address lists included.
  return {
    name,
    customer: role !== 'vendor',
    vendor: role !== 'customer',
    emailId: `${role === 'vendor' ? 'billing' : 'hello'}@${domain}.example`,
    ...(contactNumber && { contactNumber }),
    billingAddress: [addressIn(homeCountry, address)],
    shippingAddress: [addressIn(homeCountry, address)],
    ...more,
  };
}
