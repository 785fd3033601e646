/*
 * Checks what processData makes of a card's text, given as lines joined by breaks. One test
 * compares a whole card; the tables then take the name, the numbers, the e-mail addresses and the
 * address in turn. The number finder is shared by all tests, and so is the TokenManager, whose
 * tenant sets the country for numbers without a calling code.
 */
import { afterEach, expect, test } from 'vitest';
import { loadPhoneNumberFinder } from '@/core/format/phoneNumber';
import { TokenManager } from '@/core/session/TokenManager';
import { processData } from './processData';

const findNumbers = await loadPhoneNumberFinder();
const read = (...lines: string[]) => processData(lines.join('\n'), findNumbers);

// The tenant outlives a test: a country left by one row would give a calling code to local numbers
// in the next.
afterEach(() => TokenManager.shared().forgetUser());

test('a whole card', () => {
  const card = read(
    'Victor Hill',
    'Sales Manager',
    'Lion Trading Pte Ltd',
    '12 Orchard Road|#04-01',
    'Singapore 238801',
    'Tel: +65 6123 4567',
    'Victor@Lion.example',
    'Visit WWW.lion.com',
    'www.other.com',
  );
  // The first website is kept, in lower case like the e-mail address, and the second goes to the
  // others. So do the name and the address lines, but not the post or the firm. The bar before the
  // unit becomes a space.
  expect(card).toEqual({
    name: 'Victor Hill',
    occupation: 'Sales Manager',
    company: 'Lion Trading Pte Ltd',
    website: 'www.lion.com',
    email: ['victor@lion.example'],
    phoneNo: [{ number: '+6561234567', nationalNumber: '61234567', countryCallingCode: '65' }],
    address: ['12 Orchard Road #04-01', 'Singapore 238801'],
    others: ['Victor Hill', '12 Orchard Road #04-01', 'Singapore 238801', 'www.other.com'],
  });
});

// A name and an address alone aren't enough. The rows of the tables below add a post, a number or
// an e-mail address.
test.each(['', 'Ann Lee\n5 Mill Lane'])('"%s" is no card', (text) => {
  expect(read(text)).toBeUndefined();
});

// Some rows turn on one pattern of namesIn. "Brandt, Tomas" is turned round, "Tomas & Mira Brandt"
// loses " & Mira", and "NVQ Level 3" is cut off as a degree while "III" stays. "Bo Li" passes as
// two words of two letters. In "Harbour Tiles Trading Mira Oduya" both the first two words and the
// last two are tried, and the mailbox "mira" adds 3 to the latter.
test.each([
  [['ann.lee@acme.example'], { name: 'Ann Lee', company: 'Acme' }],
  [['Director', 'sales@acme.example ann_lee@acme.example'], { name: 'Ann Lee', email: ['ann_lee@acme.example', 'sales@acme.example'] }],
  [['Ann Lee', 'B.Sc.', 'Director'], { name: 'Ann Lee' }],
  [['Ann Lee', 'ann.lee@gmail.com'], { company: undefined }],
  [['Bo Li', 'Director'], { name: 'Bo Li' }],
  [["José R. O'Brien", 'Director'], { name: "José R. O'Brien" }],
  [['Ann Lee', '', 'Director', 'bob@acme.example'], { name: 'Ann Lee' }],
  [['Ann Lee', 'Founder', 'Managing Director'], { name: 'Ann Lee', occupation: 'Managing Director' }],
  [['Ann Lee', 'Founder', 'Director', 'Acme Engineering'], { name: 'Ann Lee' }],
  [['HARBOUR TILES', 'Floors | Walls | Stairs', 'Mira Oduya +65 6123 4567'], { name: 'Mira Oduya' }],
  [['Brandt Clockmakers', 'Tomas Brandt', 'Since 1931', 'Repairs', '+65 6123 4567'], { name: 'Tomas Brandt' }],
  [['Meadow School', 'Mrs Mira Oduya BSc (Hons) MRICS', 'Head of Sports', 'office@meadow.example'], { name: 'Mira Oduya' }],
  [['TOMAS BRANDT, Owner', 'Brandt Boats'], { name: 'Tomas Brandt' }],
  [['Brandt, Tomas', 'Owner'], { name: 'Tomas Brandt', address: [] }],
  [['Cakes for every day', 'Tomas & Mira Brandt', '+65 6123 4567'], { name: 'Tomas Brandt' }],
  [['Mira Oduya Harbour Tiles Trading', 'Director'], { name: 'Mira Oduya' }],
  [["DATO' IR. ALI BIN OMAR REG: 4410", 'Pengarah'], { name: 'Ali Bin Omar' }],
  [['Tomas Brandt III', '+65 6123 4567'], { name: 'Tomas Brandt III' }],
  [['Tomas Brandt NVQ Level 3', '+65 6123 4567'], { name: 'Tomas Brandt' }],
  [['Brandt Boats', 'Find us on the quay', 'mira oduya', 'oduya@brandt.example'], { name: 'Mira Oduya' }],
  [['Mira Oduya', 'Bookings +65 6123 4567', '+65 6123 4568'], { name: 'Mira Oduya' }],
  [['Brandt Tailors', 'MIRA ODUYA', '5 Mill Lane', '+65 6123 4567'], { name: 'Mira Oduya' }],
  [['Harbour Tiles Trading Mira Oduya', 'Marketing', 'mira@harbour.example'], { name: 'Mira Oduya' }],
  [['No job too small', 'Call Mira Oduya', '+65 6123 4567'], { name: 'Mira Oduya' }],
  [['Quay Inn', 'Mira Oduya, Innkeeper', '5 Mill Lane', '+65 6123 4567'], { name: 'Mira Oduya' }],
])('the name on %j', (lines, expected) => {
  expect(read(...lines)).toMatchObject(expected);
});

