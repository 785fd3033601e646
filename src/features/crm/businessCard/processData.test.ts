import { expect, test } from 'vitest';
import { loadPhoneNumberFinder } from '@/core/format/phoneNumber';
import { processData } from './processData';

const findNumbers = await loadPhoneNumberFinder();
const read = (...lines: string[]) => processData(lines.join('\n'), findNumbers);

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

test.each(['', 'Ann Lee\n5 Mill Lane'])('"%s" is no card', (text) => {
  expect(read(text)).toBeUndefined();
});

test.each([
  [['ann.lee@acme.example'], { name: 'Ann Lee', company: 'Acme' }],
  [['Director', 'sales@acme.example ann_lee@acme.example'], { name: 'Ann Lee', email: ['ann_lee@acme.example'] }],
  [['Ann Lee', 'B.Sc.', 'Director'], { name: 'Ann Lee' }],
  [["José R. O'Brien", 'Director'], { name: "José R. O'Brien" }],
  [['Ann Lee', '', 'Director', 'bob@acme.example'], { name: '' }],
  [['Ann Lee', 'Founder', 'Managing Director'], { name: 'Ann Lee', occupation: 'Managing Director' }],
  [['Ann Lee', 'Founder', 'Director', 'Acme Engineering'], { name: 'Ann Lee' }],
])('the name on %j', (lines, expected) => {
  expect(read(...lines)).toMatchObject(expected);
});

test.each([
  ['+1 (604) 555-0123', ['+16045550123']],
  ['(65) 6123 4567', ['+6561234567']],
  ['(+91) 98470 12313', ['+919847012313']],
  ['+44.20.7946.0958, +65 6123 4567', ['+442079460958', '+6561234567']],
  ['(604) 555-0123', []],
])('the numbers in "%s"', (line, numbers) => {
  expect(read('Director', line)?.phoneNo.map(({ number }) => number)).toEqual(numbers);
});

test.each([
  [
    ['Since 1999', '5 Mill Lane', 'Kent', 'Dover 4410', 'Rose Park'],
    ['5 Mill Lane', 'Dover 4410'],
  ],
  [
    ['1200 Hillcrest', 'Halifax 3300'],
    ['1200 Hillcrest', 'Halifax 3300'],
  ],
  [['Warehouse +65 6123 4567', 'Showroom phone 4410', 'Ann Lee House'], []],
])('the address among %j', (lines, address) => {
  expect(read('Ann Lee', 'Director', ...lines)?.address).toEqual(address);
});
