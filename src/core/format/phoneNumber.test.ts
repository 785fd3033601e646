/*
 * Pins how phone numbers are read, completed with a country's code and reduced to what is dialled,
 * and how address book entries become rows. The first two tables load the real parsing library, so
 * their results rest on its number data and can shift with it.
 */
import { expect, test } from 'vitest';
import { getDeviceContactFromContacts, getRawPhoneNumber } from './deviceContacts';
import { readPhoneNumber, wholeNumber } from './phoneNumber';

// No country is given here, so a text without "+" or 00 gives nothing. "+9112345" is still read
// though too short: callers have to look at isValid themselves.
test.each([
  ['+4407911123456', { countryCode: '+44', nationalNumber: '7911123456', number: '+447911123456', isValid: true }],
  ['+14165550123', { countryCode: '+1', nationalNumber: '4165550123', number: '+14165550123', isValid: true }],
  ['+9112345', { countryCode: '+91', nationalNumber: '12345', number: '+9112345', isValid: false }],
  ['98470 12313', undefined],
])('%s is read as one international number', async (text, read) => expect(await readPhoneNumber(text)).toEqual(read));

// A code within the text wins over the country's. "12" can't be read as a number, so code and text
// are simply joined to "+6212".
test.each([
  ['0813-2222-3333', '+62', '+6281322223333'],
  ['98470 12313', '+91', '+919847012313'],
  ['+44 7911 123456', '+62', '+447911123456'],
  ['0063 917 555 0111', '+63', '+639175550111'],
  // A range that the library doesn't know, as it won't know those of later years.
  ['07700 900123', '+44', '+447700900123'],
  ['12', '+62', '+6212'],
])('%s of a country with %s is %s', async (text, code, number) => expect(await wholeNumber(code, text)).toBe(number));

// A "(0)" falls away behind +49 but stays behind +39, as Italian numbers keep their 0 from abroad.
test.each([
  ['+49 (0)711 555-0144', '+497115550144'],
  ['0044 (0) 20 7946 0018', '00442079460018'],
  ['(0711) 555 0144', '07115550144'],
  ['+39 (0)6 5550 0144', '+390655500144'],
  ['+14155550333;ext=12', '+14155550333'],
  ['(415) 555-0333 x12', '4155550333'],
  ['415-555-0333 Ext. 12', '4155550333'],
  ['1-800-FLOWERS', '1800'],
  ['0171 5550144 (mobil)', '01715550144'],
])('%s is dialled as %s', (stored, dialled) => expect(getRawPhoneNumber(stored)).toBe(dialled));

test('an entry of the address book gives a row for each different number, else for each address', () => {
  const emailAddresses = [{ email: 'a@b.example' }, { email: 'c@d.example' }];
  const rows = getDeviceContactFromContacts([
    { givenName: 'Ann', phoneNumbers: [{ number: '+1 (415) 555-0123' }, { number: '+14155550123' }], emailAddresses: [] },
    { familyName: 'Bo', phoneNumbers: [], emailAddresses },
    { company: 'Acme Bolts', phoneNumbers: [{ number: '5' }], emailAddresses: [] },
    { givenName: 'Nobody', phoneNumbers: [], emailAddresses: [] },
  ]);
  // Ann's two spellings reduce to one number, hence one row, and an entry with neither number nor
  // address gives none. toEqual passes over keys that are undefined, so Bo's rows may carry an
  // undefined phone.
  expect(rows).toEqual([
    { name: 'Ann', phone: '+14155550123', emails: [] },
    ...emailAddresses.map(({ email }) => ({ name: 'Bo', emails: [email] })),
    { name: 'Acme Bolts', phone: '5', emails: [] },
  ]);
});
