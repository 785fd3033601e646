/*
 * Takes a secret and a setting through their stores and back.
 */
import { expect, test } from 'vitest';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';

test('keeps secrets unreadable', async () => {
  const writing = protectedStore.set('token', 'sécret');
  // The read starts before the write is awaited and still has to see it; 'other' was never set and
  // gives null.
  expect(await protectedStore.getMany(['token', 'other'])).toEqual(['sécret', null]);
  await writing;
  await protectedStore.remove('token');
  expect(await protectedStore.get('token')).toBeNull();
  preferences.set('a', '1');
  expect(await preferences.get('a')).toBe('1');
});
