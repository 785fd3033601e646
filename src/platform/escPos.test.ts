/*
 * Compares the raster bytes of toEscPos with ones worked out by hand, from pictures one row high.
 */
import { expect, test } from 'vitest';
import { toEscPos } from './escPos';

const [black, white, clear] = [
  [0, 0, 0, 255],
  [255, 255, 255, 255],
  [0, 0, 0, 0],
];
const row = (...pixels: number[][]) => ({ width: pixels.length, height: 1, data: Uint8Array.from(pixels.flat()) });
/**
 * Drops the five bytes of the start and the seven that feed and cut.
 */
const raster = (commands: Uint8Array) => [...commands.slice(5, -7)];

test('dark points become dots from the highest bit on; clear ones and the rest of the last byte stay white', () => {
  const picture = row(black, white, clear, black, white, white, white, white, black, black);
  // Ten dots need two bytes: points 0 and 3 give 10010000, points 8 and 9 give 11000000.
  expect(raster(toEscPos(picture, { width: 10, height: 1, paper: 58 }))).toEqual([0x1d, 0x76, 0x30, 0, 2, 0, 1, 0, 0b10010000, 0b11000000]);
});

test('a picture wider than the head is scaled down, and sent in bands', () => {
  const bytes = raster(toEscPos(row(black), { width: 400, height: 200, paper: 58 }));
  // 400 by 200 shrinks to 384 by 192: 48 bytes a row, in bands of 128 and 64.
  const band = (rows: number) => [0x1d, 0x76, 0x30, 0, 48, 0, rows, 0, ...Array(48 * rows).fill(255)];
  expect(bytes).toEqual([...band(128), ...band(64)]);
});
