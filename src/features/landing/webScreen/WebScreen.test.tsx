/*
 * Drives the web screen through the real navigator and session against a simulated server. jsdom
 * doesn't load the framed page, so the helpers play its part: `load` gives the frame a document
 * and fires its load event, and `post` sends messages as the page would. Each test signs in, opens
 * the screen with `open`, and then lets the page load, speak or fail. The loader, the identity of
 * the frame element and the requests the server has received tell what the app made of it.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { navigationRef, openHome, openRoute } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { RootNavigator } from '@/core/start/RootNavigator';
import { scannerScreens } from '@/features/scanner/routes';
import { alertGate } from '@/platform/alert';
import { BOOKS_WEB_URL } from '../data/webRoutes';
import { landingScreens } from '../routes';

const { suite } = useSuite();
/**
 * The shared instance that the app uses too, so the tests can read from it what the app has
 * changed.
 */
const session = TokenManager.shared();
/**
 * The scanner's screens are there because a page can ask for a scan. The later key wins, so a
 * plain text replaces the real home, and its watchers over the session don't run in these tests.
 */
const landing = { ...landingScreens, ...scannerScreens, LandingScreen: () => <Text>home</Text> };
const onboarding = { IntroductionScreen: () => null, SignInScreen: () => <Text>signed out</Text> };

const frame = () => screen.getByTestId<HTMLIFrameElement>('webPage');
/**
 * `queryAll` gives an empty list where `get` would throw, so the absence of a loader can be tested
 * as well.
 */
const isLoading = () => screen.queryAllByTestId('loaderView').length > 0;

/** What happens in the frame: jsdom loads no pages. */
const load = (address = frame().src) => {
  // The title matters: the screen shows it, and the first test looks for it.
  const loaded = document.implementation.createHTMLDocument('Payroll');
  // A document made this way has no address of its own, and `URL` can't be assigned, so the
  // property is defined over it.
  Object.defineProperty(loaded, 'URL', { value: address });
  // Has to be configurable, because a test may load the same frame twice, as the one about the
  // lost session does.
  Object.defineProperty(frame(), 'contentDocument', { configurable: true, value: loaded });
  fireEvent.load(frame());
};
/**
 * By default a message has the origin and the source of the framed page. Overriding one of them
 * leaves the other right, so a test can show that each is checked by itself.
 */
const post = (data: string, { origin = new URL(settings.ERP_WEB_UI_URL).origin, source = frame().contentWindow } = {}) =>
  act(async () => void window.dispatchEvent(new MessageEvent('message', { data, origin, source })));

async function open(params: { onMenuClick?(): void } = {}) {
  render(<RootNavigator loadLanding={async () => landing} onboarding={onboarding} fetchRemoteConfiguration={() => {}} lock={async () => {}} />);
  await screen.findByTestId('splash');
  act(openHome);
  // The home is opened first, so that there is a screen below to go back to.
  act(() => openRoute('WebScreen', { appType: settings.PEOPLE_VEXA_URL, ...params }));
  await screen.findByTestId('webPage');
}

beforeEach(() => signIn(suite, 'india'));

