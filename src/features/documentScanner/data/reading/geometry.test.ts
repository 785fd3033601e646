/*
 * Checks how text lines are grouped into rows and fitted into gaps, with small made-up
 * coordinates.
 */
import { expect, test } from 'vitest';
import { alignLineData, buildLineDetailLst, findNearest, findOverlap, isBetween, roundTwoDecimal } from './geometry';
import type { LineData } from './records';

/**
 * Without top and bottom, all lines are level, so only left and right matter.
 */
const line = (text: string, left: number, right: number, top = 0, bottom = 0): LineData => ({ text, left, right, top, bottom, includedInPrev: false });
const aligned = (...lines: LineData[]) => alignLineData(lines).map((layer) => layer.map(({ text }) => text).join('|'));

test('lines share a row when an edge lies in the nearer half of the other', () => {
  expect([isBetween(10, 20, 14, 24), isBetween(10, 20, 16, 26)]).toEqual([true, false]);
  // The divisor 1.8 moves the first middle from 0.11 to about 0.122, just past the top at 0.121.
  expect([isBetween(0.1, 0.12, 0.121, 0.14, 1.8), isBetween(0.1, 0.12, 0.121, 0.14)]).toEqual([true, false]);
  expect(buildLineDetailLst([line('A', 0, 1, 10, 20), line('B', 2, 3, 14, 24), line('C', 0, 1, 30, 40)])).toEqual(['', 'A;B', 'C']);
  // 1.005 is stored slightly below its written value, so it rounds down.
  expect([0.125, 1.005].map(roundTwoDecimal)).toEqual([0.13, 1]);
});

test('a line finds its gap and its nearest neighbour', () => {
  const layer = [line('a', 0.1, 0.2), line('b', 0.5, 0.6)];
  const lines = [line('', 0.3, 0.4), line('', 0.01, 0.05), line('', 0.7, 0.8), line('', 0.15, 0.35)];
  // The last line starts inside "a" and ends in the gap, so it has no place.
  expect(lines.map((each) => findOverlap(each, layer))).toEqual([1, 0, 2, undefined]);
  expect(findNearest(line('', 0.2, 0.3), [line('a', 0.1, 0.2), line('b', 0.3, 0.4)])?.text).toBe('a');
});

test('a short row that reaches into longer ones joins them, and what fits no gap is lost', () => {
  const row = (name: string, top: number) => [1, 4, 7].map((left, index) => line(name + index, left, left + 1, top, top + 2));
  // x spans 2.5 to 4.5 and touches both rows, so each gets it.
  expect(aligned(...row('a', 1), line('x', 2.5, 3.5, 2.5, 4.5), ...row('b', 4))).toEqual(['a0|x|a1|a2', 'b0|x|b1|b2']);
  // y covers the same width as a1 and finds no gap; its row is dropped because x has moved.
  expect(aligned(...row('a', 1), line('x', 2.5, 3.5, 2, 4), line('y', 4, 5, 2, 4))).toEqual(['a0|x|a1|a2']);
});