// No country is set, so a calling code must be printed. "(65)" is tried as "+65" and kept, because
// the text holds "(65)". "(604)" is tried as "+604", which can be read as calling code 60; the
// text has no "(60)", so that number is refused and none is left.
test.each([
  ['+1 (604) 555-0123', ['+16045550123']],
  ['(65) 6123 4567', ['+6561234567']],
  ['(+91) 98470 12313', ['+919847012313']],
  ['+44.20.7946.0958, +65 6123 4567', ['+442079460958', '+6561234567']],
  ['(604) 555-0123', []],
])('the numbers in "%s"', (line, numbers) => {
  expect(read('Director', line)?.phoneNo.map(({ number }) => number)).toEqual(numbers);
});

// The mailbox that is like the name comes first and the others keep their order. A misread comma
// or © is mended, and the gap before the @ is closed.
test.each([
  [
    ['sales@acme.example', 'mira@acme.example, info@acme.example'],
    ['mira@acme.example', 'sales@acme.example', 'info@acme.example'],
  ],
  [['E-mail:mira.oduya @acme,example'], ['mira.oduya@acme.example']],
  [['mira.oduya©acme.example'], ['mira.oduya@acme.example']],
])('the e-mail addresses in %j', (lines, email) => {
  expect(read('Mira Oduya', 'Director', ...lines)?.email).toEqual(email);
});

// Mobiles come before other lines, whatever their order on the card. Letters between digits are
// mended first, so "9OO6 2718" is read as 9006 2718. A label of "fax" drops its number, but "tel &
// fax" is one label and keeps it. Where a line begins with a number its label is sought behind it,
// as in "(212) 555-0144 fax". "#02-18" is masked before numbers are sought.
test.each([
  ['IN', ['Tel: 044-2345 6781 Fax: 044-2345 6782', '98410 23456'], ['+919841023456', '+914423456781']],
  ['UK', ['Office 01632 960012', 'Mob 07700 900O12', 'Registered No. 04418826'], ['+447700900012', '+441632960012']],
  ['IN', ['98410 23456 12 Mill Road'], ['+919841023456']],
  ['IN', ['Bookings: 044-2345 6781, 98410 23456'], ['+919841023456', '+914423456781']],
  ['ID', ['Jl. Kenanga No. 9 0878 8023 6149'], ['+6287880236149']],
  ['SG', ['9OO6 2718'], ['+6590062718']],
  ['IN', ['+91 98410 23456 / 57'], ['+919841023456']],
  ['SG', ['Director', '5 Mill Lane #02-18 139951'], []],
  ['IN', ['Tel & Fax: 044-2345 6781'], ['+914423456781']],
  ['US', ['Facsimile 212-555-0144', 'O: 212-555-0142/C: 212-555-0143/F: 212-555-0144'], ['+12125550143', '+12125550142']],
  ['US', ['License 2125551234', 'Office 212-555-0142', 'Cell/Text: 212-555-0143'], ['+12125550143', '+12125550142']],
  ['ID', ['No. 01.234.567.8-901.000', '(021) 555 1234'], ['+62215551234']],
  ['SG', ['Director', 'Tel: 03-2161 2345', 'H/P: 012-345 6789'], []],
  ['US', ['(2l2) 555-0142 office', '(212) 555-0143 cell', '(212) 555-0144 fax'], ['+12125550143', '+12125550142']],
])('as dialled in %s, the numbers in %j', (country, lines, numbers) => {
  TokenManager.shared().setSelectedTenant({ country });
  expect(read(...lines)?.phoneNo.map(({ number }) => number)).toEqual(numbers);
});

