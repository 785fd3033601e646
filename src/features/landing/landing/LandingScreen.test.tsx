/*
 * Drives the home through the real navigator against the simulated suite: its tabs, the biometric
 * lock, what is loaded anew on a return, and the offer of an update. Tests begin with
 * openLanding(), then change the suite's records or the simulated device behind the app's back and
 * let the user leave and return. Many steps check that nothing happens, so they first wait until
 * open requests have ended or pending promises have run.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import type { Membership } from '@/../suite/engines/people';
import { requestsEnd } from '@/../suite/openRequests';
import { leaveAndReturn } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { Sheet } from '@/component/sheet/Sheet';
import { AppConstants } from '@/core/constants/AppConstants';
import { BaseException } from '@/core/errors/BaseException';
import { isMultiCurrencyEnabled } from '@/core/format/money';
import { openHome, openRoute } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { doubtsSoFar } from '@/core/screen/doubts';
import { tell } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { RootNavigator } from '@/core/start/RootNavigator';
import { ShopDataManager } from '@/features/shop/data/ShopDataManager';
import { AlertHost, alert } from '@/platform/alert';
import { appState } from '@/platform/appState';
import { preferences } from '@/platform/preferences';
import { share } from '@/platform/share';
import { storeUpdate } from '@/platform/storeUpdate';
import { BiometricLockScreen } from '../biometricLock/BiometricLockScreen';
import { HomePages } from '../homePages';
import { landingScreens } from '../routes';

const { suite } = useSuite();
/**
 * Stand in for the pages that other features own; a test replaces one to watch something inside
 * the home.
 */
const pages = { shop: () => <Text>the shop</Text>, profile: () => <Text>the profile</Text> };
const ListPage = () => <Text>a list</Text>;
/**
 * Reports unsaved input for as long as it is open, which has to hold back loading the settings
 * anew.
 */
const FormPage = () => {
  useUnsaved(() => true);
  return <Text>a form</Text>;
};

async function openLanding(homePages = pages) {
  await signIn(suite, 'india');
  render(
    <HomePages.Provider value={homePages}>
      <RootNavigator
        loadLanding={async () => ({ ...landingScreens, ListPage, FormPage })}
        onboarding={{}}
        fetchRemoteConfiguration={() => {}}
        lock={async () => {}}
      />
      <NoInternetAlert />
      <BiometricLockScreen />
      <AlertHost />
    </HomePages.Provider>,
  );
  // The splash shows that the navigator is mounted, which openHome() needs.
  await screen.findByTestId('splash');
  act(openHome);
}

const loaded = () => screen.findByText('Malabar Chai House');

const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const back = () => fireEvent.keyUp(document.body, { key: 'Escape' });

/** Comes back to the app after a while. */
async function comeBackLater() {
  // Only Date is faked, so timers and requests go on as usual. The clock moves five minutes
  // between leaving and returning, and real time is back afterwards.
  vi.useFakeTimers({ toFake: ['Date'] });
  await leaveAndReturn(() => void vi.setSystemTime(Date.now() + 5 * 60_000));
  vi.useRealTimers();
}

test('the tabs turn the pages, which open when they are first looked at', async () => {
  await openLanding();
  await loaded();
  const selected = () => screen.getAllByRole('tab', { selected: true }).map((tab) => tab.dataset.testid);
  expect(selected()).toEqual(['homeTab_apps']);
  // The page isn't even mounted before its tab is tapped.
  expect(screen.queryByText('the shop')).toBeNull();

  const refresh = vi.fn();
  ShopDataManager.landingPageCallback = refresh;
  tap('homeTab_shop');
  // The second tap hits the tab that is already selected, and it refreshes too.
  tap('homeTab_shop');
  expect(refresh).toHaveBeenCalledTimes(2);
  // The callback is static and would outlive this test.
  ShopDataManager.landingPageCallback = undefined;
  expect(screen.getByText('the shop')).toBeTruthy();
  tap('homeTab_profile');
  expect(screen.getByText('the profile')).toBeTruthy();
  expect(selected()).toEqual(['homeTab_profile']);
});

