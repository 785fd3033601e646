/*
 * Checks what the sign-in client really sends, and what it makes of refusals and of a missing
 * connection. Calls go through the simulated suite, which records each request and can be told to
 * fail the next one, so a failure is planned before the call it is meant for.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { on } from '@/core/events';
import { AuthApiClient } from './AuthApiClient';

const { suite } = useSuite();
const client = new AuthApiClient();
// Its Base64 is "UGF+c3dvcmQx".
const password = 'Pa~sword1';

afterEach(() => vi.restoreAllMocks());

describe('a password in an address', () => {
  // Each row gives a name, a call and the end of the expected address. The "+" in the Base64 text
  // has to arrive as %2B. For a social account the password is passed in but must not be sent:
  // "Mobile" is followed directly by `&isSocialLogin`, with nothing in between.
  test.each([
    ['an account with a password', () => client.deleteAccount(password, false), '&password=UGF%2Bc3dvcmQx&isSocialLogin=false'],
    ['an account of another service', () => client.deleteAccount(password, true), 'Mobile&isSocialLogin=true'],
    ['an organisation', () => client.deleteTenant(7, password), 'v1/iam/users/tenant/7?password=UGF%2Bc3dvcmQx'],
  ])('%s', async (_, remove, end) => {
    await signIn(suite, 'india');
    await remove();
    expect(suite.sent(/^DELETE/)[0]?.path.endsWith(end)).toBe(true);
  });
});

test('whoever asks for too many codes is told to wait, whatever the server says', async () => {
  suite.failNext('auth/mobilesignin', { status: 429, body: 'slow down' });
  const { error } = await client.mobileSignIn('+919876543210');
  expect(error).toMatchObject({ code: 429, message: 'Please try again after 1 minute.' });
});

test('an e-mail address arrives as typed', async () => {
  await client.regenerateEmailCode('a+b&c=d@chai.example');
  expect(suite.seen[0]?.path).toContain('email=a%2Bb%26c%3Dd%40chai.example');
});

test('a sign-out is tried without a connection, a sign-in is not', async () => {
  await signIn(suite, 'india');
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await client.signOut();
  const { error } = await client.signInWeb('asha@chai.example', password);
  // Only the sign-out was recorded, so the sign-in was given up before it reached the suite.
  expect(suite.seen.map(({ path }) => path)).toEqual(['v1/iam/auth/logout']);
  expect(error?.code).toBe(5000);
});

test('no password gets into the log, not even when the server repeats it', async () => {
  const logged = (['debug', 'log', 'info', 'warn', 'error'] as const).map((level) => vi.spyOn(console, level));
  suite.failNext('sign-in/web/sign-in', { status: 400, body: { message: 'Not valid', rejectedValue: password } });
  const { error } = await client.signInWeb('asha@chai.example', password);
  expect(error?.message).toBe('Not valid');
  // The calls are compared as JSON, so a password deep inside a logged object is found too.
  expect(JSON.stringify(logged.map(({ mock }) => mock.calls))).not.toContain(password);
});

test('a refused password leaves the session as it is; the end of the session is still told', async () => {
  await signIn(suite, 'india');
  const ended = vi.fn();
  const listener = on('Logout401', ended);
  // Planned for two requests, so that a repeated attempt meets the same refusal.
  suite.failNext('users/account', { status: 401, body: { message: 'Wrong password' } }, 2);
  expect((await client.deleteAccount(password, false)).error?.message).toBe('Wrong password');
  expect(ended).not.toHaveBeenCalled();

  // With both kinds of token revoked a refresh can't rescue the session, so this time the event
  // must come, and just once.
  suite.sessions.revokeIdTokens();
  suite.sessions.revokeRefreshTokens();
  await client.deleteAccount(password, false);
  expect(ended).toHaveBeenCalledTimes(1);
  // Restoring the mocks doesn't remove a listener, so it is taken off here.
  listener.remove();
});
