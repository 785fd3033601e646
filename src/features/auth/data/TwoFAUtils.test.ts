/*
 * Checks how the texts of scanned QR codes are read and how their list is stored. The first two
 * tests need no storage. The last two use the real stores and make single steps of the encryption
 * fail, to see that no list is lost on the way.
 */
import { expect, test, vi } from 'vitest';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';
import { TwoFAUtils } from './TwoFAUtils';

test.each([
  ['otpauth://totp/Suite:jane@x.example?secret=ABC&issuer=Suite', 'Suite', 'jane@x.example', 'ABC'],
  ['otpauth://totp/Suite:jane@x.example?issuer=Suite&algorithm=SHA1&digits=8&secret=ABC', 'Suite', 'jane@x.example', 'ABC'],
  ['otpauth://totp/A%26B%20Ltd:jane%40x.example?secret=ABC&issuer=A%26B%20Ltd&digits=8', 'A&B Ltd', 'jane@x.example', 'ABC'],
  ['otpauth://totp/A%26B:jane@x.example?secret=ABC&issuer=A%26B', 'A&B', 'jane@x.example', 'ABC'],
  ['otpauth://totp/jane@x.example?secret=ABC', '', 'jane@x.example', 'ABC'],
  ['otpauth://totp/100%:jane@x.example?secret=ABC&issuer=100%', '100%', 'jane@x.example', 'ABC'],
  ['4006381333931', '', '', ''],
])('reads issuer, account and secret from %s', (entry, issuer, account, secret) => {
  // Issuer and secret are read from the decoded text, whereas `getEmailAddress` takes the raw
  // entry and decodes it itself. "100%" is no valid escape, so that entry is read undecoded.
  const text = TwoFAUtils.decode(entry);
  expect([TwoFAUtils.getIssuerName(text), TwoFAUtils.getEmailAddress(entry), TwoFAUtils.getSecretKey(text)]).toEqual([issuer, account, secret]);
});

test('finds the newest secret of an account, whose name must be the same to the letter', () => {
  const entry = (account: string, secret: string) => `otpauth://totp/Suite:${account}?secret=${secret}&issuer=Suite`;
  // The second entry can't be decoded and has no label, so its account is '' and the search passes
  // over it.
  const list = [entry('jane@x.example', 'OLD'), '%E0%A4%A', entry('jane@x.example', 'NEW'), entry('Jane@x.example', 'OTHER')];
  expect(TwoFAUtils.getTokenFromList(list, 'jane@x.example')).toBe('NEW');
  expect(TwoFAUtils.getTokenFromList(list, 'JANE@x.example')).toBe('');
  expect(TwoFAUtils.getTokenFromList(undefined, 'jane@x.example')).toBe('');
});

test('a list that lies in the clear is taken over, and removed there only once it is safely stored', async () => {
  expect(await TwoFAUtils.loadTwoFAList()).toBeUndefined();
  await preferences.set('TWO_FA_KEY', '["first"]');
  const list = (await TwoFAUtils.loadTwoFAList()) ?? [];
  expect(list).toEqual(['first']);

  // Fails the next write only. The copy in the clear is removed after the protected write, so it
  // is still there to be loaded.
  const encryption = vi.spyOn(crypto.subtle, 'encrypt').mockRejectedValueOnce(new Error('no room'));
  await expect(TwoFAUtils.saveTwoFAList([...list, 'second'])).rejects.toThrow('no room');
  expect(await TwoFAUtils.loadTwoFAList()).toEqual(['first']);

  encryption.mockRestore();
  await TwoFAUtils.saveTwoFAList([...list, 'second']);
  expect(await preferences.get('TWO_FA_KEY')).toBeNull();
  expect(await TwoFAUtils.loadTwoFAList()).toEqual(['first', 'second']);
  // Leaves no list behind for the test that follows.
  await protectedStore.remove('TWO_FA_KEY');
});

test('a list that could not be read for a moment is not written over', async () => {
  await TwoFAUtils.saveTwoFAList(['first']);
  // Has to fail on every call, since loading and changing each try to decrypt. Loading swallows
  // the error and gives undefined, but changing passes it on before anything is written.
  const decryption = vi.spyOn(crypto.subtle, 'decrypt').mockRejectedValue(new Error('locked'));
  expect(await TwoFAUtils.loadTwoFAList()).toBeUndefined();
  await expect(TwoFAUtils.changeTwoFAList((list) => [...list, 'second'])).rejects.toThrow('locked');
  decryption.mockRestore();
  // Exactly these two entries show that the refused change neither dropped "first" nor stored
  // "second".
  expect(await TwoFAUtils.changeTwoFAList((list) => [...list, 'second'])).toEqual(['first', 'second']);
});