test('who comes back after a minute has to unlock the app; a refused prompt leaves it locked, and is not asked twice', async () => {
  await openLanding();
  await loaded();
  vi.useFakeTimers({ toFake: ['Date'] });
  const biometrics = { kind: 'fingerprint' as const, recognised: true };
  window.simulatedDevice = { biometrics };
  // Without the preference set below, biometrics on the device alone don't lock the app.
  await leaveAndReturn();
  expect(screen.queryByTestId('biometricLock')).toBeNull();

  await preferences.set(AppConstants.LocalStorageKeys.ZelkBiometricStatus, 'Enabled');
  const prompts = vi.fn(() => false);
  // Reading the property stands for one prompt, so the getter both counts the prompts and decides
  // their outcome.
  Object.defineProperty(biometrics, 'recognised', { get: prompts });
  await leaveAndReturn();
  await screen.findByTestId('biometricLock');
  // Another return while the app is locked must not prompt again; only the button does.
  await leaveAndReturn();
  expect(prompts).toHaveBeenCalledOnce();
  // Going back must not get past the lock.
  back();
  expect(screen.getByTestId('biometricLock')).toBeTruthy();

  prompts.mockReturnValue(true);
  tap('biometricUnlock');
  await waitFor(() => expect(screen.queryByTestId('biometricLock')).toBeNull());
  // The clock moves while the app is open, so the minute runs from the unlock and not from the
  // absence. At 59 seconds the count stays at 2; at 61 the third prompt comes.
  vi.setSystemTime(Date.now() + 59_000);
  await leaveAndReturn();
  expect(prompts).toHaveBeenCalledTimes(2);
  vi.setSystemTime(Date.now() + 2_000);
  await leaveAndReturn();
  await waitFor(() => expect(prompts).toHaveBeenCalledTimes(3));
});

test('what an answer opens while the user is away, or the app locked, comes after the unlock', async () => {
  // Handed out by the page when it renders, so the test can open the sheet without a tap, as a
  // late answer would.
  let showTemplates = () => {};
  const templates = () => {
    const [shown, show] = useState(false);
    showTemplates = () => show(true);
    return (
      <Sheet visibility={shown} onClose={() => {}}>
        <Text>the templates</Text>
      </Sheet>
    );
  };
  await openLanding({ ...pages, profile: templates });
  await loaded();
  tap('homeTab_profile');
  await preferences.set(AppConstants.LocalStorageKeys.ZelkBiometricStatus, 'Enabled');
  window.simulatedDevice = { biometrics: { kind: 'fingerprint', recognised: false } };
  // Sharing ends in a click on a link here. The spy keeps a real download from starting and shows
  // when it would have.
  const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {});
  const shown = () => [screen.queryByText('the templates'), screen.queryByText('Not saved'), screen.queryByText('No Internet Connection')].filter(Boolean);

  // The alert is raised while the user is away; the sheet, the connection alert and the share
  // follow while the app is locked.
  await leaveAndReturn(() => alert('Not saved'));
  await screen.findByTestId('biometricLock');
  act(showTemplates);
  act(() => NoInternetAlert.alert());
  // Not awaited yet, as the download is held back until the unlock.
  const shared = share('blob:invoice', 'invoice.pdf');
  // Lets pending promises run, so that the empty result below isn't just a look taken too early.
  await act(async () => {});
  expect(shown()).toEqual([]);
  expect(download).not.toHaveBeenCalled();

  window.simulatedDevice = { biometrics: { kind: 'fingerprint', recognised: true } };
  tap('biometricUnlock');
  await waitFor(() => expect(shown()).toHaveLength(3));
  await shared;
  expect(download).toHaveBeenCalledOnce();
  download.mockRestore();
});

