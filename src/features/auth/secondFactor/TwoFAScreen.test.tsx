import { NavigationContainer } from '@react-navigation/native';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { closeAlerts } from '@/platform/alert.web';
import { protectedStore } from '@/platform/protectedStore';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { TwoFAScreen } from './TwoFAScreen';

const key = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
/**
 * With a `secret` of `018` the entry keeps its issuer and account but yields no code.
 */
const entry = (account: string, secret = key) => `otpauth://totp/Suite:${account}?secret=${secret}&issuer=Suite`;

/** Stands for the camera: each opening reads the next of these. */
let scans: string[] = [];
/**
 * One click does what a successful scan does: it hands the text to the opener and then goes back.
 */
const BarcodeScannerScreen = ({ route, navigation }: { route: { params: { onBarcodeRead(text: string): void } }; navigation: { goBack(): void } }) => (
  <button
    type="button"
    data-testid="scanner"
    onClick={() => {
      route.params.onBarcodeRead(scans.shift() ?? '');
      navigation.goBack();
    }}
  />
);

async function open(list: string[] | undefined, hasAddButton = true) {
  // Passing undefined stores nothing and leaves the store as it is, which the test of the emptied
  // list relies on.
  if (list) await TwoFAUtils.saveTwoFAList(list);
  // The clock stands at 1111111071 seconds. Ten seconds ahead is 1111111081, already in the period
  // that starts at 1111111080 and has the code 07081804; without the lead the row would show the
  // code before it.
  window.simulatedDevice = { clockOffset: 1111111071000 - Date.now() };
  render(
    <NavigationContainer>
      <ScreenStack screens={{ TwoFAScreen, BarcodeScannerScreen }} first="TwoFAScreen" route={{ params: { hasAddButton } }} />
      <AlertHost />
    </NavigationContainer>,
  );
}

const texts = (id: string) => screen.queryAllByTestId(id).map(({ textContent }) => textContent);

afterEach(async () => {
  vi.restoreAllMocks();
  closeAlerts();
  window.simulatedDevice = undefined;
  await protectedStore.remove('TWO_FA_KEY');
});

test('a scanned account is stored and shows the code of ten seconds ahead', async () => {
  scans = [entry('jane@x.example')];
  await open(undefined);
  fireEvent.click(await screen.findByText('Scan a QR code'));
  fireEvent.click(await screen.findByTestId('scanner'));
  await waitFor(() => expect(texts('twoFAIssuerText')).toEqual(['Suite (jane@x.example)']));
  expect(texts('twoFAOTPText')).toEqual(['07081804']);
  expect(await TwoFAUtils.loadTwoFAList()).toEqual([entry('jane@x.example')]);
});

test('whatever was scanned has a row, and before a sign-in the list can only be read', async () => {
  // The second text is no address at all, the third is broken percent-encoding, and the last has a
  // secret that cannot be used. None of them may take the list down, and texts without an account
  // are shown as they were scanned.
  await open([entry('jane@x.example'), '4006381333931', '%E0%A4%A', entry('joe@x.example', '018')], false);
  await waitFor(() => expect(texts('twoFAIssuerText')).toEqual(['Suite (jane@x.example)', '4006381333931', '%E0%A4%A', 'Suite (joe@x.example)']));
  // The first row is left out because it has a real code.
  expect(texts('twoFAOTPText').slice(1)).toEqual(Array(3).fill('This entry has no usable secret'));
  expect(screen.queryByTestId('twoFAScreenActionsHeaderRightButtonAction')).toBeNull();
  expect(screen.queryByTestId('deleteButtonAction')).toBeNull();
});

test('deleting asks first; a list that was emptied opens the scanner at once', async () => {
  await open([entry('jane@x.example')]);
  const remove = await screen.findByTestId('deleteButtonAction');
  // The first round answers No and the row must survive it, or the second click would have nothing
  // to delete.
  fireEvent.click(remove);
  fireEvent.click(screen.getByText('No'));
  fireEvent.click(remove);
  fireEvent.click(screen.getByText('Yes'));
  expect(await screen.findByText('Scan a QR code')).toBeTruthy();
  await waitFor(async () => expect(await TwoFAUtils.loadTwoFAList()).toEqual([]));
  // Emptying the list by hand shows the invitation to scan; the scanner opens by itself only when
  // the screen opens on an emptied list.
  expect(screen.queryByTestId('scanner')).toBeNull();

  cleanup();
  // Nothing is saved here, so the new screen finds the empty list that the deletion stored.
  await open(undefined);
  expect(await screen.findByTestId('scanner')).toBeTruthy();
});

test('an account that could not be stored is not shown as if it were', async () => {
  scans = [entry('joe@x.example')];
  await open([entry('jane@x.example')]);
  fireEvent.click(await screen.findByTestId('twoFAScreenActionsHeaderRightButtonAction'));
  // The spy is set after the first list was saved, so the one failing encryption is that of the
  // scanned account.
  vi.spyOn(crypto.subtle, 'encrypt').mockRejectedValueOnce(new Error('no room'));
  fireEvent.click(await screen.findByTestId('scanner'));
  expect(await screen.findByText(/could not be stored/)).toBeTruthy();
  expect(texts('twoFAIssuerText')).toEqual(['Suite (jane@x.example)']);
});
