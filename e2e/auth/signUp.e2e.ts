/*
 * Takes a new user from an empty sign-up form to an organisation that is set up. Refusals are met
 * on the way, for missing fields, a wrong password and a missing country, and the walk goes on
 * from the same form after each one.
 */
import { expect, test } from '../journey';

test('somebody new signs up, mends what is refused on the way, and sets up the organisation', async ({ page }) => {
  const alert = page.getByRole('alertdialog');
  const submit = page.getByTestId('submitButton');
  const save = page.getByRole('button', { name: 'Save' });
  const password = page.getByTestId('password');
  await page.goto('/');
  await page.getByTestId('startButton').click();
  await page.getByTestId('signUpWithEmail').click();
  await submit.click();
  await expect(page.getByText('Enter the name of your organization')).toBeVisible();
  await page.getByTestId('firstName').fill('Ines');
  await page.getByTestId('lastName').fill('Duarte');
  await page.getByTestId('email').fill('ines@bakery.example');
  await password.fill('Pa~sword1');
  await page.getByTestId('organizationName').fill('Duarte Bakery');
  await submit.click();
  await alert.getByText('OK').click();

  // The account now exists with the first password, so this other one must be refused. The message
  // shows that the form signs in by now instead of signing up.
  await password.fill('Pa~sword2');
  await submit.click();
  await expect(alert).toContainText('The e-mail address or the password is not correct.');
  await alert.getByText('OK').click();
  await expect(page.getByTestId('email')).toHaveValue('ines@bakery.example');
  // The address is still filled in after the refusal, so the password alone is typed again.
  await password.fill('Pa~sword1');
  await submit.click();

  await page.getByText('Set up', { exact: true }).click();
  await save.click();
  await expect(page.getByTestId('countryError')).toBeVisible();
  await page.getByTestId('countrySelectTextAction').click();
  await page.getByTestId('searchBar').fill('united k');
  await page.getByTestId('country_United Kingdom').click();
  // The sample number appears once the country is chosen, and shows its grouping by thousands.
  await expect(page.getByText('1,234,567.89')).toBeVisible();
  // Both dates are confirmed as proposed; opening and confirming the row is enough.
  for (const row of ['Financial year starts on', 'Books start on']) {
    await page.getByText(row).click();
    await page.getByText('Confirm').click();
  }
  await save.click();
  await expect(page.getByTestId('tenantName')).toBeHidden();
  // After a reload the name and the missing "Set up" must come from what was stored, not from the
  // state of the screen.
  await page.reload();
  await expect(page.getByTestId('appsTitleText')).toHaveText('Duarte Bakery');
  await expect(page.getByTestId('appGridItem_15')).toBeVisible();
  await expect(page.getByText('Set up', { exact: true })).toBeHidden();
});
