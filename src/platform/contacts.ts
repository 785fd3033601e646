import { Contact, ContactField, ContactsSortOrder } from 'expo-contacts';
import { Platform } from 'react-native';

/** An entry of the phone's address book. */
export interface PhoneContact {
  givenName?: string;
  familyName?: string;
  company?: string;
  phoneNumbers: { number: string }[];
  emailAddresses: { email: string }[];
}

const fields = [ContactField.GIVEN_NAME, ContactField.FAMILY_NAME, ContactField.COMPANY, ContactField.PHONES, ContactField.EMAILS] as const;
/** Android has no order of its own: the oldest entry would come first. */
const sortOrder = Platform.OS === 'android' ? ContactsSortOrder.GivenName : ContactsSortOrder.UserDefault;

export const contacts = {
  /** In the order of the address book; fails without the permission to read it. */
  async all(): Promise<PhoneContact[]> {
    const entries = await Contact.getAllDetails(fields, { sortOrder });
    return entries.map(({ givenName, familyName, company, phones, emails }) => ({
      givenName: givenName ?? undefined,
      familyName: familyName ?? undefined,
      company: company ?? undefined,
      phoneNumbers: (phones ?? []).flatMap(({ number }) => (number ? { number } : [])),
      emailAddresses: (emails ?? []).flatMap(({ address }) => (address ? { email: address } : [])),
    }));
  },
  /** The phone's own form for a new contact; ends when the user has left it. */
  async create(): Promise<void> {
    await Contact.presentCreateForm();
  },
};
