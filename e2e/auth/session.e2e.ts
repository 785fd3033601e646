/*
 * Reloads a signed-in page, then ends the session from the server's side and follows the user back
 * to the sign-in form, where going back or reloading must not bring the session up again.
 */
import { expect, test } from '../journey';

test("a session lasts over a restart, its end is said once, and the browser's back never leads into it again", async ({ page, suite, signIn }) => {
  const alerts = page.getByRole('alertdialog');
  const home = page.getByTestId('homeTab_apps');
  await signIn('maya@harborbikes.example');
  await expect(home).toBeVisible();
  await page.reload();
  await expect(page.getByText('Harbor Bikes')).toBeVisible();

  // Both kinds are revoked, as a valid refresh token could otherwise renew the session unnoticed.
  suite.sessions.revokeIdTokens();
  suite.sessions.revokeRefreshTokens();
  await page.getByTestId('homeTab_profile').click();
  await expect(alerts).toHaveText(/Your session has ended/);
  // The alert has to survive Escape, because OK is tapped next.
  await page.keyboard.press('Escape');
  await alerts.getByText('OK').click();
  await expect(page.getByTestId('email')).toHaveValue('maya@harborbikes.example');
  await expect(alerts).toHaveCount(0);

  await page.goBack();
  await expect(page.getByTestId('signInWithEmail')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('startButton')).toBeVisible();
});
