/*
 * Changes the picture of a stored product through the played camera, and checks the files that the
 * suite then holds for it. One test replaces the picture with one that is too large, the other
 * refuses the camera and removes the picture. Both set out from the product's form in editing.
 */
import { expect, type Page } from '@playwright/test';
import type { Product } from '@/features/product/data/Product';
import { ownerOf } from '../../suite/services/core';
import type { Demo } from '../guide/Demo';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

/**
 * The same button opens the form for editing and later saves it, so it is tapped at both ends of a
 * way.
 */
const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
const oneMegabyte = 1_048_576;
const name = 'Munnar Green Tea 100 g';

const edited = (way = signedIn()) => way.open('ProductStack').tap(name, editOrSave);
const picturesOf = ({ suite, first, tenantId }: Demo) => suite.files.of(ownerOf('PRODUCT', String(first<Product>('products', { name }).id), tenantId));

/** Noise is still above the limit at the picker's 640 pixels. */
async function showNoise(page: Page) {
  const size = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(640, 640);
    // Each fourth byte is the opacity, kept at 255. The other three are random: 640 × 640 × 3 =
    // 1,228,800 bytes that PNG can hardly shrink, which is more than the 1,048,576 of the limit.
    const noise = new Uint8ClampedArray(640 * 640 * 4).map((_, at) => (at % 4 === 3 ? 255 : Math.random() * 256));
    canvas.getContext('2d')?.putImageData(new ImageData(noise, 640), 0, 0);
    const file = await canvas.convertToBlob();
    Object.assign(window, { simulatedDevice: { picture: URL.createObjectURL(file) } });
    return file.size;
  });
  // Were the picture below the limit, the test would pass without any compression.
  expect(size).toBeGreaterThan(oneMegabyte);
}

test('a photo above 1 MB is compressed, and takes the place of the stored picture', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    edited()
      .do(showNoise)
      .tap('productBanner', 'Camera')
      .do((form) => expect(form.getByTestId('productBannerPicture').locator('img')).toHaveAttribute('src', /^blob:/))
      .tap(editOrSave),
  );
  await expect(page.getByTestId(editOrSave)).toHaveCount(0);
  const stored = picturesOf(demo);
  // Exactly one file may be left, so the former picture must be gone. Its name shows that the PNG
  // became a JPEG.
  expect(stored).toMatchObject([{ attachmentFileName: expect.stringMatching(/jpe?g$/) }]);
  expect(demo.suite.files.at(stored[0]?.relativePath ?? '')?.bytes.byteLength).toBeLessThan(oneMegabyte);
});

test('a refused camera leaves the picture, which can then be removed', async ({ guide }) => {
  // The refusal is followed by a look at the picture before it is deleted, so that its absence at
  // the end comes from the deletion alone.
  const { page, demo } = await guide.walk(
    edited(signedIn().device({ permissions: { camera: 'denied' } }))
      .tap('productBanner', 'Camera')
      .do((form) => expect(form.getByTestId('productBannerPicture')).toBeVisible())
      .tap('productBannerDelete', editOrSave),
  );
  await expect(page.getByTestId(editOrSave)).toHaveCount(0);
  expect(picturesOf(demo)).toEqual([]);
});
