/*
 * Checks how sign-in tokens expire, are renewed, revoked and refused. Each test builds its own
 * engines through signedIn(), so no session or revocation carries over. What holderOf() answers
 * for an id token, and whether renew() throws, shows the state of the session.
 */
import { describe, expect, test, vi } from 'vitest';
import { createEngines } from './engines';

function signedIn() {
  const { records, sessions } = createEngines();
  // The farm comes second, so a token that names it proves that the requested organisation was
  // used and not the first one.
  const [shop, farm] = ['IN', 'US'].map((country) => records.collection('organisations').add({ country }));
  const person = sessions.people.add({
    email: 'Asha@chai.example',
    contact: '+919876543210',
    firstName: 'Asha',
    lastName: 'Nair',
    emailVerified: true,
    memberships: [shop, farm].map((organisation) => ({ tenantId: organisation?.id ?? 0, roles: [] })),
  });
  return { sessions, person, tokens: sessions.open(person), farm: farm?.id };
}

describe('tokens', () => {
  test('run out after their lifetime, and are renewed for the organisation that they named', () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { sessions, person, farm } = signedIn();
    const tokens = sessions.open(person, farm);
    // The limit itself is already too late: a token is good one millisecond before its lifetime is
    // over and refused at exactly that time.
    vi.advanceTimersByTime(sessions.lifetime - 1);
    expect(sessions.holderOf(tokens.idToken)).toMatchObject({ person, tenantId: farm });
    vi.advanceTimersByTime(1);
    expect(sessions.holderOf(tokens.idToken)).toBeUndefined();

    // The farm is passed again because a refresh token remembers only the user and the session.
    const renewed = sessions.renew(tokens.refreshToken, 'asha@CHAI.example', farm);
    expect(sessions.holderOf(renewed.idToken)).toMatchObject({ person, tenantId: farm });
    vi.useRealTimers();
  });

  test('of both kinds are revoked apart from each other, and together when the session ends', () => {
    const { sessions, tokens } = signedIn();
    sessions.revokeIdTokens();
    expect(sessions.holderOf(tokens.idToken)).toBeUndefined();
    const renewed = sessions.renew(tokens.refreshToken, undefined, undefined);
    sessions.revokeRefreshTokens();
    expect(() => sessions.renew(renewed.refreshToken, undefined, undefined)).toThrow('session has ended');
    const caller = sessions.holderOf(renewed.idToken);
    // Sessions count from 1, so the fallback 0 ends none and the expectation below would fail.
    sessions.end(caller?.session ?? 0);
    expect(sessions.holderOf(renewed.idToken)).toBeUndefined();
  });

  test('of somebody else, changed ones and foreign ones are refused', () => {
    const { sessions, tokens } = signedIn();
    const [head, , signature] = tokens.idToken.split('.');
    // A late expiry and a high token number leave the signature as the only reason to refuse these
    // claims.
    const claims = Buffer.from(JSON.stringify({ userId: 1, tenantId: 1, exp: 9e9, jti: 99 })).toString('base64url');
    for (const token of [undefined, '', 'null', `${head}.${claims}.${signature}`, signedIn().tokens.idToken]) expect(sessions.holderOf(token)).toBeUndefined();
    expect(() => sessions.renew(tokens.refreshToken, 'maya@harborbikes.example', undefined)).toThrow('session has ended');
  });
});
