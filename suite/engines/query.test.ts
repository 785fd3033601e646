/*
 * Checks the conditions, search, sorting and paging of lists on four plain rows, without a store.
 * Expected rows are named by id in the order of the array, since select sorts only when asked to.
 */
import { expect, test } from 'vitest';
import { pageOf, readConditions, select } from './query';

/**
 * The last three dates are one day, 31 January 2026, in three notations: 1769817600 seconds are
 * 20484 whole days since 1970.
 */
const rows = [
  { id: 4, name: 'Shah, Mehta & Co', status: 'ACTIVE', due: 10, date: '2026-02-01', contact: { code: 'C-2' } },
  { id: 3, name: 'R&D = more', status: 'INACTIVE', due: 9, date: '31-01-2026', contact: { code: 'C-1' } },
  { id: 2, name: 'bakers', status: 'ACTIVE', due: 0, date: '2026-01-31T18:30:00', contact: null },
  { id: 1, name: 'Anand', status: 'ACTIVE', due: null, date: 1769817600, contact: { code: 'C-1' } },
];

// An empty due amount meets no order comparison, so 'due<10' leaves out row 1 but keeps row 2,
// whose amount is 0.
test.each([
  ['status=ACTIVE', [4, 2, 1]],
  ['status!ACTIVE', [3]],
  [',due>0,status=ACTIVE', [4]],
  ['due%3E=9', [4, 3]],
  ['due<10', [3, 2]],
  ['name=Shah, Mehta & Co,status=ACTIVE', [4]],
  ['name=R&D = more', [3]],
  ['name~AN', [1]],
  ['contact.code=C-1', [3, 1]],
  ['date<2026-02-01', [3, 2, 1]],
  ['date=31-01-2026', [3, 2, 1]],
  ['date>=01-02-2026', [4]],
  ['owed=yes', [4, 3]],
  ['', [4, 3, 2, 1]],
])('the condition %j', (query, ids) => {
  expect(select(rows, { query }, { owed: (row) => Number(row.due) > 0 }).map(({ id }) => id)).toEqual(ids);
});

test('search looks everywhere and ignores case, sorting goes by value', () => {
  expect(select(rows, { search: 'c-1' }).map(({ id }) => id)).toEqual([3, 1]);
  expect(select(rows, { sort: 'due', sortDir: 'DESC', query: 'due>0' }).map(({ due }) => due)).toEqual([10, 9]);
  expect(select(rows, { sort: 'name' }).map(({ name }) => name)).toEqual(['Anand', 'bakers', 'R&D = more', 'Shah, Mehta & Co']);
});

// Page 1 at two rows a page ends at position 4, past the 3 rows, so it is the last.
test('pages tell whether more follow', () => {
  expect(pageOf([1, 2, 3], { page: '0', limit: '2' })).toMatchObject({ content: [1, 2], last: false, totalElements: 3 });
  expect(pageOf([1, 2, 3], { page: '1', limit: '2' })).toMatchObject({ content: [3], last: true });
  expect(pageOf([1, 2, 3], {})).toMatchObject({ content: [1, 2, 3], last: true });
});

test('a text without conditions asks for nothing', () => expect(readConditions(',')).toEqual([]));
