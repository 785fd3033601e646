/*
 * Runs the landing clients against the simulated suite and checks both what they return and what
 * they sent. Each test signs in or saves tokens first, because the clients read the tenant and the
 * refresh token from the shared TokenManager. The recorded requests then show the exact bodies, or
 * that nothing was sent.
 */
import { waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { getDefaultAccounts, saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { TenantApiClient } from './TenantApiClient';
import { UserApiClient } from './UserApiClient';

const { suite } = useSuite();

test("the phone's contacts are matched with registered users, the first one found counts", async () => {
  await signIn(suite, 'india');
  // The entries cover a number with an address, an address without a number, and a number without
  // addresses.
  const contacts = [{ phone: '+919812345678', emails: ['asha@chai.example'] }, { emails: ['nobody@else.example'] }, { phone: '+10000', emails: [] }];
  const { data } = await new UserApiClient().getRegisteredUser(contacts);
  expect(data?.map(({ user }) => user?.firstName)).toEqual(['Ravi', undefined, undefined]);
  // The second contact holds its place among the phones with null, while the third adds nothing to
  // the emails.
  expect(suite.sent('registered/contacts')[0]?.body).toEqual({
    emails: ['asha@chai.example', 'nobody@else.example'],
    phones: ['+919812345678', null, '+10000'],
  });
  expect(await CacheManager.shared().get('getRegisteredUser')).toBe(JSON.stringify(data));
});

test('somebody without an organisation knows nobody, and nothing is asked', async () => {
  await saveTokens(suite.sessions.open(suite.sessions.called('lena@new.example')));
  expect(await new UserApiClient().getRegisteredUser([{ emails: ['asha@chai.example'] }])).toEqual({ success: true, data: [], error: null });
  // An empty record shows that the method returned before posting, not that the server found
  // nobody.
  expect(suite.seen).toEqual([]);
});

test('a switch names the user by mobile number, and by nothing without one', async () => {
  const client = new UserApiClient();
  for (const [name, contact] of [
    ['india', '+919876543210'],
    ['secondFactor', undefined],
  ] as const) {
    await signIn(suite, name);
    const { tenantId = 0 } = TokenManager.shared().getIdTokenDecoded();
    // Read before the switch, since a successful one saves new tokens.
    const refreshToken = TokenManager.shared().getRefreshToken();
    expect((await client.switchTenant(tenantId)).success).toBe(true);
    // Spreading undefined adds no key, so without a contact the expected body has no userName.
    expect(suite.sent('switchtenant')[0]?.body).toEqual({ refreshToken, ...(contact && { userName: contact }), tenantId });
  }
});

test('saving the set-up goes to the country, and forgets the default accounts', async () => {
  await signIn(suite, 'india');
  const { id, name } = TokenManager.shared().getSelectedTenant() ?? {};
  // Something has to be stored first, or the null at the end would prove nothing.
  await saveDefaultAccountsInCache([], { salesAccount: '4000' });
  const form = { id, tenantName: name, countryLookupCode: 'IN' };
  expect((await new TenantApiClient().updateTenantUsingSetup(form)).success).toBe(true);
  // The look-up code IN appears in lower case in the path.
  expect(suite.sent('PUT v1/tenants/in/organisation')[0]?.body).toMatchObject({ userId: -2147483648, refreshToken: expect.any(String) });
  // The accounts may be cleared only after the answer is back, hence the wait.
  await waitFor(async () => expect(await getDefaultAccounts()).toBeNull());
});
