/*
 * Checks the switch of the privacy screen against a simulated sensor and the stored setting, once
 * with a usable sensor and once with one that has nobody enrolled.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { canShowBiometricInSettings } from '@/core/session/biometrics';
import { preferences } from '@/platform/preferences';
import { PrivacyScreen } from './PrivacyScreen';

const toggle = () => screen.getByRole<HTMLInputElement>('switch');
const stored = () => preferences.get('ZelkBiometricStatus');
const open = () =>
  render(
    <NavigationContainer>
      <ScreenStack screens={{ PrivacyScreen }} first="PrivacyScreen" />
    </NavigationContainer>,
  );

// The simulated device sits on the window and would otherwise last into the next test.
afterEach(() => {
  window.simulatedDevice = undefined;
});

test('the lock is switched on and off, each time in the store too', async () => {
  window.simulatedDevice = { biometrics: { kind: 'faceId', recognised: true } };
  open();
  await screen.findByText('Face ID');
  for (const [on, text] of [
    [true, 'Enabled'],
    [false, 'Disabled'],
  ]) {
    fireEvent.click(toggle());
    // Switch and store change asynchronously, so both are read anew on each try and have to agree
    // at the same moment.
    await waitFor(async () => expect([toggle().checked, await stored()]).toEqual([on, text]));
  }
});

test('a sensor that knows nobody any more switches nothing on, and is still there to be seen', async () => {
  // The lock was on before the sensor lost its owner. The switch must nevertheless show off and be
  // disabled, whatever the store still says.
  await preferences.set('ZelkBiometricStatus', 'Enabled');
  window.simulatedDevice = { biometrics: { kind: 'fingerprint', recognised: true, enrolled: false } };
  open();
  await screen.findByText('Biometrics are not available on this device');
  expect([toggle().checked, toggle().disabled]).toEqual([false, true]);
  expect(await canShowBiometricInSettings()).toBe(true);
});
