/*
 * These tests run the stored session against real stores and compare what the shared
 * `TokenManager`, the cache and the stores hold afterwards. A save changes the manager at once and
 * queues the writing behind earlier writes, so some tests look at memory and others at what a next
 * start would read. The last two tests go to the manager directly and check what it derives from a
 * token and the selected organisation.
 */
import { expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';
import type { IdTokenClaims } from './records';
import { clearAuthData, getSelectedTenant, getUserDetails, PreferenceKeys, readStoredTokens, saveTokens } from './storedSession';
import { TokenManager } from './TokenManager';

const { suite } = useSuite();
const session = TokenManager.shared();
/**
 * Only the middle part carries claims, as base64 of their JSON. Equal claims give equal text, so
 * an expectation can build the token again instead of keeping it.
 */
const tokens = (claims: IdTokenClaims) => ({ idToken: `x.${btoa(JSON.stringify(claims))}.x`, accessToken: 'access', refreshToken: 'refresh' });

test('the next user of the phone finds nothing of the one before, who keeps everything through a renewal', async () => {
  await signIn(suite, 'india');
  const { userId, tenantId } = session.getIdTokenDecoded();
  CacheManager.shared().set('getExpenseList', '[1]');

  // Neither id changes here, so `hold` drops nothing.
  await saveTokens(tokens({ userId, tenantId }));
  expect(session.getSelectedTenant()?.country).toBe('IN');
  expect(await CacheManager.shared().get('getExpenseList')).toBe('[1]');

  // Only the organisation changes: the cache is emptied, but the stored user stays, since that key
  // is listed under `user`.
  await saveTokens(tokens({ userId, tenantId: 7 }));
  expect((await getUserDetails()).email).toBe('asha@chai.example');
  expect(await CacheManager.shared().get('getExpenseList')).toBeNull();

  CacheManager.shared().set('getExpenseList', '[1]');
  session.setTokens(null, null, null); // as after a session timeout, which forgets the tokens alone
  // User 99 is new to the session, so `hold` drops the organisation's things too, although tenant
  // 7 is the same as before.
  await saveTokens(tokens({ userId: 99, tenantId: 7 }));
  expect([session.getZelkUser(), session.getSelectedTenant(), session.getUserRolesPermission()]).toEqual([undefined, undefined, undefined]);
  expect([await getUserDetails(), await getSelectedTenant(), await CacheManager.shared().get('getExpenseList')]).toEqual([{}, {}, null]);
});

test('tokens are stored out of sight, also those found in the clear, and a sign-out removes them wherever they are', async () => {
  const { idToken } = tokens({ userId: 1 });
  // `readToken` finds nothing in the protected store, falls back to this entry and waits until it
  // has been moved before it answers.
  await preferences.set(PreferenceKeys.USER_ID_TOKEN, idToken);
  expect(await readStoredTokens()).toEqual([idToken, null, null]);
  expect(localStorage.length).toBe(0);
  expect(await protectedStore.get(PreferenceKeys.USER_ID_TOKEN)).toBe(idToken);

  // Not awaited on purpose: the sign-out is queued behind this write and has the last word.
  // Further down the order is reversed, and the new tokens must survive the removals still under
  // way.
  const writing = saveTokens(tokens({ userId: 2 }));
  await clearAuthData();
  await writing;
  expect(await readStoredTokens()).toEqual([null, null, null]);

  clearAuthData();
  await saveTokens(tokens({ userId: 3 }));
  expect(await readStoredTokens()).toEqual([tokens({ userId: 3 }).idToken, 'access', 'refresh']);
});

test('an iPhone on which the app was deleted and installed again asks for a sign-in', async () => {
  const { system } = device;
  // The object itself is changed, because `storedSession` reads `device.system` from it at each
  // call. The `finally` puts the old value back for later tests.
  Object.assign(device, { system: 'ios' });
  try {
    await saveTokens(tokens({ userId: 1 }));
    // Without the INSTALLED mark the first read removes the tokens just saved and sets the mark,
    // so the same save survives the second read.
    expect(await readStoredTokens()).toEqual([null, null, null]);
    await saveTokens(tokens({ userId: 1 }));
    expect(await readStoredTokens()).toEqual([tokens({ userId: 1 }).idToken, 'access', 'refresh']);
  } finally {
    Object.assign(device, { system });
  }
});

test('a store that fails or holds nonsense costs the next start its session, never this one', async () => {
  // Broken JSON throws and is caught, whereas the text `null` parses well and needs the fallback
  // after it. Both must end as the empty record.
  await preferences.set(PreferenceKeys.ZELK_USER, '{"email": ');
  await preferences.set(PreferenceKeys.SELECTED_TENANT, 'null');
  expect([await getUserDetails(), await getSelectedTenant()]).toEqual([{}, {}]);

  // `hold` has filled the manager before the first write is refused, and `write` swallows each
  // refusal, so the save still resolves.
  const full = vi.spyOn(protectedStore, 'set').mockRejectedValue(new Error('full'));
  await saveTokens(tokens({ userId: 1 }));
  full.mockRestore();
  expect(session.getLoggedInUserId()).toBe(1);
  expect(await readStoredTokens()).toEqual([null, null, null]);
});

test('the web pages are signed in with two cookies, until the sign-out removes them', async () => {
  const { idToken } = tokens({ userId: 1 });
  session.setTokens(idToken, null, null);
  expect(document.cookie).toBe(`Cookie=cookie_consent_user_accepted=true; x-access-token=${idToken}`);
  await session.removeCookies();
  expect(document.cookie).toBe('');
});

// Each row holds claims, GSTIN, expected code and expected prefix. With compliance off, India
// counts only with a GSTIN, while Singapore counts without one. A code doesn't imply a prefix:
// `sg` and `us` have none.
test.each([
  [{ taxResidency: 'SG', complianceEnabled: false }, '', 'sg', ''],
  [{ taxResidency: 'IN', complianceEnabled: false }, '', '', ''],
  [{ taxResidency: 'IN', complianceEnabled: false }, '32AABCM4821K1Z6', 'in', '/in'],
  [{ taxResidency: 'US', complianceEnabled: true }, '', 'us', ''],
  [{ taxResidency: 'MY', complianceEnabled: true }, '', 'my', '/my'],
  [{ taxResidency: 'FR', complianceEnabled: true }, '', '', ''],
  ['no token', '', '', ''],
])('%o with the GSTIN "%s" complies with "%s" and sends requests to "%s"', (claims, gstin, code, prefix) => {
  session.setTokens(typeof claims === 'string' ? claims : tokens(claims).idToken, null, null);
  session.setSelectedTenant({ gstin });
  expect([session.getTaxComplianceCode(), session.getPrefixUsingIdToken()]).toEqual([code, prefix]);
});
