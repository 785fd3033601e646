/*
 * Signs a made-up person in, renders the home within a navigation container and a stack, and
 * clicks through it as a user would. Requests are answered by `suite`, which also records them, so
 * a test can check both what is on view and what was sent. In a test that renders, `open` comes
 * first: it stores the tokens, renders, and returns before the loads have ended, which is why the
 * steps after it wait. The table at the end renders nothing and calls `getUpdatedSelectedApp`
 * directly.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { DrawerApps } from '@/core/constants/drawerApps';
import { raise } from '@/core/events';
import { navigationRef } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { PreferenceKeys, saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { AppsScreen } from './AppsScreen';
import type { AppTiles } from './appTiles';
import { getUpdatedSelectedApp } from './selectedApp';

const { suite } = useSuite();
/**
 * One mock serves all the tests here, so a test that counts its calls has to clear it first.
 */
const refreshProfileScreen = vi.fn();

const Home = ({ navigation }: { navigation: never }) => <AppsScreen navigation={navigation} refreshProfileScreen={refreshProfileScreen} />;
/**
 * Stands in for the screens that are opened and writes out their name and parameters. JSON leaves
 * functions out, so a callback among the parameters never shows up in this text and has to be
 * taken from `navigationRef`.
 */
const Opened = ({ route: { name, params } }: { route: { name: string; params: object } }) => <Text testID="opened">{JSON.stringify({ name, ...params })}</Text>;

/**
 * Returns the ids of the person's organisations in the order of their memberships, so `[own,
 * other]` takes the first two.
 */
async function open(email: string) {
  const person = suite.sessions.called(email);
  // The session has to exist before the first render, as the home's first requests depend on it.
  await saveTokens(suite.sessions.open(person));
  render(
    <>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={{ LandingScreen: Home, SaveTenantStack: Opened, WebScreen: Opened } as never} first="LandingScreen" />
      </NavigationContainer>
      <AlertHost />
    </>,
  );
  return person.memberships.map(({ tenantId }) => tenantId);
}

const tap = (id: string) => fireEvent.click(screen.getByTestId(id));
const title = (text: string) => waitFor(() => expect(screen.getByTestId('appsTitleText').textContent).toBe(text));
/**
 * `queryByTestId` gives null for what is absent, where `getByTestId` would throw. This also passes
 * while the loader has not appeared yet, so by itself it doesn't prove that anything has arrived.
 */
const loaded = () => waitFor(() => expect(screen.queryByTestId('loaderView')).toBeNull());

test('the organisation tile opens its form, and a save there loads the home anew', async () => {
  const [own] = await open('asha@chai.example');
  fireEvent.click(await screen.findByTestId('appGridItem_15'));
  expect(JSON.parse((await screen.findByTestId('opened')).textContent ?? '')).toEqual({ name: 'SaveTenantStack', tenantId: own });
  const { params } = navigationRef.getCurrentRoute() as { params: { saveTenantCallback(): void } };
  // Forgets the requests of the first load, so that the single `users/roles` expected below can
  // only come from the callback.
  suite.seen.length = 0;
  params.saveTenantCallback();
  await waitFor(() => expect(suite.sent('users/roles')).toHaveLength(1));
});

test('the menu leads to the other apps and organisations', async () => {
  const [own, other] = await open('asha@chai.example');
  await title('Malabar Chai House');
  await loaded();
  tap('appsMenuAction');
  tap('drawerApp_PEOPLE');
  expect(await screen.findByTestId('appGridItem_30')).toBeTruthy();

  tap('appsMenuAction');
  tap('drawerTenantsToggle');
  const entry = within(await screen.findByTestId(`drawerTenant_${other}`));
  // The lookups are the real check: `getByText` throws when its text is missing, so the length
  // can't be anything but 3 once they have passed.
  expect([entry.getByText('Fern & Field Ltd'), entry.getByText('3 members'), entry.getByText('User')]).toHaveLength(3);
  // Calls made during the first load would count too. After this, the one call expected below
  // belongs to the switch.
  refreshProfileScreen.mockClear();
  tap(`drawerTenant_${other}`);
  await title('Fern & Field Ltd');
  await loaded();
  expect(refreshProfileScreen).toHaveBeenCalledTimes(1);

  // There were no people's apps, and the books stay in front back here.
  tap('appsMenuAction');
  tap('drawerTenantsToggle');
  tap(`drawerTenant_${own}`);
  await title('Malabar Chai House');
  await loaded();
  // `act` lets React finish the updates that the event causes before the next line looks for the
  // tile.
  act(() => raise('OrganisationRenewed', { isGone: false }));
  expect(screen.getByTestId('appGridItem_4')).toBeTruthy();
});

test('signing out asks first', async () => {
  await open('ravi@chai.example');
  await loaded();
  tap('appsMenuAction');
  tap('drawerSignOut');
  fireEvent.click(await screen.findByText('No'));
  // Matches "signout", "sign-out" and "logout" in upper or lower case: after "No" none of them may
  // have been requested.
  expect(suite.sent(/sign-?out|logout/i)).toEqual([]);
  tap('drawerSignOut');
  fireEvent.click(await screen.findByText('Yes'));
  await waitFor(() => expect(TokenManager.shared().getToken()).toBeNull());
});

