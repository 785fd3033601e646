/*
 * Changes the organisation in the menu and on a web page, and checks that the home's title and
 * tiles follow. The payroll tile tells the two apart: it shows for Malabar Chai House and is
 * hidden for Fern & Field Ltd.
 */
import { expect, test } from '../journey';

test('the home follows the organisation, whether it is changed in the menu or on a web page', async ({ page, suite, signIn }) => {
  const title = page.getByTestId('appsTitleText');
  const payroll = page.getByTestId('appGridItem_30');
  const webPage = page.frameLocator('[data-testid=webPage]');
  const openMenu = () => page.getByTestId('appsMenuAction').click();
  const select = async (name: string) => {
    await openMenu();
    await page.getByTestId('drawerTenantsToggle').click();
    await page.getByRole('dialog').getByText(name, { exact: true }).click();
  };
  await signIn('asha@chai.example');
  await openMenu();
  await page.getByTestId('drawerApp_PEOPLE').click();
  await expect(payroll).toBeVisible();

  // Only the next switch fails. The title must then keep the old name, and the same choice must
  // work at the second try.
  suite.failNext('users/switchtenant', { status: 503 });
  await select('Fern & Field Ltd');
  await page.getByRole('alertdialog').getByText('OK').click();
  await expect(title).toHaveText('Malabar Chai House');
  await select('Fern & Field Ltd');
  await expect(title).toHaveText('Fern & Field Ltd');
  await expect(page.getByText('Products', { exact: true })).toBeVisible();
  await expect(payroll).toBeHidden();
  // The choice has to outlast a new start of the app.
  await page.reload();
  await expect(title).toHaveText('Fern & Field Ltd');

  await select('Malabar Chai House');
  await openMenu();
  await page.getByTestId('drawerApp_PEOPLE').click();
  await payroll.click();
  // This time the web page makes the change, and the app must show it after going back.
  await webPage.getByRole('button', { name: 'Fern & Field Ltd' }).click();
  await expect(webPage.getByTestId('organisation')).toHaveText('Fern & Field Ltd');
  await page.goBack();
  await expect(title).toHaveText('Fern & Field Ltd');
  await expect(payroll).toBeHidden();
});