test('what waits for a return also opens when a system dialog covers the app at once', async () => {
  // Set before the app renders, so that it records the listeners as they subscribe; the real
  // function still runs.
  const watch = vi.spyOn(appState, 'onChange');
  await openLanding();
  await loaded();
  // Passes a state to every recorded listener in the order they subscribed, including those
  // removed since.
  const turn = (state: string) => {
    for (const [listener] of watch.mock.calls) listener(state);
  };
  turn('background');
  alert('Not saved');
  // The app turns active and inactive with no pause between, so the return has no time to settle
  // before it is covered.
  turn('active');
  turn('inactive');
  await screen.findByText('Not saved');
  watch.mockRestore();
});

test('what a colleague has changed in the settings holds when the user comes back after some minutes, but not before a form has closed', async () => {
  await openLanding();
  await loaded();
  // Changes the server's row for the selected organisation, while the app still holds the old
  // setting.
  const [organisation] = suite.records.collection('organisations').rows.filter(({ id }) => id === TokenManager.shared().getSelectedTenant()?.id);
  Object.assign(organisation ?? {}, { multicurrencyEnabled: false });
  await requestsEnd();
  // Emptied once the open requests have ended, so what it holds later was caused by the returns.
  suite.seen.length = 0;
  // A short absence loads nothing.
  await leaveAndReturn();
  act(() => openRoute('FormPage' as RouteName));
  await comeBackLater();
  act(() => openRoute('ListPage' as RouteName));
  await act(requestsEnd);
  // Five minutes have passed, but the form is still open under the list: no request, and the old
  // setting holds.
  expect([suite.seen, isMultiCurrencyEnabled()]).toEqual([[], true]);
  // The first step closes the list, the second the form; only then is the new setting loaded.
  back();
  back();
  await waitFor(() => expect(isMultiCurrencyEnabled()).toBe(false));
});

const asha = () => suite.sessions.called('asha@chai.example');

test('a role that is given or taken away, and an invitation, count once the user comes back after some minutes or is refused something', async () => {
  const [own, other] = asha().memberships as [Membership, Membership];
  const { roles } = own;
  // Roles and the second membership are taken away before signing in, so the app starts without
  // them.
  own.roles = [];
  asha().memberships = [own];
  const NewInvoice = () => <Text>{useRight(PERMISSIONS_BY_MODULE.INVOICE.CREATE) && 'Create an invoice'}</Text>;
  await openLanding({ ...pages, profile: NewInvoice });
  await loaded();
  tap('homeTab_profile');
  // Two views of the same right: a tile of the home, and a component that asks through useRight().
  const offers = () => [screen.queryByTestId('appGridItem_4'), screen.queryByText('Create an invoice')].map(Boolean);
  await requestsEnd();
  expect(offers()).toEqual([false, false]);

  // A return that finds the same roles must not raise this count, while the one that finds new
  // roles raises it by one.
  const doubts = doubtsSoFar();
  await comeBackLater();
  await act(requestsEnd);
  expect(doubtsSoFar()).toBe(doubts);
  own.roles = roles;
  asha().memberships = [own, other];
  await comeBackLater();
  await waitFor(() => expect(offers()).toEqual([true, true]));
  expect(doubtsSoFar()).toBe(doubts + 1);
  // The drawer shows that the new membership has arrived as well.
  tap('appsMenuAction');
  tap('drawerTenantsToggle');
  await screen.findByTestId(`drawerTenant_${other.tenantId}`);
  tap('drawerClose');

  own.roles = [];
  // With the three requests failing, the offers stay as they were and no dialog appears: a failed
  // refresh takes nothing away.
  for (const request of ['users/roles', /GET v1.users.\d+/, 'users/tenants']) suite.failNext(request, { status: 503 });
  await comeBackLater();
  await act(requestsEnd);
  expect(offers()).toEqual([true, true]);
  expect(screen.queryByRole('alertdialog')).toBeNull();
  // A refusal with status 403 makes the app look again without an absence. The prepared failures
  // are used up by now, so the lost roles come through.
  act(() => tell(undefined, Object.assign(new BaseException(403, '', 'You may not do this.'), { status: 403 }), () => {}));
  await waitFor(() => expect(offers()).toEqual([false, false]));
});

