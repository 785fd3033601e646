import { expect, test } from 'vitest';
import { ontoNewest } from './ontoNewest';

const opened = { name: 'Rope', price: 12, note: '', address: { city: 'Cebu', street: 'Port 1' }, tags: ['a'], revision: 1 };

test.each([
  ['what only the user changed', { price: 14 }, { revision: 2 }, { price: 14, revision: 2 }, []],
  ['what only a colleague changed', {}, { price: 15, note: 'heavy', revision: 2 }, { price: 15, note: 'heavy', revision: 2 }, []],
  ['another field each', { note: 'new' }, { price: 15 }, { note: 'new', price: 15 }, []],
  [
    'another field of the same address',
    { address: { city: 'Davao', street: 'Port 1' } },
    { address: { city: 'Cebu', street: 'Port 9' } },
    { address: { city: 'Davao', street: 'Port 9' } },
    [],
  ],
  ['the same value by both', { price: 15 }, { price: 15 }, { price: 15 }, []],
  ['the same value by both, one as it was typed', { price: '15.50' }, { price: 15.5 }, { price: '15.50' }, []],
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
  expect(ontoNewest({ opened, changed, newest: { ...opened, ...other } })).toEqual({ merged: { ...opened, ...expected }, clashes });
});

test.each([
  ['an entry added by each', ['a', 'b'], ['a', 'c'], ['a', 'c', 'b'], []],
  ['the same entry added by both, beside another', ['a', 'b'], ['a', 'b', 'c'], ['a', 'b', 'c'], []],
  ['one taken out, another put in', [], ['a', 'c'], ['c'], []],
  ['an entry that both have changed', ['a1'], ['a2'], ['a1'], [{ name: 'tags', value: ['a2'] }]],
])('of a list whose entries stand for themselves: %s', (_, own, other, tags, clashes) => {
  const versions = { opened, changed: { ...opened, tags: own }, newest: { ...opened, tags: other }, lists: ['tags'] as const };
  expect(ontoNewest(versions)).toEqual({ merged: { ...opened, tags }, clashes });
});

const bill = { memo: '', total: 10, lines: [{ amount: 10 }] };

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
    [
      { name: 'total', value: 5 },
      { name: 'lines', value: bill.lines },
    ],
  ],
])('%s', (_, own, other, expected, clashes) => {
  const versions = { opened: bill, changed: { ...bill, ...own }, newest: { ...bill, ...other }, together: ['total', 'lines'] as const };
  expect(ontoNewest(versions)).toEqual({ merged: { ...bill, ...expected }, clashes });
});
