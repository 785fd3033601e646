/*
 * Runs whole sign-outs against the test suite's server and looks at what is left afterwards. The
 * first test repeats this for a server that agrees, one that refuses and one that stays silent, as
 * the result on the device must be the same. The second puts a fake in place of the analytics
 * service.
 */
import { expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { CacheManager } from '@/core/cache/CacheManager';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { analytics } from '@/platform/analytics';
import { endSession } from './endSession';

const { suite } = useSuite();

test.each([
  ['the server agrees', undefined],
  ['the server refuses', { status: 401, body: {} }],
  ['there is no answer', 'none'],
] as const)('a sign-out leaves nothing of the user behind when %s', async (_, answer) => {
  await signIn(suite, 'india');
  CacheManager.shared().set('getContacts', '[]');
  if (answer) suite.failNext('auth/logout', answer, 2);

  await endSession();
  // A token on the request shows that the server is told before the stored tokens are cleared.
  expect(suite.sent('auth/logout')[0]?.token).toBeTruthy();
  expect(await readStoredTokens()).toEqual([null, null, null]);
  expect(TokenManager.shared().getZelkUser()).toBeUndefined();
  expect(TokenManager.shared().getSelectedTenant()).toBeUndefined();
  expect(await CacheManager.shared().get('getContacts')).toBeNull();
  expect(document.cookie).toBe('');
});

test('the reports of what follows no longer carry the name of whoever signed out', async () => {
  const reports = { track() {}, startTimer() {}, identify() {}, setProperty() {}, forget: vi.fn() };
  // Has to be in place before `configMixpanel`, which is to open the fake.
  const service = vi.spyOn(analytics, 'openProductAnalytics').mockResolvedValueOnce(reports);
  await MixPanelManager.shared().configMixpanel();
  await signIn(suite, 'india');
  await endSession();
  expect(reports.forget).toHaveBeenCalledTimes(1);
  service.mockRestore();
  // The manager is shared, so it is set up again once the real service is back.
  await MixPanelManager.shared().configMixpanel();
});
