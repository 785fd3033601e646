/*
 * Signs the same account in twice. The first time a code by e-mail is asked for; the session is
 * then used to scan the account into the built-in authenticator. After the sign-out, e-mail and
 * password alone lead to the tabs, with no code typed by the test.
 */
import { expect, test } from '../journey';

const email = 'sam@harborbikes.example';

// The digits=8 in the scanned address is what makes the authenticator show eight digits, as
// checked below, rather than the usual six.
test.use({ device: { scans: [`otpauth://totp/Suite:${email}?secret=JBSWY3DPEHPK3PXP&issuer=Suite&digits=8`] } });

test('a code by e-mail opens the first session; from then on the built-in authenticator does', async ({ page }) => {
  // Ends at the submit, since what follows differs: a choice of second factor first, the Profile
  // tab later.
  const signIn = async () => {
    await page.getByTestId('signInWithEmail').click();
    await page.getByTestId('email').fill(email);
    await page.getByTestId('password').fill('Demo@1234');
    await page.getByTestId('submitButton').click();
  };
  const profile = page.getByRole('tab', { name: 'Profile' });

  await page.goto('/');
  await page.getByTestId('startButton').click();
  await signIn();
  await page.getByTestId('OTPSignInEmailButton').click();
  await expect(page.getByText(/^\d\d :\d\d$/)).toBeVisible();
  await page.getByTestId('textInputViewOTP').fill('123456');
  await page.getByTestId('OTPSignInButton').click();

  await profile.click();
  await page.getByTestId('accountInfo_TWO_FA').click();
  await page.getByText('Scan a QR code').click();
  await expect(page.getByTestId('scannedBarcode')).toContainText(email);
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByTestId('twoFAOTPText')).toHaveText(/^\d{8}$/);
  await page.goBack();

  await page.getByTestId('logout').click();
  await page.getByText('Yes', { exact: true }).click();
  // Opened while signed out, so the entry has to outlive the session that scanned it.
  await page.getByTestId('two-factor-authentication').click();
  await expect(page.getByTestId('twoFAIssuerText')).toHaveText(`Suite (${email})`);
  await page.goBack();
  await signIn();
  await expect(profile).toBeVisible();
});