test('whoever was removed from the organisation stays in what is open, and then goes on in another one', async () => {
  await openLanding();
  await loaded();
  await requestsEnd();
  act(() => openRoute('ListPage' as RouteName));
  // Removes the first membership, that of the organisation that is open.
  asha().memberships = asha().memberships.slice(1);
  await comeBackLater();
  await act(requestsEnd);
  // The open list stays, with no message, until the user goes back to the home.
  expect(screen.getByText('a list')).toBeTruthy();
  expect(screen.queryByRole('alertdialog')).toBeNull();
  back();
  await screen.findByText('You no longer belong to Malabar Chai House.');
  await screen.findByText('Fern & Field Ltd');
  await act(requestsEnd);

  const [last] = asha().memberships;
  // With no membership left there is no organisation to go on in, so creating one is offered.
  asha().memberships = [];
  await comeBackLater();
  await screen.findByText('You no longer belong to Fern & Field Ltd.');
  await screen.findByTestId('createOrganisation');
  // Once a membership is back, the next return leads into that organisation and its home.
  if (last) asha().memberships = [last];
  await act(requestsEnd);
  await comeBackLater();
  await screen.findByText('Fern & Field Ltd');
  await screen.findByTestId('appGridItem_4');
});

/**
 * Puts the record in place as JSON text, the form in which fetchForceUpdate() reads it. The
 * version is a build number newer than the running one.
 */
const publish = (latest_app_version_code: number, flags: object) => {
  window.simulatedDevice = { remoteConfiguration: { force_update: JSON.stringify({ latest_app_version_code, ...flags }) } };
};

test('an optional update waits until the home is on top; once put off, it comes back with a newer version only', async () => {
  publish(7, { regular_update: 1, force_update: 0 });
  await openLanding();
  // Opened before the home has loaded, so the offer finds another screen on top and has to wait.
  act(() => openRoute('ListPage' as RouteName));
  await loaded();
  expect(screen.getByText('a list')).toBeTruthy();
  back();
  fireEvent.click(await screen.findByTestId('maybeLater'));
  await loaded();
  // Opening the home again asks nothing, because version 7 is now remembered as put off; version 8
  // differs from it and asks.
  act(openHome);
  await loaded();
  publish(8, { regular_update: 1, force_update: 0 });
  act(openHome);
  await screen.findByTestId('maybeLater');

  // Without flags the record still counts, as 8 is newer and wasn't put off, so the screen stays.
  publish(8, {});
  await leaveAndReturn();
  expect(screen.getByTestId('maybeLater')).toBeTruthy();
  // Text that can't be parsed makes the check fail, and a failed check keeps the screen.
  window.simulatedDevice = { remoteConfiguration: { force_update: 'not JSON' } };
  await leaveAndReturn();
  expect(screen.getByTestId('maybeLater')).toBeTruthy();
  // With no record at all the offer counts as withdrawn, and the home opens by itself.
  window.simulatedDevice = {};
  await leaveAndReturn();
  await loaded();
});

test('a newer version in the store is offered once', async () => {
  // Here the version comes from the store, with no record in the remote configuration.
  const find = vi.spyOn(storeUpdate, 'find').mockResolvedValue('9');
  await openLanding();
  fireEvent.click(await screen.findByTestId('maybeLater'));
  await loaded();
  // Waits for the second look at the store; before that, the missing button would prove nothing.
  await waitFor(() => expect(find).toHaveBeenCalledTimes(2));
  expect(screen.queryByTestId('maybeLater')).toBeNull();
  find.mockRestore();
});

test('a required update takes the place of whatever is open, and nothing but the update ends it', async () => {
  // The flag is text here, which counts like the number 1.
  publish(7, { force_update: '1' });
  await openLanding();
  act(() => openRoute('ListPage' as RouteName));
  await screen.findByTestId('updateNow');
  // The list is gone along with the button for later, so nothing lies underneath to return to.
  expect([screen.queryByTestId('maybeLater'), screen.queryByText('a list')]).toEqual([null, null]);
  back();
  // The return runs the check again, and the record still asks for the update.
  await leaveAndReturn();
  expect(screen.getByTestId('updateNow')).toBeTruthy();
});
