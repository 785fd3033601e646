import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { demoPassword, people } from '@/../suite/demo/demo';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { AppConstants } from '@/core/constants/AppConstants';
import { handleError } from '@/core/errors/showErrors';
import { setLocal } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
import { PreferenceKeys, readStoredTokens } from '@/core/session/storedSession';
import { endSession } from '@/features/auth/data/endSession';
import { TwoFAUtils } from '@/features/auth/data/TwoFAUtils';
import { UserApiClient } from '@/features/landing/data/UserApiClient';
import { files } from '@/platform/files';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';
import { App } from './App';

const { suite } = useSuite();
afterEach(() => setLocal('en'));

async function start() {
  // The fake clock also runs on with real time, so `findBy…` can still poll; the jump of 1500 ms
  // then passes the splash's waiting time.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  render(<App />);
  await screen.findByTestId('splash');
  await act(() => vi.advanceTimersByTimeAsync(1500));
}

test("without an id token the app starts at the introduction, in the user's language and whatever else is stored", async () => {
  await protectedStore.set('refresh_token', 'left over');
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, 'de');
  await start();
  expect((await screen.findByTestId('startButton')).textContent).toBe('Los geht’s');
});

test('a stored session starts at the home, below the lock when the user has switched it on', async () => {
  await signIn(suite, 'india');
  await preferences.set(AppConstants.LocalStorageKeys.ZelkBiometricStatus, 'Enabled');
  window.simulatedDevice = { biometrics: { kind: 'faceId', recognised: false } };
  await start();
  const lock = await screen.findByTestId('biometricLock');
  expect(within(lock).getByText('Use Face ID to unlock Zelkora')).toBeTruthy();
  expect(await screen.findByTestId('homeTab_apps')).toBeTruthy();

  // The first click comes while the simulated device recognises nobody, and the lock must still
  // stand after it. The second, with `recognised: true`, takes it away.
  fireEvent.click(screen.getByTestId('biometricUnlock'));
  window.simulatedDevice.biometrics = { kind: 'faceId', recognised: true };
  expect(screen.getByTestId('biometricLock')).toBeTruthy();
  fireEvent.click(screen.getByTestId('biometricUnlock'));
  await waitFor(() => expect(screen.queryByTestId('biometricLock')).toBeNull());
});

test('the end of a session is said once, however many requests are refused, and leads to the sign-in page', async () => {
  await signIn(suite, 'india');
  render(<App />);
  await screen.findByTestId('splash');
  act(openHome);
  await screen.findByTestId('homeTab_apps');
  await screen.findByText('Malabar Chai House');

  // With both kinds revoked, no refresh can save the session, so the requests of `ask` are
  // refused.
  suite.sessions.revokeIdTokens();
  suite.sessions.revokeRefreshTokens();
  const users = new UserApiClient();
  const ask = async () => {
    const { error } = await users.getUserDetails();
    if (error) handleError(error);
  };
  // Three refusals at once, and a fourth with the dialog already open, must give one dialog.
  // Escape and a click on what surrounds it must not close it either.
  await act(() => Promise.all([ask(), ask(), ask()]));
  const dialog = await screen.findByRole('alertdialog');
  expect(within(dialog).getByText('Your session has ended')).toBeTruthy();
  await act(ask);
  fireEvent.keyUp(document, { key: 'Escape' });
  fireEvent.click(dialog.parentElement as HTMLElement);
  expect(screen.getAllByRole('alertdialog')).toEqual([dialog]);
  expect((await readStoredTokens())[0]).toBeNull();
  expect(document.cookie).not.toContain('x-access-token');

  fireEvent.click(within(dialog).getByText('OK'));
  // The sign-in page keeps the address of the ended session, so only the password has to be typed
  // again.
  expect((await screen.findByTestId<HTMLInputElement>('email')).value).toBe('asha@chai.example');
  fireEvent.change(screen.getByTestId('password'), { target: { value: 'wrong password' } });
  fireEvent.click(screen.getByTestId('submitButton'));
  // Once the first dialog is confirmed, another alert must be able to appear: whatever held back
  // the repeats has to end with it.
  const refusal = await screen.findByRole('alertdialog');
  fireEvent.keyUp(document, { key: 'Escape' });
  fireEvent.click(refusal.parentElement as HTMLElement);
  expect(screen.getAllByRole('alertdialog')).toEqual([refusal]);
});

