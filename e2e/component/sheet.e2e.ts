/*
 * Double-taps the source row of a stock transfer; the sheet must still be open afterwards, so the
 * second tap has not landed on a warehouse in it.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('a double tap on a row opens its sheet, and chooses nothing in it', async ({ guide }) => {
  const { page } = await guide.walk(
    signedIn()
      .open('SaveStockTransfer')
      .do((page) => page.getByTestId('stockSourceSelectTextAction').dblclick()),
  );
  await expect(page.getByText('Choose a warehouse', { exact: true })).toBeVisible();
});
