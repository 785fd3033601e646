/*
 * Checks how pictures are picked and made smaller, against a simulated device whose photos are
 * described by their width and height. A helper picks one photo and clears the device again, and
 * the tests pass the result to the compressing functions. Both the promise and the callback forms
 * are covered, with their failures.
 */
import { expect, test } from 'vitest';
import { pictures } from '@/platform/pictures';
import { FILE_SIZE_1MB, getCompressedFilePromise, getCompressedImage, getCompressedImagePromise } from './images';

const photo = (size: string) => `data:image/jpeg,${size}`;

async function picked(size: string) {
  window.simulatedDevice = { picture: photo(size) };
  const [picture] = await pictures.pick({ from: 'library', quality: 0.99 });
  window.simulatedDevice = undefined;
  if (!picture) throw new Error('Nothing was picked');
  return picture;
}

test('makes a large photo smaller until it fits, and leaves a small one alone', async () => {
  const large = await picked('4000x3000');
  expect(large.fileSize).toBeGreaterThan(2 * FILE_SIZE_1MB);
  const fitting = await getCompressedImagePromise(large, FILE_SIZE_1MB);
  // Each round takes 0.75 of both sides: 4000x3000 becomes 3000x2250, then 2250x1687.5, rounded to
  // 1688. Two rounds are needed because the first copy is still too large.
  expect(fitting).toMatchObject({ width: 2250, height: 1688 });
  expect(fitting.fileSize).toBeLessThan(FILE_SIZE_1MB);

  const small = await picked('640x480');
  expect(await getCompressedImagePromise(small, FILE_SIZE_1MB)).toBe(small);
  // By address there is always a copy, even of a file that already fits: 0.95 of 640x480 is
  // 608x456.
  expect(await getCompressedFilePromise(small.uri, FILE_SIZE_1MB)).toMatchObject({ width: 608, height: 456 });
});

test('answers null for a picture that cannot be read or made small enough', async () => {
  const image = await picked('4000x3000');
  // The spread makes a new object, so no copy remembered for the original can answer in its place.
  expect(await new Promise((done) => getCompressedImage({ ...image, uri: 'blob:gone' }, FILE_SIZE_1MB, done))).toBeNull();
  // No copy gets below one byte, so the rounds go on until the size stops changing, which ends
  // them with an error that arrives as null.
  expect(await new Promise((done) => getCompressedImage(image, 1, done))).toBeNull();
  await expect(getCompressedFilePromise('blob:gone', FILE_SIZE_1MB)).rejects.toBeNull();
});

test('picks as many pictures as asked for, scaled down to the size asked for', async () => {
  window.simulatedDevice = { picture: ['1280x960', '300x200', '10x10'].map(photo) };
  // The third picture is beyond the two asked for. 1280x960 is halved to fit 640, while 300x200 is
  // not enlarged.
  expect(await pictures.pick({ from: 'library', most: 2, size: 640 })).toMatchObject([
    { width: 640, height: 480 },
    { width: 300, height: 200 },
  ]);
  expect(await pictures.pick({ from: 'camera', most: 2 })).toHaveLength(1);
  window.simulatedDevice = undefined;
  expect(await pictures.pick({ from: 'library' })).toEqual([]);
});