test('a failed start is said once, and can be repeated from the page', async () => {
  // Set up before `open`, so that the very first requests of the home already fail.
  suite.failNext(/v1/, { status: 500, body: { message: 'Down for maintenance' } }, 100);
  await open('asha@chai.example');
  await screen.findByText('Down for maintenance');
  // The dialogs are counted only once the organisations have been asked for as well, since one
  // failure alone would prove nothing about telling the user once.
  await waitFor(() => expect(suite.sent('users/tenants')).toHaveLength(1));
  expect(screen.getAllByRole('alertdialog')).toHaveLength(1);
  fireEvent.click(screen.getByText('OK'));
  suite.reset();
  // The suite has been reset, so a new session is opened and stored before the retry sends its
  // requests.
  await saveTokens(suite.sessions.open(suite.sessions.called('asha@chai.example')));
  tap('tryAgain');
  expect(await screen.findByTestId('appGridItem_15')).toBeTruthy();
});

test('a new owner is led to the set-up', async () => {
  const person = suite.sessions.register({ email: 'ida@new.example' });
  const { id } = suite.organisations.create(person, { name: 'Bergs Blommor' }, false);
  await open('ida@new.example');
  fireEvent.click(await screen.findByTestId('tenantSettingsSetup'));
  expect((await screen.findByTestId('opened')).textContent).toContain(`"tenantId":${id}`);
});

/**
 * The underscore in the pattern keeps the buttons `guidelineNext` and `guidelineSkip` out. With no
 * tooltip on view the result is an empty list, not an error.
 */
const tooltips = () => screen.queryAllByTestId(/^guideline_/).map((tooltip) => tooltip.dataset.testid);

test('the guideline waits for the hint to go, goes over the cards that are drawn, and is then marked as shown', async () => {
  await open('asha@chai.example');
  await screen.findByTestId('firstTimeHint');
  expect(tooltips()).toEqual([]);
  // The hint ends when a touch starts, which a bare click doesn't report, hence the separate press
  // and release.
  fireEvent.mouseDown(screen.getByTestId('appsCard_books'));
  fireEvent.mouseUp(screen.getByTestId('appsCard_books'));
  await waitFor(() => expect(tooltips()).toEqual(['guideline_books']));
  tap('guidelineNext');
  expect(tooltips()).toEqual(['guideline_organisation']);
  tap('appsMenuAction');
  tap('drawerApp_PEOPLE');
  // The cards of People join the guideline only when that app is chosen, so it goes on here
  // although the cards of the books are done.
  expect(tooltips()).toEqual(['guideline_people']);
  // Nothing is stored while a step is still open; the last "next" writes the mark.
  expect(await preferences.get(PreferenceKeys.GUIDELINE_SHOWN)).toBeNull();
  tap('guidelineNext');
  expect(tooltips()).toEqual([]);
  expect(await preferences.get(PreferenceKeys.GUIDELINE_SHOWN)).toBe('true');
});

test('a guideline that was put away stays away at the next start', async () => {
  // With this stored the hint no longer holds the guideline back, and no touch is needed to start
  // it.
  await preferences.set(PreferenceKeys.FIRST_TIME_MENU_CLICK, 'true');
  await open('asha@chai.example');
  fireEvent.click(await screen.findByTestId('guidelineSkip'));
  expect(tooltips()).toEqual([]);
  // Takes the first start off the page. The preferences outlive it, and that is what the second
  // start is checked against.
  cleanup();
  await open('asha@chai.example');
  await screen.findByTestId('appsCard_books');
  expect(tooltips()).toEqual([]);
});

const books = { businessApps: [{ id: 2 }] };
/**
 * A tile that doesn't count for much: alone it keeps the books in front, but beside people's tiles
 * it gives way to them, unless another tile of the books such as `finApps` is there.
 */
const everybodys = { businessApps: [{ id: 56 }] };
const crm = { crmApps: [{ id: 42 }] };
const people = { peopleApps: [{ id: 1 }] };

// Each row holds the app chosen before, the tiles that arrive, and the app shown then. In the
// second row BOOKS is chosen but only CRM and people's tiles arrive, so CRM is shown; in the fifth
// CRM has none, and PEOPLE wins over the books.
test.each([
  ['BOOKS', books, 'BOOKS'],
  ['BOOKS', { ...crm, ...people }, 'CRM'],
  ['BOOKS', {}, 'PEOPLE'],
  ['PEOPLE', books, 'BOOKS'],
  ['CRM', { ...books, ...people }, 'PEOPLE'],
  // Everybody may open manufacturing.
  ['BOOKS', everybodys, 'BOOKS'],
  ['BOOKS', { ...everybodys, ...people }, 'PEOPLE'],
  ['BOOKS', { ...everybodys, ...people, finApps: [{ id: 10 }] }, 'BOOKS'],
] as const)('with %s chosen and the tiles %j, %s is shown', (selected, shown, expected) => {
  // Every list starts out empty and the row's own lists are spread over them, so a row names only
  // the tiles that matter to it.
  const none = { businessApps: [], crmApps: [], peopleApps: [], finApps: [], apps: [], orgApps: [], bookKeeperApps: [] };
  expect(getUpdatedSelectedApp(DrawerApps[selected], { ...none, ...shown } as unknown as AppTiles)).toBe(expected);
});
