/*
 * Goes from the home to the product list and its report, and checks that sharing the report yields
 * a real JPEG with something drawn on it.
 */
import { readFile } from 'node:fs/promises';
import { people } from '../../suite/demo/demo';
import { expect, test } from '../journey';

test('the owner opens the products from the home, and shares what sells best as one picture', async ({ page, signIn }) => {
  await signIn(people.india.email);
  await page.getByText('Products', { exact: true }).click();
  await expect(page.getByText('Listed products (23)')).toBeVisible();
  await page.getByTestId('actionsHeaderRightButton3Action').click();
  await expect(page.getByTestId('chartAxis')).toHaveCount(2);

  // The wait for the download begins before the click, or a quick download could be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), page.getByTestId('productReportShareAction').click()]);
  const picture = await readFile(await download.path());
  expect(download.suggestedFilename()).toBe('image.jpg');
  // A JPEG begins with the bytes ff d8, whatever its file is called.
  expect(picture.subarray(0, 2).toString('hex')).toBe('ffd8');
  // A blank picture of this size takes a few kilobytes.
  expect(picture.length).toBeGreaterThan(15_000);
});
