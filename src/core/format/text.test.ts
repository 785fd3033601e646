/*
 * Pins the helpers for texts: initials, plain text of HTML, search, names, Base64, checks of mail
 * addresses and passwords, file sizes and the custom-field filter. Each test calls pure functions
 * with literal values and shares no state, so the order of the tests doesn't matter.
 */
import { expect, test } from 'vitest';
import { generateCustomFieldQuery } from './customFieldQuery';
import { humanFileSize } from './fileSize';
import {
  camelCase,
  findRows,
  getBase64EncStr,
  getFileExtension,
  getFileName,
  getHtmlTagRemoved,
  getInitials,
  getResolvedName,
  isEmptyWithTrim,
  isNumber,
} from './text';
import { isValidEmail, isValidPassword } from './validation';

test.each([
  ['Asha Rao', 'AR'],
  ['asha devi rao', 'AR'],
  ['Asha', 'A'],
  ['  ', ''],
  [undefined, ''],
])('initials of %s are %s', (name, initials) => expect(getInitials(name)).toBe(initials));

// Entities are decoded last and in one pass. Decoded earlier, the "<" of "3 &lt; 4" could be taken
// for markup; decoded twice, "&amp;lt;" would end as "<" instead of "&lt;". A "<" before a digit
// opens no tag, so "<500 g" stays.
test.each([
  ['<p>Call <b>Asha</b><br>today&nbsp;</p>', 'Call Asha today '],
  ['one<br/>two', 'one two'],
  ['<div><p>Dear Ann,</p>\n<p class="a"><b>thank</b> you.</p></div>', 'Dear Ann, thank you.'],
  ['<style>p { margin: 0 }</style><!--[if mso]> <b>Outlook</b> <![endif]--><p>Dear Ann,<hr>thank you.</p>', 'Dear Ann, thank you.'],
  ['cut off <a href="https://', 'cut off '],
  ['R&amp;D: 3 &lt; 4', 'R&D: 3 < 4'],
  ['&amp;lt;b&gt;', '&lt;b>'],
  ['Wants <500 g packs, >2 boxes a <b>week</b>', 'Wants <500 g packs, >2 boxes a week'],
  [undefined, ''],
])('plain text of %s', (fragment, text) => expect(getHtmlTagRemoved(fragment)).toBe(text));

test('a search finds any of the texts, whatever its capitals and the blanks around it, and puts what begins with it first', () => {
  const accounts = ['Current Account', 'Office Rent', 'Rent', 'Wages'];
  const found = (typed: string) => findRows(accounts, typed, (name) => [null, name, undefined]);
  // "RENT " is trimmed and lowered to "rent". It begins "Rent" (rank 0), begins a word of "Office
  // Rent" (rank 1) and stands inside "Current" (rank 2), so the result turns the order of the rows
  // round.
  expect([found(' '), found('RENT '), found('e r'), found('er')]).toEqual([accounts, ['Rent', 'Office Rent', 'Current Account'], ['Office Rent'], []]);
});

test('a search finds names without their accents, and numbers however they are grouped', () => {
  const people = ['José Núñez', '+14155550123', 'Item 415 555'];
  // "(415) 555-01" becomes 41555501, which is looked for only in texts that are a bare number;
  // "Item 415 555" is therefore found just by its literal "415 555". Both hits of the last search
  // have rank 2, and the stable sort keeps them in the order of the rows.
  expect(['jose', 'JOSÉ', 'nunez', '(415) 555-01', '415 555'].map((typed) => findRows(people, typed, (text) => [text]))).toEqual([
    ['José Núñez'],
    ['José Núñez'],
    ['José Núñez'],
    ['+14155550123'],
    ['+14155550123', 'Item 415 555'],
  ]);
});

test('names fall back to the user, files to their whole name', () => {
  expect(getResolvedName({ name: '', user: { firstName: 'Asha', lastName: null } })).toBe('Asha');
  expect(getResolvedName({ name: '' })).toBe('');
  // Without a point lastIndexOf gives -1, and the slice then starts at 0: the whole name comes
  // back.
  expect([getFileExtension('a.tar.gz'), getFileExtension('README')]).toEqual(['gz', 'README']);
  expect([getFileName('/tmp/a.pdf'), getFileName('a.pdf'), getFileName(undefined)]).toEqual(['a.pdf', 'a.pdf', undefined]);
  expect(camelCase('INVOICE due')).toBe('Invoice due');
});

test('blank texts are empty, and count as the number 0', () => {
  expect([' \n', '', null, undefined, ' a '].map(isEmptyWithTrim)).toEqual([true, true, true, true, false]);
  // Number turns null into 0 but undefined into NaN, which is why these two differ.
  expect(['', null, '5', 'five', undefined].map(isNumber)).toEqual([true, true, true, false, false]);
});

// btoa throws on characters above 255 such as "₹", so the text has to become UTF-8 bytes first.
test('Base64 holds UTF-8', () => expect(getBase64EncStr('pässword₹')).toBe('cMOkc3N3b3Jk4oK5'));

// Blanks at the end are refused, not trimmed, so a caller has to trim what was typed.
test.each([
  ['asha.rao+books@Example.co.in', true],
  ['"asha rao"@example.com', true],
  ['asha@[10.0.0.1]', true],
  ['asha..rao@example.com', false],
  ['asha@example', false],
  ['asha@example.c0m', false],
  ['asha rao@example.com', false],
  ['asha@example.com ', false],
  [undefined, false],
])('%s is an e-mail address: %s', (text, valid) => expect(isValidEmail(text)).toBe(valid));

// Both sides of the upper limit are tested: 72 characters pass, 73 don't. A blank is allowed
// within a password but not at its ends.
test.each([
  ['pass word', true],
  ['p'.repeat(72), true],
  ['p'.repeat(73), false],
  ['seven77', false],
  [' password', false],
  ['password ', false],
  [undefined, false],
])('"%s" is a password: %s', (text, valid) => expect(isValidPassword(text)).toBe(valid));

// 1,048,535 bytes are 1023.96 KiB, which would round to "1024.0 KiB"; the unit has to be chosen by
// the rounded number to give "1.0 MiB".
test.each([
  [1023, false, 1, '1023 B'],
  [1_500_000, true, 1, '1.5 MB'],
  [1_048_535, false, 1, '1.0 MiB'],
  [1536, false, 2, '1.50 KiB'],
])('%d bytes', (bytes, decimalUnits, decimals, text) => expect(humanFileSize(bytes, decimalUnits, decimals)).toBe(text));

test('a custom-field filter survives its way through an address', () => {
  const query = generateCustomFieldQuery({
    INVOICE: [
      { code: 'CF1', value: 'R&D #1 + 50%', cfType: 'DROPDOWN' },
      { code: 'CF2', cfType: 'TEXT' },
    ],
    QUOTE: [{ code: 'CF3', value: 0, cfType: 'NUMBER' }],
  });
  // An unescaped "&" would end the parameter and a "+" would come back as a blank. CF2 has no
  // value and drops out, whereas the 0 of CF3 is a value and must stay.
  expect(JSON.parse(new URLSearchParams(`customField=${query}&limit=10`).get('customField') as string)).toEqual([
    { value: 'R&D #1 + 50%', code: 'CF1', module: ['INVOICE'], attribute: 'DROPDOWN' },
    { value: 0, code: 'CF3', module: ['QUOTE'], attribute: 'NUMBER' },
  ]);
  expect([generateCustomFieldQuery(), generateCustomFieldQuery({ INVOICE: [] })]).toEqual([undefined, undefined]);
});
