/*
 * Finds the yen in the settings, activates it and gives it a rate, checking its row in the list
 * after each step.
 */
import { openTile } from '../guide/openTile';
import { expect, test } from '../journey';

test('a currency is activated and given a rate, which the list shows as typed', async ({ page, signIn }) => {
  const yen = page.getByTestId('currency_JPY');
  await signIn('asha@chai.example');
  await openTile(page, 'Settings');
  await page.getByTestId('setting_Currency').click();
  await page.getByTestId('searchBar').fill('jpy');
  await expect(yen).toContainText('Inactive');

  await page.getByRole('checkbox', { name: 'Japanese Yen' }).click();
  await page.getByRole('button', { name: 'Activate' }).click();
  // The comparison minds capitals, so the "Inactive" from before doesn't pass as "Active".
  await expect(yen).toContainText('Active');

  await yen.click();
  await page.getByTestId('textInputViewExchangeRate').fill('0.63');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(yen).toContainText('1 JPY = 0.63');
});
