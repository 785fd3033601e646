import type { Address } from '@/core/session/records';
import { getAddressString } from './address';

/** The lists in which an address stands. */
export const ManageAddressType = { BILLING: 'Billing', SHIPPING: 'Shipping', BOTH: 'Both' } as const;
export type ManageAddressType = (typeof ManageAddressType)[keyof typeof ManageAddressType];

/** One row of the list into which the billing and the shipping addresses of a record are merged for the user. */
export interface AddressEntry {
  address: Address;
  defaultBilling: boolean;
  defaultShipping: boolean;
  addressType: ManageAddressType;
}

const { BILLING, SHIPPING, BOTH } = ManageAddressType;

export const isBillingAddress = (type: ManageAddressType) => type !== SHIPPING;
export const isShippingAddress = (type: ManageAddressType) => type !== BILLING;

/** Merges the two lists. Addresses that read the same are one; within a list the first of them counts. */
export function getAllAddresses(billingAddresses?: Address[] | null, shippingAddresses?: Address[] | null): AddressEntry[] {
  const entries = new Map<string, AddressEntry>();
  for (const address of billingAddresses ?? []) {
    const text = getAddressString(address);
    if (!entries.has(text)) entries.set(text, { address, defaultBilling: !!address.preferred, defaultShipping: false, addressType: BILLING });
  }
  for (const address of shippingAddresses ?? []) {
    const text = getAddressString(address);
    const known = entries.get(text);
    const defaultShipping = !!address.preferred;
    if (!known) entries.set(text, { address, defaultBilling: false, defaultShipping, addressType: SHIPPING });
    else if (known.addressType === BILLING) Object.assign(known, { defaultShipping, addressType: BOTH });
  }
  return [...entries.values()];
}

/** Splits the merged list again. Every address is a copy: the lists never share a record, and a save still finds what was stored. */
export function getAddressesByType(entries: AddressEntry[] = []) {
  const billingAddresses: Address[] = [];
  const shippingAddresses: Address[] = [];
  for (const { address, addressType, defaultBilling, defaultShipping } of entries) {
    if (isBillingAddress(addressType)) billingAddresses.push({ ...address, preferred: defaultBilling });
    if (isShippingAddress(addressType)) shippingAddresses.push({ ...address, preferred: defaultShipping });
  }
  return { billingAddresses, shippingAddresses };
}

/** An entry that is a default takes that from all others. */
function takeDefaults(others: AddressEntry[], { defaultBilling, defaultShipping }: AddressEntry) {
  for (const other of others) {
    if (defaultBilling) other.defaultBilling = false;
    if (defaultShipping) other.defaultShipping = false;
  }
}

/** Changes the given list and returns it, as the next one does. */
export function addAddressInList(entries: AddressEntry[] = [], entry: AddressEntry): AddressEntry[] {
  takeDefaults(entries, entry);
  entries.push(entry);
  return entries;
}

export function updateAddressList(entries: AddressEntry[] = [], entry: AddressEntry, index: number): AddressEntry[] {
  takeDefaults(
    entries.filter((_, position) => position !== index),
    entry,
  );
  if (index in entries) entries[index] = entry;
  return entries;
}

/** Returns a new list; the given one stays as it was. */
export function removeAddress(entries: AddressEntry[], index: number): AddressEntry[] {
  return entries.filter((_, position) => position !== index);
}
