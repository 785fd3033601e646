/*
 * Checks the pure functions behind the product form: the strip of pictures, the record that is
 * saved, the texts of the measures and the frame of the cropper. No screen is drawn here. Strips
 * are written as text with one letter for each cell, so that a case shows the state before and
 * after side by side.
 */
import { expect, test } from 'vitest';
import type { Picture } from '@/platform/pictures';
import { dimensionsText, weightText } from '../data/productTexts';
import { dragFrame } from './cropFrame';
import { dimensionSummary, productRecord, startValues } from './productValues';
import { type Cell, placePictures, removePicture } from './strip';

/**
 * A dot is an empty cell; another letter becomes a cell with that letter as its uri. `letters`
 * turns a strip back the same way.
 */
const cells = (letters: string): Cell[] => [...letters].map((uri) => (uri === '.' ? undefined : { uri }));
const letters = (strip: Cell[]) => strip.map((cell) => cell?.uri ?? '.').join('');

// In 'a.b.c' two filled cells follow cell 1, so 5 - 1 - 2 = 2 pictures fit: X and Y go in, Z is
// dropped, and b and c close up behind them.
test.each([
  ['abc..', 3, 'XYZ', 'abcXY'],
  ['a..b.', 1, 'X', 'aXb..'],
  ['a.b.c', 1, 'XYZ', 'aXYbc'],
  ['a....', 3, 'X', 'a..X.'],
  ['a..b.', 1, '', 'a..b.'],
])('in the strip %s, from cell %i on, "%s" gives %s', (strip, at, picked, expected) => {
  const pictures = [...picked].map((uri) => ({ uri }) as Picture);
  expect(letters(placePictures(cells(strip), at, pictures))).toBe(expected);
});

test('removing a picture closes all gaps', () => expect(letters(removePicture(cells('ab.cd'), 1))).toBe('acd..'));

test('a new product goes into the last category, and has only the measures that were given', () => {
  // The lone dot is a height without a number, and the weight has a unit but no amount, so neither
  // reaches the record.
  const values = { ...startValues({}, 'IN'), name: 'Tea', price: '2.5', length: '10', height: '.', dimensionUnit: 'cm', weightUnit: 'kg' };
  const categories = ['A', 'OTHERS'].map((categoryCode) => ({ categoryCode, categoryDesc: '' }));
  expect(productRecord(values, categories)).toEqual({
    ...{ name: 'Tea', salesPrice: 2.5, purchasePrice: 2.5, description: '', categoryCodes: ['OTHERS'], listed: true, deleted: false },
    ...{ currency: 'INR', country: 'IN', dimensions: { length: 10, uom: 'cm' } },
  });
  expect(dimensionSummary(values)).toBe('10 x 0 x 0 cm');
});

test('the details page names only the measures that are there', () => {
  expect([dimensionsText({ dimensions: { length: 10, uom: 'cm' } }), dimensionsText({}), weightText({ weight: { amount: 2 } })]).toEqual([
    '10 x cm',
    'NA',
    '2 ',
  ]);
});

// The least length is an eighth of 80, so 10: a start edge at 20 that is dragged by 500 stops at
// 20 + 40 - 10 = 50.
test.each([
  ['both', 500, { x: 40, y: 40, width: 40, height: 40 }],
  ['start', -500, { x: 0, y: 0, width: 60, height: 60 }],
  ['start', 500, { x: 50, y: 50, width: 10, height: 10 }],
  ['end', 500, { x: 20, y: 20, width: 60, height: 60 }],
] as const)('the frame of the cropper, held at %s and dragged by %i, stays in the picture', (edge, by, expected) => {
  expect(dragFrame({ x: 20, y: 20, width: 40, height: 40 }, { across: edge, down: edge }, by, by, { width: 80, height: 80 })).toEqual(expected);
});
