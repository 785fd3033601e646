/*
 * Signs in by mobile number on a device set to India, where ten typed digits come back with +91.
 * Going back and submitting again asks for a code twice; then a wrong code, an expired one and the
 * accepted one are entered in turn.
 */
import { expect, test } from '../journey';

test.use({ device: { country: 'IN' } });

test('a mobile number signs in with the newest code only', async ({ page }) => {
  const alert = page.getByRole('alertdialog');
  const code = page.getByTestId('codeCells');
  const number = page.getByTestId('mobileNumber');
  await page.goto('/');
  await page.getByTestId('startButton').click();
  await page.getByTestId('mobile-alt').click();
  await number.fill('9876543210');
  await page.getByTestId('submitButton').click();
  await expect(page.getByText('+919876543210')).toBeVisible();
  await expect(page.getByTestId('resendOtp')).toBeDisabled();
  await page.goBack();
  await expect(number).toHaveValue('9876543210');
  await page.getByTestId('submitButton').click();

  await code.fill('111111');
  await expect(alert).toContainText('This code is not correct.');
  await alert.getByText('OK').click();
  // Keyboard typing goes to whatever has the focus, so the cells must have it back once the alert
  // is closed.
  await expect(code).toBeFocused();
  await page.keyboard.type('000000');
  await expect(alert).toContainText('This code has expired.');
  await alert.getByText('OK').click();
  // The button was disabled at first; the click waits until it is enabled.
  await page.getByTestId('resendOtp').click();
  await expect(page.getByText(/^00:0\d:\d\d$/)).toBeVisible();
  await code.fill('123456');
  await expect(page.getByTestId('appsTitleText')).toHaveText('Malabar Chai House');
});
