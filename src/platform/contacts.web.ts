/*
 * Offers the simulated device's contacts in the shape of the phone's address book, and an empty
 * list without them.
 */
import type { contacts as phone } from './contacts';
import { simulatedDevice } from './simulatedDevice';

export type { PhoneContact } from './contacts';

export const contacts: typeof phone = {
  async all() {
    return (simulatedDevice().contacts ?? []).map(({ name = '', company, phone, emails = [] }) => {
      // Splits at the first space: "Anna Maria Rao" gives "Anna" and "Maria Rao". An empty name
      // leaves both parts undefined.
      const [givenName, ...rest] = name.split(' ');
      return {
        givenName: givenName || undefined,
        familyName: rest.join(' ') || undefined,
        company,
        phoneNumbers: phone ? [{ number: phone }] : [],
        emailAddresses: emails.map((email) => ({ email })),
      };
    });
  },
  /** Browsers have no address book to add to. */
  async create() {},
};
