/*
 * Drives token renewal through a `BaseApiClient` and watches three things: the answers callers
 * get, the session's token, and the 'Logout401' events. Each test starts signed in and revokes the
 * id tokens, so that the next request is refused. The order of events is fixed by holding
 * requests: a test awaits `arrived`, changes the session, and then calls `release`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { on } from '@/core/events';
import { clearAuthData, readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { BaseApiClient } from './BaseApiClient';

const { suite } = useSuite();
const client = new BaseApiClient();
const refresh = 'POST auth/getrefreshtoken';
const getFiles = (entityId: number) => client.get(`attachment/getAttachments?entityName=CONTACTS&entityId=${entityId}`);
/**
 * Queues a 401 for this one address and holds it back, so the refusal comes when the test calls
 * `release`, for example after a renewal is over.
 */
const refuseLater = (entityId: number) => {
  const request = `getAttachments?entityName=CONTACTS&entityId=${entityId}`;
  suite.failNext(request, { status: 401 });
  return suite.holdNext(request);
};
const tokenOf = () => TokenManager.shared().getToken();

let timeouts: string[];
let listener: { remove(): void };
beforeEach(async () => {
  await signIn(suite, 'india');
  timeouts = [];
  listener = on('Logout401', ({ message }) => timeouts.push(message));
});
// `timeouts` is shared by the module, so a listener left behind would count every later event
// twice.
afterEach(() => listener.remove());

test('one renewal serves all requests that were refused meanwhile, whatever becomes of the first', async () => {
  suite.sessions.revokeIdTokens();
  const old = tokenOf();
  const late = refuseLater(3);
  const renewal = suite.holdNext(refresh);
  // The first address has nothing to offer, so its repeat fails even with a new token, while the
  // other two succeed.
  const answers = [client.get('attachment/nothing'), getFiles(1), getFiles(2)];
  const lateAnswer = getFiles(3);
  await renewal.arrived;
  renewal.release();
  expect((await Promise.all(answers)).map(({ success }) => success)).toEqual([false, true, true]);
  // This refusal arrives with the old token after the renewal has ended. The repeats went straight
  // to `transmit`, so `isRefreshed` is still true and the request is sent again without a second
  // renewal.
  late.release();
  expect((await lateAnswer).success).toBe(true);

  // The array must match in length too, so this also proves that a single renewal was sent.
  expect(suite.sent(refresh)).toMatchObject([{ token: old, body: { userName: 'asha@chai.example', tenantId: expect.any(Number) } }]);
  expect(tokenOf()).not.toBe(old);
  expect(await readStoredTokens()).toContain(tokenOf());
  expect(timeouts).toEqual([]);
});

test('a renewal that got no answer of the server, or brought no tokens, leaves the session as it was and is tried again', async () => {
  suite.sessions.revokeIdTokens();
  const old = tokenOf();
  const page = '<html>Welcome to the hotel</html>';
  const answers = ['none', { status: 200, body: page }, { status: 403, body: page }, { status: 200, body: {} }, { status: 503 }, { status: 429 }] as const;
  for (const answer of answers) {
    suite.failNext(refresh, answer);
    expect((await client.post('attachment/nothing')).error?.mayBeDone).toBeUndefined();
    // The unchanged token is also why the next round renews again: `isRefreshed` is true by then,
    // but a request refused with the session's current token still goes to `refreshToken`.
    expect(tokenOf()).toBe(old);
  }
  expect((await getFiles(1)).success).toBe(true);
  expect(timeouts).toEqual([]);
});

test('a refused renewal ends the session, and every caller learns that its request failed', async () => {
  suite.sessions.revokeIdTokens();
  suite.sessions.revokeRefreshTokens();
  const results = await Promise.all([getFiles(1), getFiles(2)]);
  expect(results.map(({ error }) => error?.code)).toEqual([401, 401]);
  // Counted by request: two callers give two messages, even where both waited for the same
  // renewal.
  expect(timeouts).toHaveLength(2);

  // Where a 401 is a refusal like any other, nothing but the caller hears of it.
  const asked = await client.get<unknown>('attachment/getAttachments', { endsSession: false });
  expect(asked.error?.message).toBe('Your session has ended. Please sign in again.');
  await clearAuthData();
  expect((await getFiles(1)).error?.message).toBe('Your session has ended. Please sign in again.');
  expect(timeouts).toHaveLength(2);
});

test('what arrives after a sign-out neither brings the session back nor ends the next one', async () => {
  suite.sessions.revokeIdTokens();
  const renewal = suite.holdNext(refresh);
  const refused = refuseLater(2);
  const answers = [getFiles(1), getFiles(2)];
  // Both must be under way before the sign-out, otherwise they would not carry the token of the
  // old session.
  await Promise.all([renewal.arrived, refused.arrived]);
  await clearAuthData();
  renewal.release();
  expect((await answers[0])?.success).toBe(false);
  // `renew` compares the token it started with to the current one, which is now null, and so
  // doesn't save what it received.
  expect(tokenOf()).toBeNull();

  await signIn(suite, 'unitedStates');
  const token = tokenOf();
  // The refused token belongs to the earlier session, so `isForSession` stops the request before
  // any renewal or repeat.
  refused.release();
  expect((await answers[1])?.success).toBe(false);
  expect(tokenOf()).toBe(token);
  expect(timeouts).toEqual([]);
});

test('a renewal that is refused once somebody else has signed in ends no session', async () => {
  suite.sessions.revokeIdTokens();
  suite.failNext(refresh, { status: 403 });
  const renewal = suite.holdNext(refresh);
  const answer = getFiles(1);
  await renewal.arrived;
  // The sign-in changes the token while the 403 is held, so `renew` drops the response and
  // `asRefusal` never turns it into the 401 that ends a session.
  await signIn(suite, 'unitedStates');
  renewal.release();
  expect((await answer).success).toBe(false);
  expect(timeouts).toEqual([]);
});
