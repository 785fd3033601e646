/*
 * Signs in with Google, accepts the offer to lock the app, and reloads with a simulated finger
 * that is refused. The lock has to outlast Escape and that refused finger, and goes away once the
 * simulated device recognises it.
 */
import { expect, test } from '../journey';

const biometrics = { kind: 'fingerprint' as const, recognised: true };
test.use({ device: { biometrics, googleAccount: { serverAuthCode: 'asha@chai.example' } } });

test('after a sign-in with Google a fingerprint opens the app, and nothing else does', async ({ page }) => {
  const lock = page.getByTestId('biometricLock');
  await page.goto('/');
  await page.getByTestId('startButton').click();
  await page.getByTestId('google').click();
  await page.getByRole('alertdialog').getByText('Enable').click();
  await expect(page.getByTestId('appsTitleText')).toHaveText('Malabar Chai House');

  // An init script runs ahead of the page's own scripts on later loads, so the reload already
  // meets the refusing device.
  await page.addInitScript(() => Object.assign(window, { simulatedDevice: { biometrics: { kind: 'fingerprint', recognised: false } } }));
  await page.reload();
  await expect(lock).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByTestId('biometricUnlock').click();
  await expect(lock).toBeVisible();
  // There is no reload here, so the next tap must read the device anew. The value goes in as an
  // argument because the function runs in the browser and cannot see the test's variables.
  await page.evaluate((recognised) => Object.assign(window, { simulatedDevice: { biometrics: recognised } }), biometrics);
  await page.getByTestId('biometricUnlock').click();
  await expect(lock).toBeHidden();
  await page.getByTestId('homeTab_profile').click();
  await expect(page.getByTestId('accountInfo_LANGUAGE')).toBeVisible();
  await expect(page.getByTestId('accountInfo_CHANGE_PASSWORD')).toBeHidden();
});