test('the page covers its loader once it is there, and the back key closes it', async () => {
  const onMenuClick = vi.fn();
  await open({ onMenuClick });
  expect([frame().src, isLoading()]).toEqual([settings.PEOPLE_VEXA_URL, true]);
  load();
  expect(isLoading()).toBe(false);
  expect(screen.getByText('Payroll')).toBeTruthy();
  // Sent into the page's own document, where the keys go while the page has the focus. The event
  // doesn't bubble up to the app's window.
  act(() => void frame().contentDocument?.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' })));
  expect(onMenuClick).toHaveBeenCalledOnce();
  expect(navigationRef.getCurrentRoute()?.name).toBe('LandingScreen');
});

test('what a scanner reads goes to the page that asked, and to no other', async () => {
  await open();
  load();
  const send = vi.spyOn(frame().contentWindow as Window, 'postMessage');
  window.simulatedDevice = { scans: ['4006381333931'] };
  // The right origin but the wrong window; the next message has the right window but the wrong
  // origin. Neither may open the scanner.
  await post('DOC_BARCODE_SCANNER', { source: window });
  await post('DOC_BARCODE_SCANNER', { origin: 'https://elsewhere.example' });
  expect(navigationRef.getCurrentRoute()?.name).toBe('WebScreen');
  await post('DOC_BARCODE_SCANNER');
  // Asked twice on purpose: there must be one scanner and one answer, and closing it once must
  // lead back to the page.
  await post('DOC_BARCODE_SCANNER');
  await screen.findByTestId('scannedBarcode');
  // The screens below stay mounted and may have the same button, so the last one, that of the
  // topmost screen, is pressed.
  fireEvent.click(screen.getAllByTestId('actionsHeaderRightButtonAction').pop() as HTMLElement);
  // The second argument limits the delivery to the page's origin, should the frame have moved on
  // to another one.
  expect(send.mock.calls).toEqual([[{ mobileAppScannedData: '4006381333931' }, new URL(settings.ERP_WEB_UI_URL).origin]]);
  expect(navigationRef.getCurrentRoute()?.name).toBe('WebScreen');
});

test('a switch opens the dashboard afresh, each time, with the rights in the new organisation', async () => {
  await open();
  load();
  const [home, other] = ['Malabar Chai House', 'Fern & Field Ltd'].map((name) => suite.organisations.rows.find((row) => row.name === name)?.id);
  // The first switch fails. The loader covers the page meanwhile, and afterwards the very same
  // frame element must be there, so that the page keeps its state.
  suite.failNext('switchtenant', { status: 500 });
  const before = frame();
  await post(`SWITCH_TENANT:${other}`);
  expect(isLoading()).toBe(true);
  await waitFor(() => expect(isLoading()).toBe(false));
  expect(frame()).toBe(before);

  // There and back again: the second switch leads to the address already open, so only a new
  // element proves that the dashboard was loaded afresh.
  for (const tenantId of [other, home]) {
    const last = frame();
    await post(`SWITCH_TENANT:${tenantId}`);
    await waitFor(() => expect(frame()).not.toBe(last));
    expect([frame().src, isLoading()]).toEqual([BOOKS_WEB_URL.TABLET_DASHBOARD, true]);
    load();
    await waitFor(() => expect([session.getSelectedTenant()?.id, !!session.getUserRolesPermission(), !!session.getZelkUser()]).toEqual([tenantId, true, true]));
  }
});

test("an organisation that doesn't exist any more gives way to the user's first one, on the page too", async () => {
  await open();
  load();
  const [home, other] = suite.sessions.called('asha@chai.example').memberships.map(({ tenantId }) => tenantId);
  // Fits the request with or without an id: both 'tenants/42/details' and 'tenants/details' match.
  const details = /tenants\/\w*\/?details/;
  suite.failNext(details, { status: 400, body: { code: 404 } });
  const { arrived, release } = suite.holdNext(details);
  await post(`SWITCH_TENANT:${other}`);
  await arrived;
  // Taken while the answer is held back, so the comparison below is with the frame that was there
  // before the refusal became known.
  const last = frame();
  release();
  await waitFor(() => expect(session.getSelectedTenant()?.id).toBe(home));
  expect(frame()).not.toBe(last);
});

test('a page that loses its session ends that of the app, also when the server refuses to', async () => {
  await open();
  const signInPage = `${settings.ERP_WEB_UI_URL}auth/signin?redirectUrl=%2F`;
  // While the gate is held, landing on the sign-in page must not send a sign-out.
  alertGate.holdOthers(); // the user is being told already, and asked to sign in again
  load(signInPage);
  alertGate.release();
  expect(suite.sent('logout')).toEqual([]);

  suite.failNext('logout', { status: 500 });
  load(signInPage);
  // The frame still has the sign-in page's document, so this is a second arrival there. One
  // sign-out in all is expected.
  fireEvent.load(frame());
  await screen.findByText('signed out');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ email: '', from401: false });
  expect([session.getToken(), suite.sent('logout').length]).toEqual([null, 1]);
});

test('an id token that has run out is renewed before the page needs it', async () => {
  // The lifetime applies to tokens given out from now on. Signing in again yields a short-lived
  // one, and the longer lifetime is set back before the renewal.
  suite.sessions.lifetime = 1000;
  await signIn(suite, 'india');
  suite.sessions.lifetime = 3_600_000;
  const token = session.getToken();
  const { arrived, release } = suite.holdNext('getrefreshtoken');
  // Not awaited yet: `open` waits for the frame, which doesn't appear before the held renewal is
  // released, so waiting here would never end.
  const opened = open();
  await arrived;
  expect(screen.queryByTestId('webPage')).toBeNull();
  release();
  await opened;
  expect(session.getToken()).not.toBe(token);
  expect(document.cookie).toContain(session.getToken());
});

test('a page that finds only an old id token, because the renewal got no answer, can be tried again and signs nobody out', async () => {
  suite.sessions.lifetime = 1000;
  await signIn(suite, 'india');
  suite.sessions.lifetime = 3_600_000;
  const token = session.getToken();
  // No answer at all, unlike a refusal: the page opens with the old token, ends up at sign-in, and
  // offers another try instead of signing out.
  suite.failNext('getrefreshtoken', 'none');
  await open();
  load(`${settings.ERP_WEB_UI_URL}auth/signin?redirectUrl=%2F`);
  fireEvent.click(screen.getByTestId('tryAgain'));
  await screen.findByTestId('webPage');
  load();
  expect(isLoading()).toBe(false);
  expect(suite.sent('logout')).toEqual([]);
  expect(session.getToken()).not.toBe(token);
});

test('a page without a connection can be tried again', async () => {
  await open();
  // Offline only while the load event is handled. It is restored before the next try, which then
  // counts as an ordinary load.
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  fireEvent.load(frame());
  online.mockRestore();
  fireEvent.click(screen.getByTestId('tryAgain'));
  load();
  expect(isLoading()).toBe(false);
});
