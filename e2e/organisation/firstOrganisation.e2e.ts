/*
 * Signs in with a Google account, creates an organisation, and opens it again from the home screen
 * to see that the tax number, the state and both addresses were kept. Then it renames the
 * organisation and looks for the new name in the title. The steps build on one another, so a
 * failure early on stops the rest.
 */
import { expect, test } from '../journey';

test.use({ device: { country: 'US', googleAccount: { serverAuthCode: 'lena' } } });

test('a first organisation is created with its taxes and addresses, opened again and changed', async ({ page }) => {
  // Locators are looked up at each use, which is why they can be made before the first page is
  // opened and used again on later screens.
  const save = page.getByRole('button', { name: 'Save' });
  const address = page.getByText('5 Mill Street New York 12207');
  const open = (row: string) => page.getByText(row).click();
  await page.goto('/');
  await page.getByTestId('startButton').click();
  await page.getByTestId('google').click();
  await page.getByTestId('createOrganisation').click();
  await page.getByTestId('tenantName').fill('Lena Loaves');
  // Both date pickers are confirmed with the date that they propose.
  for (const row of ['Financial year starts on', 'Books start on']) {
    await open(row);
    await open('Confirm');
  }
  await page.getByTestId('textInputViewgstNo').fill('123456789');
  await page.getByRole('switch').click();
  await open('Select the states where you collect tax');
  await page.getByTestId('state_New York').click();
  await page.getByRole('button', { name: 'Done' }).click();
  await save.click();
  await page.getByRole('alertdialog').getByText('OK').click();

  await page.getByTestId('billing_address').click();
  await page.getByTestId('textInputViewaddress1').fill('5 Mill Street');
  await page.getByTestId('textInputViewpostalCode').fill('12207');
  await open('Select state');
  await page.getByTestId('state_New York').click();
  // Ticking this makes the one typed address serve twice, hence the count of two below.
  await page.getByRole('checkbox', { name: 'Shipping address' }).click();
  await save.click();
  // Waiting for both addresses also makes sure that the address form's save has taken effect
  // before the next one is pressed.
  await expect(address).toHaveCount(2);
  await save.click();

  await page.getByTestId('appGridItem_15').click();
  await expect(page.getByTestId('textInputViewgstNo')).toHaveValue('123456789');
  await expect(page.getByTestId('nexusSelectTextLabelText')).toHaveText('New York');
  await expect(address).toHaveCount(2);
  await page.getByTestId('tenantName').fill('Lena & Sons');
  await save.click();
  await page.getByRole('alertdialog').getByText('OK').click();
  await expect(page.getByTestId('appsTitleText')).toHaveText('Lena & Sons');
});
