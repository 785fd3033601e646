import type { User } from '@/core/session/records';
import type { PhoneContact } from '@/platform/contacts';
import { getResolvedName, getZelkUserResolvedName } from './text';

/** A row of a list of people. With a `user` it is somebody who is registered in the suite. */
export interface DeviceContact {
  name: string;
  phone?: string | null;
  emails?: string[];
  user?: User;
}

export const convertToDeviceContact = (user: User): DeviceContact => ({
  name: getZelkUserResolvedName(user),
  phone: user.contact,
  emails: user.email ? [user.email] : undefined,
  user,
});

export const convertToDeviceContacts = (users: User[]) => users.map(convertToDeviceContact);

/** Leaves those who are registered. */
export const filterNonRegistered = (rows: DeviceContact[]) => rows.filter(({ user }) => user);

const keypad = ['', '', 'abc', 'def', 'ghi', 'jkl', 'mno', 'pqrs', 'tuv', 'wxyz'];
const digitOf = (letter: string) => String(keypad.findIndex((letters) => letters.includes(letter)));

/** American numbers may be words: 1-800-FLOWERS. What exceeds seven letters isn't dialled. */
const wordNumber = /^(\+?1)?(\d{3})([a-z\d]{7}|[a-z]{8,})$/;

/** The digits and the "+" that are dialled: without an extension, and without the "(0)" that only counts within a country. */
export function getRawPhoneNumber(text: string) {
  const number = text
    .toLowerCase()
    .replace(/[;,].*$|(?<![a-z])(?:ext(?:ension|n)?|x)[.:\s]*\d+\s*$/s, '')
    .replace(/^(\s*(?:\+|00)(?!\s*39)[\s\d]{1,5})\(0\)/, '$1');
  const [, country = '', area, word] = number.replace(/[\s().-]/g, '').match(wordNumber) ?? [];
  if (word) return `${country}${area}${word.slice(0, 7).replace(/[a-z]/g, digitOf)}`;
  return number.replace(/[^\d+]/g, '');
}

/** A row for each number of the address book's entries; for an entry without any, one for each e-mail address. */
export function getDeviceContactFromContacts(entries: PhoneContact[]): (DeviceContact & { emails: string[] })[] {
  return entries.flatMap(({ givenName, familyName, company, phoneNumbers, emailAddresses }) => {
    const name = getZelkUserResolvedName({ firstName: givenName, lastName: familyName }) || (company ?? '');
    const numbers = [...new Set(phoneNumbers.map(({ number }) => getRawPhoneNumber(number)))];
    const emails = emailAddresses.map(({ email }) => email);
    return numbers.length ? numbers.map((phone) => ({ name, phone, emails })) : emails.map((email) => ({ name, emails: [email] }));
  });
}

/** In place: the registered first, then by name. */
export function sortContacts(rows: DeviceContact[]) {
  const { compare } = new Intl.Collator();
  const nameOf = (row: DeviceContact) => getResolvedName(row).toLowerCase();
  return rows.sort((one, other) => Number(!one.user) - Number(!other.user) || compare(nameOf(one), nameOf(other)));
}
