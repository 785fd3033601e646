/*
 * Follows the default accounts through one round of saving, reading and clearing in the
 * preferences.
 */
import { expect, test } from 'vitest';
import { getDefaultAccounts, saveDefaultAccountsInCache } from './defaultAccounts';

test('default accounts are kept with their names until they are cleared', async () => {
  const accounts = [{ code: '41', name: 'Sales' }];
  const text = await saveDefaultAccountsInCache(accounts, { salesAccount: '41', inventoryAccount: '12' });
  // Code 12 isn't in the list, so its name is undefined and JSON.stringify leaves that key out.
  expect(JSON.parse(text)).toEqual({ salesAccount: '41', salesAccountName: 'Sales', inventoryAccount: '12' });
  expect(await getDefaultAccounts()).toBe(text);
  expect(await saveDefaultAccountsInCache()).toBe('null');
  expect(await getDefaultAccounts()).toBeNull();
});
