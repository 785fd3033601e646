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

/** The digits and the "+" that are dialled: without an extension, and without the "(0)" that only counts within a country. */
export const getRawPhoneNumber = (text: string) =>
  text
    .replace(/[;,].*$|(?<![a-z])(?:ext(?:ension|n)?|x)[.:\s]*\d+\s*$/is, '')
    .replace(/^(\s*(?:\+|00)(?!\s*39)[\s\d]{1,5})\(0\)/, '$1')
    .replace(/[^\d+]/g, '');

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
