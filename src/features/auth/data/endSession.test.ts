import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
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
  expect(suite.sent('auth/logout')[0]?.token).toBeTruthy();
  expect(await readStoredTokens()).toEqual([null, null, null]);
  expect(TokenManager.shared().getZelkUser()).toBeUndefined();
  expect(TokenManager.shared().getSelectedTenant()).toBeUndefined();
  expect(await CacheManager.shared().get('getContacts')).toBeNull();
  expect(document.cookie).toBe('');
});
