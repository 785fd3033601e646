import { expect, test } from 'vitest';
import { getDeviceContactFromContacts } from './deviceContacts';
import { readPhoneNumber } from './phoneNumber';

test.each([
  ['+4407911123456', { countryCode: '+44', nationalNumber: '7911123456', number: '+447911123456', isValid: true }],
  ['+14165550123', { countryCode: '+1', nationalNumber: '4165550123', number: '+14165550123', isValid: true }],
  ['+9112345', { countryCode: '+91', nationalNumber: '12345', number: '+9112345', isValid: false }],
  ['98470 12313', undefined],
])('%s is read as one international number', async (text, read) => expect(await readPhoneNumber(text)).toEqual(read));

test('an entry of the address book gives a row for each different number, else for each address', () => {
  const emailAddresses = [{ email: 'a@b.example' }, { email: 'c@d.example' }];
  const rows = getDeviceContactFromContacts([
    { givenName: 'Ann', phoneNumbers: [{ number: '+1 (415) 555-0123' }, { number: '+14155550123' }], emailAddresses: [] },
    { familyName: 'Bo', phoneNumbers: [], emailAddresses },
    { givenName: 'Nobody', phoneNumbers: [], emailAddresses: [] },
  ]);
  expect(rows).toEqual([{ name: 'Ann', phone: '+14155550123', emails: [] }, ...emailAddresses.map(({ email }) => ({ name: 'Bo', emails: [email] }))]);
});
