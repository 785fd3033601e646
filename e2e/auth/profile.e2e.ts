/*
 * Changes the picture and the language of a signed-in user, checks that both are in effect, then
 * signs out and inspects what the browser still stores. The order matters: the storage is read
 * after the sign-in button shows, when the sign-out has run its course.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from '../journey';

test.use({ device: { picture: `data:image/png;base64,${readFileSync('assets/google.png', 'base64')}` } });

test('the profile keeps a new picture and language; a sign-out leaves nothing of its user in the browser', async ({ page, context, signIn }) => {
  const picture = page.getByTestId('profilePicture').locator('img');
  const profile = page.getByTestId('homeTab_profile');
  await signIn('asha@chai.example');
  await profile.click();
  await expect(picture).toHaveAttribute('src', /asha\.png$/);
  await page.getByTestId('profilePicture').click();
  // A blob: address points to data held by the browser itself. The later check for picture.png
  // shows that the picture has moved on to a regular address.
  await expect(picture).toHaveAttribute('src', /^blob:/);
  await page.getByTestId('accountInfo_LANGUAGE').click();
  await page.getByTestId('languageItem_en_UK').click();
  await profile.click();
  await expect(page.getByText('Organisations that you own')).toBeVisible();
  await expect(picture).toHaveAttribute('src', /picture\.png$/);

  await page.getByTestId('logout').click();
  await page.getByRole('alertdialog').getByText('Yes').click();
  await expect(page.getByTestId('signInWithEmail')).toBeVisible();
  const { cookies, origins } = await context.storageState({ indexedDB: true });
  // The cast describes the IndexedDB part that is read below. The defaults turn a state without
  // origins into two empty lists instead of an exception.
  const [{ localStorage = [], indexedDB = [] } = {}] = origins as ((typeof origins)[0] & { indexedDB: { stores: { name: string; records: unknown[] }[] }[] })[];
  // A store that exists but has no records counts as emptied, so its name is left out.
  const kept = indexedDB.flatMap(({ stores }) => stores.filter(({ records }) => records.length).map(({ name }) => name));
  expect({ cookies, kept, preferences: localStorage.map(({ name }) => name).sort() }).toEqual({
    cookies: [],
    kept: ['keys'],
    preferences: ['preferences/first_time_menu_click', 'preferences/first_time_open', 'preferences/languageCode'],
  });
});
