/*
 * Runs the scanner screen on a simulated camera within a real navigation container, starting from
 * a plain first screen so that closing can be observed. Each test hands over a list of texts to be
 * scanned, lets the faked time pass, and then compares what is shown with what the callback
 * receives. The simulated device, the timers and the alerts are global, so they are reset after
 * each test.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { closeAlerts } from '@/platform/alert.web';
import type { SimulatedDevice } from '@/platform/simulatedDevice';
import { BarcodeScannerScreen } from './BarcodeScannerScreen';

afterEach(() => {
  vi.useRealTimers();
  closeAlerts();
  window.simulatedDevice = undefined;
});

/**
 * The device has to be in place before the screen is rendered. Only the two timeout functions are
 * faked, and the time advances in separate steps so that React can render between two looks of the
 * camera.
 */
async function scan(device: SimulatedDevice, onBarcodeRead = vi.fn()) {
  window.simulatedDevice = device;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={{ Start: () => <Text>Start</Text>, BarcodeScannerScreen }} first="Start" />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute('BarcodeScannerScreen', { onBarcodeRead }));
  // the camera comes after a moment, and then looks several times
  for (const time of [1000, 400, 400, 400]) await act(() => vi.advanceTimersByTimeAsync(time));
  return onBarcodeRead;
}

const tick = () => fireEvent.click(screen.getByTestId('actionsHeaderRightButtonAction'));

test('the first text that is more than blanks is kept, and handed over with the tick', async () => {
  // The device takes texts out of this array, so what is left in it shows how far the camera has
  // read. The leading blank of the second text is kept, and "another" remains because reading
  // pauses after the first hit.
  const scans = ['  ', ' 4006381333931', 'another'];
  const onBarcodeRead = await scan({ scans });
  expect(screen.getByTestId('scannedBarcode').textContent).toBe(' 4006381333931');
  expect(scans).toEqual(['another']);
  expect(onBarcodeRead).not.toHaveBeenCalled();
  tick();
  expect(onBarcodeRead.mock.calls).toEqual([[' 4006381333931']]);
  expect(screen.getByText('Start')).toBeTruthy();
  expect(screen.queryByTestId('scannedBarcode')).toBeNull();
});

// The mask ends at the next parameter, written plainly or percent-encoded, or at the end of the
// text. The callback still gets the whole text.
test.each([
  ['otpauth://totp/Suite:asha?secret=JBSWY3DP&issuer=Suite', 'otpauth://totp/Suite:asha?secret=…&issuer=Suite'],
  ['otpauth%3A//totp/asha%3Fissuer%3DSuite%26secret%3DJBSWY3DP', 'otpauth%3A//totp/asha%3Fissuer%3DSuite%26secret%3D…'],
])('the secret in %s is handed over, not shown', async (text, shown) => {
  const onBarcodeRead = await scan({ scans: [text] });
  expect(screen.getByTestId('scannedBarcode').textContent).toBe(shown);
  tick();
  expect(onBarcodeRead).toHaveBeenCalledWith(text);
});

test('without the permission nothing is read, and the settings are offered where only they can help', async () => {
  const scans = ['4006381333931'];
  const onBarcodeRead = await scan({ scans, permissions: { camera: 'blocked' } });
  expect(screen.getByText(/may not use the camera/)).toBeTruthy();
  expect(scans).toHaveLength(1);
  expect(screen.queryByTestId('scanWindow')).toBeNull();
  fireEvent.click(screen.getByText('No'));
  // The tick still closes the screen, but with nothing read there is nothing to hand over.
  tick();
  expect(onBarcodeRead).not.toHaveBeenCalled();
});