test('whoever was removed from an organisation signs in again, and goes on in another one', async () => {
  await signIn(suite, 'india');
  const asha = suite.sessions.called(people.india.email);
  // Only the first membership goes; what remains lets the same account sign in again. Revoking the
  // id tokens makes the app notice at its next request.
  asha.memberships = asha.memberships.slice(1);
  suite.sessions.revokeIdTokens();
  render(<App />);
  await screen.findByTestId('splash');
  act(openHome);
  const dialog = await screen.findByRole('alertdialog');
  expect(within(dialog).getByText('Your session has ended')).toBeTruthy();
  fireEvent.click(within(dialog).getByText('OK'));
  fireEvent.change(await screen.findByTestId('email'), { target: { value: people.india.email } });
  fireEvent.change(screen.getByTestId('password'), { target: { value: demoPassword } });
  fireEvent.click(screen.getByTestId('submitButton'));
  await screen.findByText('Fern & Field Ltd');
});

/** Every entry of every store that a browser has. */
async function everythingStored() {
  const entries = [localStorage, sessionStorage].flatMap((storage) => Object.entries(storage).map(([key, text]) => `${key}: ${text}`));
  for (const { name = '' } of await indexedDB.databases()) {
    const database = await new Promise<IDBDatabase>((opened) => {
      const request = indexedDB.open(name);
      request.onsuccess = () => opened(request.result);
    });
    for (const table of database.objectStoreNames) {
      // For IndexedDB only the keys are listed, so a changed value under the same key goes unseen.
      // The listener is added in the same turn as the request, before its event can fire.
      const keys = database.transaction(table).objectStore(table).getAllKeys();
      await new Promise((read) => keys.addEventListener('success', read));
      entries.push(...keys.result.map((key) => `${name}/${table}/${key}`));
    }
    database.close();
  }
  // An empty cookie string splits into one empty entry, which the filter drops. Sorting makes two
  // lists comparable whatever order the stores answer in.
  return [...entries, ...document.cookie.split('; ').filter(Boolean), ...(await files.list()).map((file) => file.name)].sort();
}

test('a sign-out leaves the device as it was before the sign-in, also when an answer comes late', async () => {
  // Set before the first list is taken, so a sign-out has to keep them: the language, the
  // first-time flags and the two-factor entries.
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, 'en');
  for (const flag of [PreferenceKeys.FIRST_TIME_OPEN, PreferenceKeys.FIRST_TIME_MENU_CLICK]) await preferences.set(flag, 'true');
  await TwoFAUtils.saveTwoFAList(['otpauth://totp/bank']);
  CacheManager.shared().clearAll();
  const before = await everythingStored();

  await signIn(suite, 'india');
  render(<App />);
  await screen.findByTestId('splash');
  act(openHome);
  await screen.findByText('Malabar Chai House');
  fireEvent.click(screen.getByTestId('homeTab_profile'));
  await screen.findByTestId('accountInfo_OWNER');
  await preferences.set(AppConstants.LocalStorageKeys.ZelkBiometricStatus, 'Enabled');
  CacheManager.shared().set('getContacts', '[]');
  await files.download(`${suite.url}/web/site`, 'invoice.pdf');
  const during = await everythingStored();
  // Without this, the comparison at the end would also pass if the session had stored nothing.
  for (const left of ['zelk_user', 'access_token', 'x-access-token', 'getContacts', 'invoice.pdf']) expect(during.join()).toContain(left);

  // The answer with the user's details is held until the sign-in page shows, so it arrives after
  // the sign-out and must not fill the stores again.
  const late = suite.holdNext('users/501');
  const answer = new UserApiClient().getUserDetails();
  fireEvent.click(screen.getByTestId('logout'));
  fireEvent.click(screen.getByText('Yes'));
  await screen.findByTestId('signInWithEmail');
  late.release();
  await act(() => answer);
  // What it stores is written before this is read.
  await preferences.get(PreferenceKeys.ZELK_USER);
  await waitFor(async () => expect(await everythingStored()).toEqual(before));
});

test('what is refused while the user signs out raises no alert', async () => {
  await signIn(suite, 'india');
  render(<App />);
  await screen.findByTestId('splash');
  act(openHome);
  await screen.findByText('Malabar Chai House');

  // Holding the logout keeps the sign-out half done. Once the server has that request, another one
  // is refused with 401, and this refusal must not bring up a dialog.
  const logout = suite.holdNext('auth/logout');
  const signedOut = endSession();
  await logout.arrived;
  const { error } = await new UserApiClient().getUserDetails();
  expect(error?.code).toBe(401);
  logout.release();
  await act(() => signedOut);
  expect(await screen.findByTestId('signInWithEmail')).toBeTruthy();
  expect(screen.queryByRole('alertdialog')).toBeNull();
});
