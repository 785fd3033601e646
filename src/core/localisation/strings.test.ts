/*
 * Checks the lookup of texts: filling in values, falling back to English, switching language while
 * a table is still loading, and reading the stored choice. The tests add made-up languages to the
 * shared `translations` object and choose them with `setLocal`. Tables once loaded stay in the
 * module for the whole run, so each made-up language has a code of its own. The last test reads
 * the English folder itself and compares the keys of its tables.
 */
import { readdirSync } from 'node:fs';
import { afterEach, expect, it } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { preferences } from '@/platform/preferences';
import { getCurrentAppLanguageCode, getLocale, setLocal, strings } from './strings';
import { translations } from './translations';

afterEach(async () => {
  // This removes only the loader; the table that was loaded through it stays cached in
  // `strings.ts`.
  delete translations.xx;
  await setLocal('en');
  await preferences.remove('languageCode');
});

it('fills in values as they are, numbers with the decimal point of the organisation', () => {
  expect(strings('overdue_days_value', { days: 3 })).toBe('Days overdue: 3');
  // The number format comes from the selected organisation and not from the language, which is
  // still English here.
  TokenManager.shared().setSelectedTenant({ numberFormat: 'es' });
  expect(strings('due_amount_is', { amount: 1346.5 })).toBe('Due amount: 1346,5');
  TokenManager.shared().setSelectedTenant(undefined);
  // A value goes in literally: `$&` is not read as a replacement pattern, and the `{appName}`
  // inside the first value is not filled in a second time.
  expect(strings('biometric_app_unlock', { hardware: '$& {appName}', appName: 'Zelkora' })).toBe('Use $& {appName} to unlock Zelkora');
});

it('shows English where the chosen language has no text, no table, or none that could be loaded', async () => {
  await setLocal('en_UK');
  expect([strings('organisation'), strings('fulfillment'), strings('fully_fulfilled'), strings('my_payslips')]).toEqual([
    'Organisation',
    'Fulfilment',
    'Fulfilled',
    'My payslips',
  ]);

  // The table lacks 'yes', so that key has to come from English while 'cancel' comes from here.
  translations.xx = async () => ({ cancel: 'Xancel' });
  await setLocal('xx');
  expect([strings('cancel'), strings('yes')]).toEqual(['Xancel', 'Yes']);

  // A code without a loader is still kept as the current language; only its texts are English.
  await setLocal('zz');
  expect([getLocale(), strings('cancel')]).toEqual(['zz', 'Cancel']);

  // `setLocal` swallows the failed load, so awaiting it must not throw.
  translations.yy = () => Promise.reject(new Error('offline'));
  await setLocal('yy');
  expect(strings('cancel')).toBe('Cancel');
  delete translations.yy;
});

it('keeps to the language chosen last, whichever table arrives first', async () => {
  const arrivals: (() => void)[] = [];
  // The promise stays open until the test calls the stored function, which lets the other language
  // be chosen in between.
  translations.slow = () => new Promise((resolve) => arrivals.push(() => resolve({ cancel: 'Slow' })));
  const slow = setLocal('slow');
  await setLocal('en_UK');
  arrivals[0]?.();
  await slow;
  // The late table is filed under its own code and does not touch the current language.
  expect([getLocale(), strings('cancel')]).toEqual(['en_UK', 'Cancel']);
  delete translations.slow;
});

it('tells the stored language, English when none is', async () => {
  const stored = () => new Promise((resolve) => getCurrentAppLanguageCode(resolve));
  expect(await stored()).toBe('en');
  // The stored code is read from the preferences, independently of what `setLocal` has put in
  // force.
  await preferences.set('languageCode', 'fil');
  expect(await stored()).toBe('fil');
});

it('has each key in one table only, so that no feature changes the words of another', async () => {
  const names = readdirSync(`${import.meta.dirname}/en`)
    .map((file) => file.replace('.ts', ''))
    .filter((name) => name !== 'index');
  // By their whole paths: a list of the folder's files that Vite had made would stay in its cache when a table is added.
  const tables = await Promise.all(
    names.map(async (name): Promise<object[]> => Object.values(await import(/* @vite-ignore */ `${import.meta.dirname}/en/${name}.ts`))),
  );
  const keys = tables.flat().flatMap(Object.keys);
  // Without this, an import that yielded no keys would let the next check pass on an empty list.
  expect(keys).toContain('yes');
  // Keeps each repeat of a key: in yes, no, yes the third has index 2 but is first found at 0, so
  // 'yes' is reported.
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});
