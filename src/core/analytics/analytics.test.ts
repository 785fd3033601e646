/*
 * Checks what the two analytics services are told, by replacing both with recorders that write
 * into one list. Each of the first two tests calls listen for a fresh manager, drives it through
 * the public methods and compares the whole list, so order counts and an extra call fails the test
 * too. The hook after each test resets the shared user and the spies.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AppModules, CreditDebitNotesTypeEnum } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { analytics } from '@/platform/analytics';
import { getMixPanelTrackerFinishTag, getMixPanelTrackerStartTag, LandingEventsAnalyticsConstants } from './events';
import { FirebaseAnalyticsUtil } from './FirebaseAnalyticsUtil';
import { MixPanelManager } from './MixPanelManager';

afterEach(() => {
  // The token manager is shared by the tests, so the user set in one would otherwise add a User-ID
  // to the events of the next.
  TokenManager.shared().setZelkUser(undefined);
  vi.restoreAllMocks();
});

/** Stands for both outside services, and keeps what they are told. */
async function listen() {
  const told: unknown[][] = [];
  // Puts the service's label before the arguments, so that one list shows which of them heard
  // what, and in which order.
  const hear =
    (what: string) =>
    (...values: unknown[]) =>
      void told.push([what, ...values]);
  vi.spyOn(analytics, 'log').mockImplementation(hear('firebase'));
  vi.spyOn(analytics, 'openProductAnalytics').mockResolvedValue({
    track: hear('track'),
    startTimer: hear('timer'),
    identify: hear('identify'),
    setProperty: hear('set'),
    forget: hear('forget'),
  });
  // A new manager has no client yet, which lets a test decide when the service starts by calling
  // configMixpanel.
  const mixpanel = new MixPanelManager();
  // FirebaseAnalyticsUtil fetches the manager through shared, so without this spy its events would
  // miss the recorder.
  vi.spyOn(MixPanelManager, 'shared').mockReturnValue(mixpanel);
  return { told, mixpanel };
}

test('reports to the product analytics only once they have started', async () => {
  const { told, mixpanel } = await listen();
  const { Name, Action } = LandingEventsAnalyticsConstants;
  // Sent before configMixpanel, so only the first service hears it; the event is not kept for
  // later.
  FirebaseAnalyticsUtil.trackEvent(Name.openApp);
  await mixpanel.configMixpanel();
  FirebaseAnalyticsUtil.trackActionEvent(Name.profileButtonTapped, Action.profileButtonTapped);
  // Value events go to the first service alone, even though the other has started by now.
  FirebaseAnalyticsUtil.trackValueEvent('user_email', 'asha@chai.example');
  const tapped = ['profileButtonTapped', { action: 'Show_ProfileView_Screen', value: '1' }];
  expect(told).toEqual([
    ['firebase', 'openApp', { value: '1' }],
    ['firebase', ...tapped],
    ['track', ...tapped],
    ['firebase', 'user_email', { value: 'asha@chai.example' }],
  ]);
});

test('tells who the user is, and follows the funnels that a form has', async () => {
  const { told, mixpanel } = await listen();
  await mixpanel.configMixpanel();
  mixpanel.trackWithInfo(getMixPanelTrackerStartTag(CreditDebitNotesTypeEnum.PURCHASE));
  // A customer has no funnel, so the tag is empty and trackWithInfo returns before sending. The
  // expected list has no entry for it.
  mixpanel.trackWithInfo(getMixPanelTrackerStartTag(AppModules.Customer));
  TokenManager.shared().setZelkUser({ id: 501 });
  mixpanel.trackWithInfo(getMixPanelTrackerFinishTag(AppModules.PurchaseOrder), { currency: 'INR' });
  // A blank text falls back to the user's id, which is identified as the string '501', while
  // $email still receives the blank as it was given.
  mixpanel.setIdentity(' ');
  mixpanel.setIdentity('+919876543210');
  expect(told).toEqual([
    ['track', 'START_DEBIT_NOTE_CREATION', { Platform: 'Android' }],
    ['track', 'FINISH_BILL_CREATION', { currency: 'INR', Platform: 'Android', 'User-ID': 501 }],
    ['identify', '501'],
    ['set', '$email', ' '],
    ['set', 'User-ID', 501],
    ['identify', '+919876543210'],
    ['set', '$email', '+919876543210'],
    ['set', 'User-ID', '+919876543210'],
  ]);
});

test('starts without a service', async () => {
  const mixpanel = new MixPanelManager();
  // A service that fails to open is caught here and leaves the client undefined, so the call to
  // track below has nothing to reach and must not throw.
  await mixpanel.configMixpanel();
  mixpanel.track('openApp');
});
