import { describe, expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AuthApiClient } from './AuthApiClient';

const { suite } = useSuite();
const client = new AuthApiClient();
// Its Base64 is "UGF+c3dvcmQx".
const password = 'Pa~sword1';

describe('a password in an address', () => {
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
