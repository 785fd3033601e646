/*
 * Runs `fitOf` on bars of different widths, words and font scales, and checks which buttons shrink
 * or turn into icons.
 */
import { expect, test } from 'vitest';
import { fitOf } from './headerFit';

/**
 * `iconOf` looks icons up by the word on view, so these must match the texts that `strings` gives.
 */
const [save, remove] = ['Save', 'Delete'];

test.each([
  { width: 360, title: 'Edit contact', outer: save, inner: remove, expected: {} },
  { width: 320, title: 'Edit contact', outer: save, expected: {} },
  { width: 320, title: null, outer: save, expected: {} },
  { width: 320, title: 'Organisation', outer: save, inner: remove, expected: { compact: true, innerIcon: 'delete' } },
  { width: 320, title: 'Organisation', outer: save, inner: remove, fontScale: 2, expected: { compact: true, innerIcon: 'delete', outerIcon: 'save' } },
  { width: 320, title: 'Edit contact', outer: 'A word of its own', inner: remove, expected: { compact: true, innerIcon: 'delete' } },
])('$title, $inner and $outer on $width points', ({ expected, ...bar }) => {
  const { compact, ...icons } = fitOf({ iconCount: 0, fontScale: 1, ...bar });
  // The defaults describe a bar with room enough, so each case names only where its result
  // differs.
  expect({ compact, ...icons }).toEqual({ compact: false, innerIcon: undefined, outerIcon: undefined, ...expected });
});
