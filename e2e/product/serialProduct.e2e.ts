/*
 * Takes one product with two serial numbers through its whole life: added with a picture and a
 * barcode, found again by scanning, given a new price, de-listed and listed again. The steps build
 * on each other within one test, as each needs the product as the last one left it. The device's
 * picture and scans are played, and so is the page's clock.
 */
import type { Locator } from '@playwright/test';
import { people } from '../../suite/demo/demo';
import { expect, test } from '../journey';

const barcode = '5060941999990';
const picture = 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

// One scan is used up by the form and one by the search in the list.
test.use({ device: { picture, scans: [barcode, barcode] } });

test('a product with serial numbers is added, found by a scan, repriced, de-listed and listed again', async ({ page, signIn, suite }) => {
  // Screens that lie beneath may hold the same test ids, so the last visible match is taken. It is
  // looked up anew at each use, which lets `editOrSave` serve on every screen.
  const id = (testID: string) => page.getByTestId(testID).filter({ visible: true }).last();
  const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
  const editOrSave = id('productDetailScreenActionsHeaderRightButtonAction');
  const scanWith = async (button: Locator) => {
    await button.click();
    await expect(id('scannedBarcode')).toHaveText(barcode);
    await id('actionsHeaderRightButtonAction').click();
  };
  // Installed before the app starts its timers, so that the clock can be moved forward later.
  await page.clock.install();
  await signIn(people.unitedKingdom.email);
  await shown('Products').click();
  await id('actionsHeaderRightButtonAction').click();

  await id('productBanner').click();
  await shown('Gallery').click();
  await expect(id('productBannerPicture')).toBeVisible();
  await id('textInputViewProductName').fill('Robot Mower');
  await id('textInputViewSalesPrice').fill('649');
  await scanWith(shown('Scan'));
  await expect(id('textInputViewBarcode')).toHaveValue(barcode);
  await id('textInputViewOpeningQuantity').fill('2');
  await id('textInputViewInventoryValuation').fill('800');
  await id('productTrackingSwitch').click();
  await shown('Serial number').click();
  await editOrSave.click();

  // One serial number for each of the two pieces in stock: row 0 gets RM-1 and row 1 gets RM-2,
  // which is looked for again below.
  for (const row of [0, 1]) {
    await id('addTrackingAction').click();
    await id(`textInputViewTrackingNumber${row}`).fill(`RM-${row + 1}`);
  }
  await id('actionsHeaderRightButtonAction').click();
  await expect(shown('Robot Mower')).toBeVisible();

  await id('actionsHeaderRightButton2Action').click();
  await scanWith(id('productListScanAction'));
  await expect(shown('Search results (1)')).toBeVisible();
  await shown('Robot Mower').click();
  await expect(id('productBannerPicture')).toBeVisible();
  await id('goToTrackingSelectTextAction').click();
  await expect(id('textInputViewTrackingNumber1')).toHaveValue('RM-2');
  await id('actionsHeaderLeftButtonAction').click();

  await editOrSave.click();
  await id('textInputViewSalesPrice').fill('599');
  // The button takes one tap in 800 ms.
  await page.clock.fastForward(800);
  await editOrSave.click();
  await expect(editOrSave).toBeHidden();
  // The last PUT is the change of price. It must also carry the barcode and the kind of tracking,
  // or saving a price would lose them.
  expect(suite.seen.findLast(({ method }) => method === 'PUT')?.body).toMatchObject({ salesPrice: '599', barcode, advancedTracking: 'SERIAL' });

  await shown('Robot Mower').click();
  await editOrSave.click();
  await shown('De-list product').click();
  await expect(editOrSave).toBeHidden();
  // The search is closed before the segments are used. The de-listed product is found under the
  // second segment, and must be back under the first once it is listed again.
  await id('productListSearchCloseAction').click();
  await id('segment_1').click();
  await shown('List').click();
  await shown('Robot Mower').click();
  await shown('List products').click();
  await id('segment_0').click();
  await expect(shown('Robot Mower')).toBeVisible();
});
