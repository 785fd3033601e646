/*
 * Plays a buyer and a seller through the shop in a browser page, with the demo suite answering the
 * requests. Within a test the steps build on one another: what was listed, opened or scrolled to
 * early is looked for later. The results are read from the screen and, for uploads and searches,
 * from the requests that the suite has recorded.
 */
import type { Page } from '@playwright/test';
import { people } from '../../suite/demo/demo';
import { productPicture } from '../../suite/demo/productPictures';
import { shopOf } from '../../suite/services/shop';
import { expect, test } from '../journey';

/**
 * The device hands these out as its pictures. The seller's test fills two picture slots and later
 * tells the uploads apart by their widths.
 */
const picture = (['clay plant', 'green can'] as const).map((name) => `data:image/png;base64,${Buffer.from(productPicture(name).bytes).toString('base64')}`);
test.use({ device: { country: 'GB', picture } });

const onView = (page: Page) => ({
  id: (id: string | RegExp) => page.getByTestId(id).filter({ visible: true }),
  text: (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }),
});

test('a buyer changes the region, opens a category, a product and its merchant, and searches', async ({ page, signIn }) => {
  const { id, text } = onView(page);
  await signIn(people.india.email);
  await id('homeTab_shop').click();
  await expect(text('Boston Fern').first()).toBeVisible();
  await id('edit-location').click();
  await text('Choose a country').click();
  await id('searchBar').fill('India');
  await text('India').click();
  // The fern goes once the region is India, which shows that the choice has taken effect before a
  // category is opened.
  await expect(text('Boston Fern')).toHaveCount(0);

  await id('categories_FOOD').click();
  await id(/^products_/)
    .filter({ hasText: 'Black Pepper' })
    .getByTestId('picture')
    .click();
  await expect(text('250 g')).toBeVisible();
  await id('productMerchant').click();
  await expect(text('Listings (3)')).toBeVisible();
  // Back unwinds the visit in reverse: merchant to product, product to category, category to the
  // shop's first screen. Awaiting a text of the screen below keeps the next tap from landing on
  // one that is still leaving.
  for (const before of ['More details', 'Spices & Food', 'Categories']) {
    await id('arrow-back').click();
    await expect(text(before)).toBeVisible();
  }

  await id('searchProducts').click();
  await id('searchBar').fill('masala');
  await text('Masala Chai 250 g').click();
  await expect(text('8 x 8 x 14 cm')).toBeVisible();
});

test('a user opens a shop, lists a product with two pictures, finds it in the store, and de-lists it', async ({ page, signIn, suite }) => {
  const { id, text } = onView(page);
  await signIn(people.unitedKingdom.email);
  await id('homeTab_shop').click();
  await id('startSelling').click();
  await id('textInputViewShopName').fill('Fern & Field');
  await id('process').click();
  await id('addFirstProduct').click();

  await id('pictures_0').click();
  // Hovering aims at an element's centre, so the corner is dragged to the middle of the frame and
  // the width is halved, from 192 to about 96. On the frame, force skips the check that nothing
  // else covers the point.
  await id('cropCorner_end_end').hover();
  await page.mouse.down();
  await id('cropFrame').hover({ force: true });
  await page.mouse.up();
  await id('cropConfirm').click();
  await id('pictures_1').click();
  await text('Take a photo').click();
  await expect(id('clear')).toHaveCount(2);
  await id('textInputViewProductName').fill('Maidenhair Fern');
  await id('textInputViewPrice').fill('12.5');
  await text('Save').click();

  const inStore = id(/^newlyAdded_/).filter({ hasText: 'Maidenhair Fern' });
  await expect(inStore).toContainText('£ 12.50');
  // The browser decodes the uploaded bytes, so the widths are those of what was really sent. The
  // bytes enter the page as plain arrays of numbers and become a Uint8Array again there. Below,
  // closeTo(96, -1) accepts a difference under 5: 93 passes, 102 fails.
  const widths = await page.evaluate(
    (uploads) => Promise.all(uploads.map(async (bytes) => (await createImageBitmap(new Blob([new Uint8Array(bytes)]))).width)),
    suite.sent('POST v1/attachment/chat/upload').map(({ body }) => [...(body as { file: { bytes: Uint8Array } }).file.bytes]),
  );
  // The frame was drawn in to the middle of the first picture.
  expect(widths).toEqual([expect.closeTo(96, -1), 192]);

  await id('myShop').click();
  await text('Maidenhair Fern').click();
  await page.getByRole('switch').click();
  await text('Save').click();
  await expect(text('Nothing listed yet')).toBeVisible();
  await text('De-listed').click();
  await expect(text('Maidenhair Fern')).toBeVisible();
  await id('arrow-back').click();
  // Waiting for a product that is still listed shows that the store has loaded. The count of 0
  // below would also hold on a screen that is still blank.
  await expect(text('Boston Fern').first()).toBeVisible();
  await expect(text('Maidenhair Fern')).toHaveCount(0);
});

test('a further page that has failed is asked for again at the next scroll', async ({ page, signIn, suite }) => {
  const { id } = onView(page);
  const SEARCH = 'POST v1/ws/shop/products/search';
  const { products } = shopOf(suite.records);
  // With 35 products in the category, the first page doesn't hold them all, and Bell 0 comes into
  // the list with the second.
  for (let place = 0; place < 35; place++) products.add({ name: `Bell ${place}`, country: 'UK', listed: true, merchantId: 3, categoryCodes: ['CYCLING'] });
  await signIn(people.india.email);
  await id('homeTab_shop').click();
  await expect(id(/^newlyAdded_/).first()).toBeVisible();
  await id('categories_CYCLING').click();
  await id(/^products_/)
    .first()
    .hover();
  const scrollTo = (text: string) =>
    expect(async () => {
      // At the end of the list a further wheel down moves nothing. A try therefore goes up 200
      // first and then down 1100, with two frames between for the page to notice, and so makes a
      // new scroll.
      await page.mouse.wheel(0, -200);
      await page.evaluate(() => new Promise((scrolled) => requestAnimationFrame(() => requestAnimationFrame(scrolled))));
      await page.mouse.wheel(0, 1100);
      await expect(page.getByText(text, { exact: true })).toBeAttached({ timeout: 200 });
    }).toPass({ intervals: [50] });

  // Set after the first page is on screen, so that the failure falls on the request for page 1 and
  // not on page 0.
  suite.failNext(SEARCH, { status: 422, body: { message: 'Not today.' } });
  await scrollTo('Bell 0');
  // Page 0 came, page 1 failed, and page 1 was asked for again. Had the failed page been counted
  // as loaded, the last request would be for page 2.
  expect(suite.sent(SEARCH).slice(-3)).toMatchObject([0, 1, 1].map((asked) => ({ body: { page: asked, categories: ['CYCLING'] } })));
});
