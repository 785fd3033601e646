/*
 * Checks what happens when the phone grants or refuses a permission, with `window.simulatedDevice`
 * in the place of the phone. Each test sets the permissions there first, then calls the code and
 * looks at its callback and at the alerts in the `AlertHost` rendered beforehand.
 */
import { render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertHost } from '@/platform/alert';
import { links } from '@/platform/links';
import { DeviceContactDataSource } from './DeviceContactDataSource';
import { checkForBluetoothPermission, checkForCameraPermission } from './devicePermissions';

beforeEach(() => void render(<AlertHost />));
afterEach(() => {
  // The simulated phone hangs on the window, so its settings would otherwise reach the next test.
  window.simulatedDevice = undefined;
});

test.each([
  { answer: undefined, starts: true, asks: false },
  { answer: 'denied', starts: false, asks: false },
  { answer: 'blocked', starts: false, asks: true },
] as const)('a camera whose permission is $answer', async ({ answer, starts, asks }) => {
  window.simulatedDevice = { permissions: { camera: answer } };
  const start = vi.fn();
  await checkForCameraPermission(start);
  expect(start).toHaveBeenCalledTimes(starts ? 1 : 0);
  expect(screen.queryAllByRole('alertdialog')).toHaveLength(asks ? 1 : 0);
  // Answers the question, which would otherwise still be open when the test ends.
  if (asks) await userEvent.click(screen.getByText('No'));
});

test('leads to the settings when printers nearby may not be used', async () => {
  // Here "denied" is enough to bring up the question, whereas the camera stays silent until it is
  // "blocked".
  window.simulatedDevice = { permissions: { bluetooth: 'denied' } };
  const openSettings = vi.spyOn(links, 'openSettings');
  const start = vi.fn();
  await checkForBluetoothPermission(start);
  await userEvent.click(await screen.findByText('Yes'));
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(start).not.toHaveBeenCalled();
  openSettings.mockRestore();
});

test("reads the phone's contacts, or says that it may not", async () => {
  // Gathers both arguments of the callback into one array, the error first.
  const load = () => new Promise((done) => new DeviceContactDataSource().loadDeviceContact((...answer) => done(answer)));
  // The name is split at its first space, and an empty one yields an entry without names.
  window.simulatedDevice = { contacts: [{ name: 'Ravi K Menon', phone: '+91 98', emails: ['ravi@chai.example'] }, { name: '' }] };
  expect(await load()).toEqual([
    null,
    [
      { givenName: 'Ravi', familyName: 'K Menon', phoneNumbers: [{ number: '+91 98' }], emailAddresses: [{ email: 'ravi@chai.example' }] },
      { phoneNumbers: [], emailAddresses: [] },
    ],
  ]);
  window.simulatedDevice.permissions = { contacts: 'denied' };
  expect(await load()).toEqual([true, null]);
});
