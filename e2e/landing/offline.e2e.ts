/*
 * Starts the signed-in app without a connection, on a phone and a tablet, and checks that it loads
 * what it needs once the connection is back.
 */
import { expect, test } from '../journey';

for (const [device, viewport, home] of [
  ['phone', { width: 412, height: 915 }, '[data-testid=appGridItem_15]'],
  ['tablet', { width: 1024, height: 768 }, 'iframe[data-testid=webPage]'],
] as const) {
  test.describe(device, () => {
    test.use({ viewport });

    test('a start without a connection loads everything once there is one', async ({ page, suite, signIn }) => {
      await signIn('asha@chai.example');
      await page.locator(home).waitFor();
      // The script takes effect with the reload. It must define a configurable property, so that
      // deleting it later uncovers the browser's own value.
      await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { configurable: true, value: false }));
      await page.reload();
      const overlay = page.getByRole('dialog', { name: 'No Internet Connection' });
      await overlay.getByText('Try Again').click();
      await expect(overlay).toBeVisible();
      await page.keyboard.press('Escape');
      await expect(overlay).toBeHidden();

      // Forgets earlier requests, so that the count of one covers only the loads after the
      // reconnection.
      suite.seen.length = 0;
      await page.evaluate(() => Reflect.deleteProperty(navigator, 'onLine'));
      await page.getByTestId('tryAgain').click();
      await expect(page.locator(home)).toBeVisible();
      for (const load of ['users/roles', 'tenants/setup/status']) await expect.poll(() => suite.sent(load).length).toBe(1);
    });
  });
}
