/*
 * Tests how a user's changes are laid onto the newest version of a record, and which of a
 * colleague's changes are reported as clashes. The rows give only the fields that differ; each
 * test spreads them over a base record before merging. The later tests add fields that must agree
 * with each other, and a save that was sent without its answer being heard.
 */
import { expect, test } from 'vitest';
import { ontoNewest } from './ontoNewest';

const opened = { name: 'Rope', price: 12, note: '', address: { city: 'Cebu', street: 'Port 1' }, tags: ['a'], revision: 1 };

// Where both hold the same value, the newest one's form wins: '15.50' as typed equals 15.5, so the
// merge takes the number. A field that is `undefined` in the newest is passed over, so the price
// stays 12 there.
test.each([
  ['what only the user changed', { price: 14 }, { revision: 2 }, { price: 14, revision: 2 }, []],
  ['what only a colleague changed', {}, { price: 15, note: 'heavy', revision: 2 }, { price: 15, note: 'heavy', revision: 2 }, []],
  ['another field each', { note: 'new' }, { price: 15 }, { note: 'new', price: 15 }, []],
  ['a field that the answer leaves out', { note: 'new' }, { price: undefined, note: undefined }, { note: 'new' }, []],
  ['the same value by both', { price: 15 }, { price: 15 }, { price: 15 }, []],
  ['the same value by both, one as it was typed', { price: '15.50' }, { price: 15.5 }, { price: 15.5 }, []],
  ['an emptied field', { name: undefined }, { price: 15 }, { name: undefined, price: 15 }, []],
  ['a field that the record had not when it was opened', {}, { colour: 'red' }, { colour: 'red' }, []],
  [
    'two values for one field: the user has to be asked',
    { price: 14 },
    { price: 15, note: 'heavy' },
    { price: 14, note: 'heavy' },
    [{ name: 'price', value: 15 }],
  ],
  ['a list that both have changed', { tags: ['a', 'b'] }, { tags: ['c'] }, { tags: ['a', 'b'] }, [{ name: 'tags', value: ['c'] }]],
])('%s', (_, own, other, expected, clashes) => {
  const changed = { ...opened, ...own } as typeof opened;
  expect(ontoNewest({ known: [opened], changed, newest: { ...opened, ...other } })).toEqual({ merged: { ...opened, ...expected }, clashes });
});

const bill = { memo: '', total: 10, lines: [{ amount: 10 }] };

// In the last row the user changed only the lines, to 4 + 6, yet the total of 10 stays with them,
// as the group is kept whole. The colleague's 5 is then a clash; the lines are none, because the
// newest still has those of the opening.
test.each([
  ["a colleague's total comes with its lines", { memo: 'mine' }, { total: 5, lines: [{ amount: 5 }] }, { memo: 'mine', total: 5, lines: [{ amount: 5 }] }, []],
  [
    'a save whose answer was lost',
    { total: 16, lines: [{ amount: 10 }, { amount: 6 }] },
    { total: 16, lines: [{ amount: 10 }, { id: 7, amount: 6 }] },
    { total: 16, lines: [{ amount: 10 }, { id: 7, amount: 6 }] },
    [],
  ],
  [
    'a total never meets the lines of another',
    { lines: [{ amount: 4 }, { amount: 6 }] },
    { total: 5 },
    { lines: [{ amount: 4 }, { amount: 6 }] },
    [{ name: 'total', value: 5 }],
  ],
])('%s', (_, own, other, expected, clashes) => {
  const versions = { known: [bill], changed: { ...bill, ...own }, newest: { ...bill, ...other }, together: ['total', 'lines'] as const };
  expect(ontoNewest(versions)).toEqual({ merged: { ...bill, ...expected }, clashes });
});

// What was sent counts as known beside what was opened. In the first row 14 was sent and stored,
// and the user returns to 12: that differs from the 14 sent, so it is a change and stays, and the
// stored 14 is no clash. With the opened record alone, 12 would look untouched and 14 would win.
test.each([
  ['the user sets it back', { price: 14 }, { price: 14 }, { price: 12 }, { price: 12 }, []],
  ['the user sets it back, and the save never arrived', { price: 14 }, {}, { price: 12 }, { price: 12 }, []],
  ['the user takes a third value', { price: 14 }, { price: 14 }, { price: 16 }, { price: 16 }, []],
  ['the user leaves it, and a colleague changes it', { price: 14 }, { price: 15 }, { price: 14 }, { price: 14 }, [{ name: 'price', value: 15 }]],
  ['the user sets it back, and a colleague changes it', { price: 14 }, { price: 15 }, { price: 12 }, { price: 12 }, [{ name: 'price', value: 15 }]],
  ['a colleague changes something else', { price: 14 }, { price: 14, note: 'heavy' }, { price: 12 }, { price: 12, note: 'heavy' }, []],
])('after a save whose answer was lost: %s', (_, first, stored, second, expected, clashes) => {
  const [sent, newest, changed] = [first, stored, second].map((values) => ({ ...opened, ...values })) as [typeof opened, typeof opened, typeof opened];
  expect(ontoNewest({ known: [opened, sent], changed, newest })).toEqual({ merged: { ...opened, ...expected }, clashes });
});

// The group differs from what was sent, so 10 and its line stay. The memo is untouched in both
// known versions, so the newest one is taken.
test('a total and its lines are set back together after a save whose answer was lost', () => {
  const sent = { ...bill, total: 16, lines: [{ amount: 16 }] };
  const newest = { ...sent, memo: 'theirs' };
  const together = ['total', 'lines'] as const;
  expect(ontoNewest({ known: [bill, sent], changed: bill, newest, together })).toEqual({ merged: { ...bill, memo: 'theirs' }, clashes: [] });
});
