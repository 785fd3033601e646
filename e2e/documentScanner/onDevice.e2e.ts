/*
 * Works on a page that the phone itself has read: one test zooms it and corrects a field in the
 * drawer, the other saves the invoice made from it. Both start from readOnDevice, where the
 * picture and its recognised text are ready. The right header button leads from one screen to the
 * next, so the steps between its taps make sure that the next screen has come.
 */
import { expect, type Page } from '@playwright/test';
import { test } from '../guide/test';
import { readOnDevice } from './printedPage';

const right = 'actionsHeaderRightButtonAction';
/**
 * An element without a box counts as one of size zero, so the comparisons get numbers.
 */
const boxOf = async (page: Page, testID: string) => (await page.getByTestId(testID).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
const isTitled = (title: string) => (page: Page) => expect(page.getByText(title)).toBeVisible();

/**
 * Grips the drawer 10 below its upper edge and moves in 20 small steps, as a finger would. A
 * negative distance pulls it up, a positive one down.
 */
const pull = (distance: number) => async (page: Page) => {
  const { x, y, width } = await boxOf(page, 'scanDrawer');
  await page.mouse.move(x + width / 2, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + 10 + distance, { steps: 20 });
  await page.mouse.up();
};

test('a page that the phone has read is zoomed, corrected in the drawer, and opens as an invoice', async ({ guide }) => {
  let plainWidth = 0;
  const width = async (page: Page) => (await boxOf(page, 'scanField_0')).width;
  await guide.walk(
    readOnDevice
      .tap(right, 'scanField_0')
      .do(async (page) => {
        // A margin of 25 makes 72 × 34 into 97 × 59, a ratio of about 1.64. It may differ by less
        // than 0.05.
        const box = await boxOf(page, 'scanField_0');
        // "A-77" is 72 × 34 on the page, and has a margin of 25: nothing is stretched.
        expect(box.width / box.height).toBeCloseTo(97 / 59, 1);
        // Kept for the end of the walk, where the closed drawer has to leave the page at this
        // width again.
        plainWidth = box.width;
        // The wheel turns where the mouse is, so the mouse has to be over the page first.
        await page.mouse.move(150, 150);
        await page.mouse.wheel(0, -300);
        await expect.poll(() => width(page)).toBeGreaterThan(plainWidth * 1.2);
      })
      .do(pull(-30))
      .do(isTitled('Reviewing Fields'))
      .do(pull(-100))
      .do(isTitled('System Field Mapping'))
      .type('scanValue', 'B')
      .do((page) => page.getByTestId('scanValue').blur())
      .tap('Override')
      .do(pull(250))
      .do(isTitled('System Field Mapping'))
      .do(pull(360))
      .do((page) => expect(page.getByTestId('scanDrawer')).toHaveCount(0))
      .do(async (page) => expect(await width(page)).toBeCloseTo(plainWidth))
      .tap(right)
      .do((page) => expect(page.getByText('Masala Chai')).toBeVisible()),
  );
});

test('the invoice is saved with the dates and lines of the page, one of which is given its product', async ({ guide }) => {
  // The right button has the same test id on both screens. Waiting for scanZoom keeps the second
  // tap from landing on the first screen.
  const { demo } = await guide.walk(
    readOnDevice
      .tap(right)
      .do((page) => page.getByTestId('scanZoom').waitFor())
      .tap(right)
      .type('contactField', 'Backwater')
      .tap(/^Backwater/, 'documentItemClick')
      .do((page) => page.getByTestId('AddProductItem').fill('Masala Chai B'))
      .tap(/^Masala Chai Blend/, 'addProductScreenActionsHeaderRightButtonAction', 'No', right, 'documentButtonAction'),
  );
  // The first line has the code of the product chosen by hand. The second keeps its description
  // from the page, and 5 × 40 gives 200 with no tax added.
  expect(demo.first('documents')).toMatchObject({
    currency: 'INR',
    salesInvoiceDate: '15-01-2026',
    salesInvoiceDueDate: '14-02-2026',
    salesInvoiceItems: [
      { productCode: demo.first<{ productId: string }>('products', { name: 'Masala Chai Blend 250 g' }).productId, productQuantity: 4 },
      { productDescription: 'Gift Carton', productQuantity: 5, unitPrice: 40, totalAmount: 200 },
    ],
  });
});
