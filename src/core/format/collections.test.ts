/*
 * Checks the helpers for grouping, emptiness, copying and chart data. The emptiness tests get the
 * same values side by side, because the three functions disagree on several of them.
 */
import { expect, test } from 'vitest';
import { createChartData, deepClone, filter, groupBy, isAllDataEmpty, isEmptyObject, notEmpty } from './collections';

test('groups keep the order in which their keys appear', () => {
  const groups = groupBy(['pear', 'apple', 'plum', 'cherry'], (word) => word.charAt(0));
  // Spreading the map shows its order as well as its contents: p comes first through pear, and
  // plum joins that group later.
  expect([...groups]).toEqual([
    ['p', ['pear', 'plum']],
    ['a', ['apple']],
    ['c', ['cherry']],
  ]);
  expect([...filter(groups, (key) => key !== 'a').keys()]).toEqual(['p', 'c']);
});

// Zero counts as data only for the first test. A null field makes an object not empty for the
// first and third but not for the second, and a field whose key is an empty string still leaves
// the third calling the object empty.
test.each([
  { value: undefined, allDataEmpty: true, notEmpty: false, emptyObject: true },
  { value: '', allDataEmpty: true, notEmpty: false, emptyObject: true },
  { value: 0, allDataEmpty: false, notEmpty: false, emptyObject: true },
  { value: [], allDataEmpty: true, notEmpty: false, emptyObject: true },
  { value: [1], allDataEmpty: false, notEmpty: false, emptyObject: true },
  { value: {}, allDataEmpty: true, notEmpty: false, emptyObject: true },
  { value: { '': 1 }, allDataEmpty: false, notEmpty: true, emptyObject: true },
  { value: { name: null }, allDataEmpty: false, notEmpty: false, emptyObject: false },
  { value: { name: '' }, allDataEmpty: false, notEmpty: true, emptyObject: false },
])('the three tests for emptiness judge $value', ({ value, ...expected }) => {
  expect({ allDataEmpty: isAllDataEmpty(value), notEmpty: notEmpty(value), emptyObject: isEmptyObject(value) }).toEqual(expected);
});

test('copies share nothing, and a chart without values shows nothing', () => {
  const original = { lines: [{ amount: 1 }] };
  const copy = deepClone(original);
  // Equal contents alone would also hold for a shallow copy, so the nested line is compared by
  // identity.
  expect([copy, copy.lines[0] === original.lines[0]]).toEqual([original, false]);
  expect(createChartData(['May', 'June'], [0, 0])).toEqual([]);
  // One value above zero is enough to keep every month, including May with its 0.
  expect(createChartData(['May', 'June'], [0, 5])).toEqual([
    { title: 'May', value: 0 },
    { title: 'June', value: 5 },
  ]);
});
