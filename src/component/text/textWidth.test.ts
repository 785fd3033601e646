/*
 * Checks the estimate of wordWidth against labels at letter size 12 on a tile 72 points wide.
 */
import { expect, test } from 'vitest';
import { wordWidth } from './textWidth';

/** On a phone of 320 points. */
const tile = 72;

// "Manufacturing" adds up to 6.9 letter sizes, or 82.8 points, and breaks. "rechnungen" takes
// 67.56 and fits, but only because the soft hyphen splits it from "Eingangs".
test.each([
  ['Stock management', true],
  ['Manufacturing', true],
  ['Purchase orders', false],
  ['Eingangs\u00adrechnungen', false],
])('whether a tile would break a word of "%s": %s', (label, breaks) => expect(wordWidth(label, 12) > tile).toBe(breaks));
