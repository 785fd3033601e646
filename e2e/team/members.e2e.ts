/*
 * Adds an account holder to a business from the phone's contacts, gives her a role, then signs in
 * as her to see its effect. Her account id, read from the suite beforehand, finds both her row
 * among the contacts and her row among the members, whatever name the phone has for her.
 */
import { people } from '../../suite/demo/demo';
import { expect, test } from '../journey';

test.use({ device: { contacts: [{ name: 'Priya next door', phone: '+91 98470-12313' }] } });

test("somebody from the phone's contacts becomes a member, gets a role in the books, and has its tiles", async ({ page, signIn, suite }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
  const { id, email } = suite.sessions.called('priya@mail.example');
  const usersTile = page.getByTestId('appGridItem_16');
  await signIn(people.india.email);
  await usersTile.click();

  await page.getByTestId('members').getByTestId('add').click();
  await page.getByTestId(`contacts_${id}`).click();
  await press('Done');
  // There is a Done button on both layers, so the second press waits until the contacts have
  // closed.
  await expect(page.getByTestId('contacts')).toBeHidden();
  await press('Done');

  await usersTile.click();
  await page.getByTestId(`members_${id}`).click();
  await expect(page.getByTestId('permissions_EXPENSE')).toContainText('Expense User');
  await page.getByTestId('permissions_ERP').click();
  await page.getByTestId('roles_business').click();
  await expect(page.getByTestId('permissions_ERP')).toContainText('Business');

  // On a phone of her own.
  await page.goto('/web/site');
  // Wiping the origin's storage ends the first user's session. It goes through the DevTools
  // protocol, which needs a Chromium browser.
  await (await page.context().newCDPSession(page)).send('Storage.clearDataForOrigin', { origin: suite.url, storageTypes: 'all' });
  await signIn(email ?? '');
  // Her own tiles are awaited first, as a hidden users tile proves nothing while the grid is still
  // loading.
  await expect(page.getByRole('button', { name: 'Products' })).toBeVisible();
  await expect(usersTile).toBeHidden();
});
