/*
 * Covers addresses from their one-line text to the merged list in which a user edits billing and
 * shipping addresses together. Lists are merged into entries and split again, entries are added,
 * replaced and removed, and defaults must move along correctly. The last tests deal with the
 * preferred address and the name of the country.
 */
import { expect, test } from 'vitest';
import { addPreferredAddress, getAddressString, getPreferredAddress, withCountryName } from './address';
import { type AddressEntry, addAddressInList, getAddressesByType, getAllAddresses, ManageAddressType, removeAddress, updateAddressList } from './addressList';

const a = { address1: 'A' };
const b = { address1: 'B' };
const c = { address1: 'C' };
const preferred = <Address extends object>(address: Address) => ({ ...address, preferred: true });
const other = <Address extends object>(address: Address) => ({ ...address, preferred: false });
/**
 * An entry that is no default and stands in both lists, unless the test says otherwise.
 */
const entry = (address1: string, defaults: Partial<AddressEntry> = {}): AddressEntry => ({
  address: { address1 },
  defaultBilling: false,
  defaultShipping: false,
  addressType: ManageAddressType.BOTH,
  ...defaults,
});

test('an address in one line leaves out its country and what is empty', () => {
  expect(getAddressString({ address1: '', city: 'Pune', postalCode: '411001', country: 'India' })).toBe('Pune 411001');
  expect(getAddressString(undefined)).toBe('');
});

// Each row is written as address, type and the letters of its defaults, so "A Billing " with a
// trailing space is a default in neither list. Where two addresses differ only in their country,
// the billing one stays, and India replaces Nepal in the shipping list after the split. Within one
// list the first of two equal addresses decides, so a later preferred one is lost.
test.each([
  { name: 'in both lists', billing: [preferred(a)], shipping: [preferred(a)], rows: ['A Both BS'], split: [[preferred(a)], [preferred(a)]] },
  {
    name: 'apart',
    billing: [a, preferred(b)],
    shipping: [c],
    rows: ['A Billing ', 'B Billing B', 'C Shipping '],
    split: [[other(a), preferred(b)], [other(c)]],
  },
  {
    name: 'that differ in the country only',
    billing: [{ ...a, country: 'India' }],
    shipping: [preferred({ ...a, country: 'Nepal' })],
    rows: ['A Both S'],
    split: [[other({ ...a, country: 'India' })], [preferred({ ...a, country: 'India' })]],
  },
  { name: 'repeated in the shipping list', billing: undefined, shipping: [preferred(a), a], rows: ['A Shipping S'], split: [[], [preferred(a)]] },
  { name: 'repeated in the billing list', billing: [a, preferred(a)], shipping: null, rows: ['A Billing '], split: [[other(a)], []] },
  { name: 'that do not exist', billing: undefined, shipping: undefined, rows: [], split: [[], []] },
])('merges and splits addresses $name', ({ billing, shipping, rows, split }) => {
  // Merging works on clones, which are compared with the untouched table at the end to show that
  // the given lists were not changed.
  const stored = structuredClone([billing, shipping]);
  const entries = getAllAddresses(...stored);
  const row = ({ address, addressType, defaultBilling, defaultShipping }: AddressEntry) =>
    `${address.address1} ${addressType} ${defaultBilling ? 'B' : ''}${defaultShipping ? 'S' : ''}`;
  expect(entries.map(row)).toEqual(rows);
  const { billingAddresses, shippingAddresses } = getAddressesByType(entries);
  expect([billingAddresses, shippingAddresses]).toEqual(split);
  // An address of both lists must come out as two objects, or editing one list would change the
  // other.
  if (billingAddresses[0]) expect(billingAddresses[0]).not.toBe(shippingAddresses[0]);
  expect(stored).toEqual([billing, shipping]);
});

test('an added or replaced entry takes its defaults from all others', () => {
  const entries = [entry('A', { defaultBilling: true }), entry('B'), entry('C', { defaultShipping: true })];
  // The same array comes back, changed in place. D takes the shipping default from C, while A
  // keeps its billing default because D claims none.
  expect(addAddressInList(entries, entry('D', { defaultShipping: true }))).toBe(entries);
  expect(entries.map(({ defaultShipping }) => defaultShipping)).toEqual([false, false, false, true]);

  // E replaces B at index 1 and takes the billing default from A.
  updateAddressList(entries, entry('E', { defaultBilling: true }), 1);
  expect(entries.map(({ address, defaultBilling }) => [address.address1, defaultBilling])).toEqual([
    ['A', false],
    ['E', true],
    ['C', false],
    ['D', false],
  ]);
  // Index 4 lies just past the four entries, so F is neither put in nor appended.
  expect(updateAddressList(entries, entry('F'), 4)).toHaveLength(4);
  // Removing returns a new list each time, so all three calls start from four entries; -1 and 4
  // match none and remove nothing.
  expect([-1, 1, 4].map((index) => removeAddress(entries, index).length)).toEqual([4, 3, 4]);
});

test('the preferred address, else the first', () => {
  // The mark wins over the position, so c comes before a; without a mark the first counts, and an
  // empty or null list gives undefined.
  expect([getPreferredAddress([a, b, preferred(c)]), getPreferredAddress([a, b]), getPreferredAddress([]), getPreferredAddress(null)]).toEqual([
    preferred(c),
    a,
    undefined,
    undefined,
  ]);
});

test('a further default address keeps those that were there', () => {
  // The earlier default loses its mark, and b, which had none, gets an explicit false.
  expect(addPreferredAddress([preferred(a), b], c)).toEqual([other(a), other(b), preferred(c)]);
  expect(addPreferredAddress(undefined, a)).toEqual([preferred(a)]);
});

// Only two letters are looked up as a code. An unknown one such as XX stays as it is, and the
// organization's country steps in only when none is given.
test.each([
  [undefined, 'India'],
  ['', 'India'],
  ['AE', 'United Arab Emirates'],
  ['GB', 'United Kingdom'],
  ['United States of America', 'United States of America'],
  ['XX', 'XX'],
])('an address in "%s", of an Indian organization, lies in %s', (country, name) => {
  expect(withCountryName({ city: 'Pune', country }, 'India')).toEqual({ city: 'Pune', country: name });
});