// In the first row "Kent" takes 1 from the run and "Dover 4410" gives 1 back: 3 for a town, less 1
// for being a line and 1 for a postcode of four digits. An equal rating is enough to lengthen the
// best run, so both stay in. "Rose Park" stands apart behind the postcode. "England" is kept
// behind "Dover, 44100 Kent," because the comma leads on to it and its low rating then counts as
// 0.
test.each([
  [
    ['Since 1999', '5 Mill Lane', 'Kent', 'Dover 4410', 'Rose Park'],
    ['5 Mill Lane', 'Kent', 'Dover 4410'],
  ],
  [
    ['1200 Hillcrest', 'Halifax 3300'],
    ['1200 Hillcrest', 'Halifax 3300'],
  ],
  [
    ['Unit 4, Mill Estate T: +65 6123 4567', 'Old Quay F: +65 6123 4568', 'Dover CT16 1AB', 'Lic. No. 4410, Kent'],
    ['Unit 4, Mill Estate', 'Old Quay', 'Dover CT16 1AB'],
  ],
  [
    ['Office: Level 3', '12 Mill Road', '50250 Kuala Lumpur', 'Factory: 5 Mill Lane, Ipoh'],
    ['Level 3', '12 Mill Road', '50250 Kuala Lumpur'],
  ],
  [
    ['15300 Mill Road', 'Dover, 44100 Kent,', 'England', 'Open 7 days, all year'],
    ['15300 Mill Road', 'Dover, 44100 Kent,', 'England'],
  ],
  [
    ['Office 2201, Mill Tower', 'Dubai, UAE', 'Sales'],
    ['Office 2201, Mill Tower', 'Dubai, UAE'],
  ],
  [
    ['Sales Manager Unit 5, Mill Lane', '+65 6123 4567 ext. 12 Dover 44100'],
    ['Unit 5, Mill Lane', 'Dover 44100'],
  ],
  [['Clinic: Oduya Practice, 5 Mill Lane, Dover 44100', 'Home: 7 Old Quay Road, Dover 44100'], ['5 Mill Lane, Dover 44100']],
  [
    ['Tiles, Stairs & Floors', '5 Mill Lane', 'Dover 44100', 'Kingdom of Saudi Arabia', 'Mon - Sat, 9.00 - 17.00'],
    ['5 Mill Lane', 'Dover 44100', 'Kingdom of Saudi Arabia'],
  ],
  [['Member of Tilers 118402', '14 Old Quay, Dover 44100'], ['14 Old Quay, Dover 44100']],
  [
    ['SIP. 503/0418', '14 Old Quay', '#07-41', 'DOVER 44100'],
    ['14 Old Quay', '#07-41', 'DOVER 44100'],
  ],
  [['Member 2019, 2021', 'Tiles of all kinds', 'Old Quay, Dover 44100'], ['Old Quay, Dover 44100']],
  [
    ['Shop 5, Old Market', 'Dover DY10 1HR'],
    ['Shop 5, Old Market', 'Dover DY10 1HR'],
  ],
  [['Your Tiles, Our Pride', 'Old Quay, Dover'], ['Old Quay, Dover']],
  [
    ['14 Church Street', 'Ludlow', 'Shropshire', 'SY8 1AP'],
    ['14 Church Street', 'Ludlow', 'Shropshire', 'SY8 1AP'],
  ],
  [
    ['BLK 12 HARBOUR NORTH ST 1 #02-18', 'SINGAPORE 460012'],
    ['BLK 12 HARBOUR NORTH ST 1 #02-18', 'SINGAPORE 460012'],
  ],
  [
    ['Station Road', 'LUDLOW', 'SY8 1AP'],
    ['Station Road', 'LUDLOW', 'SY8 1AP'],
  ],
  [
    ['Oduya School', 'Mill Lane', 'Bath BA1 2AB'],
    ['Mill Lane', 'Bath BA1 2AB'],
  ],
  [['Warehouse +65 6123 4567', 'Showroom phone 4410', 'Ann Lee House'], []],
])('the address among %j', (lines, address) => {
  // The name and the post make a card of any row, even one with no number or e-mail address.
  expect(read('Ann Lee', 'Director', ...lines)?.address).toEqual(address);
});
