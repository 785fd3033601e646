/*
 * Checks that a cache look-up hands over parsed lists and objects, nothing for broken text, `null`
 * or a bare number, and nothing once a newer text was written meanwhile. The last test fills the
 * store directly to reach its limit.
 */
import { expect, test } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { cacheStore } from '@/platform/cacheStore';
import { BaseRepository } from './BaseRepository';
import { CacheConstants } from './CacheConstants';
import { CacheManager } from './CacheManager';

useSuite();
const cache = CacheManager.shared();
const load = async (key: string, meanwhile = () => {}) => {
  const answers: unknown[] = [];
  new BaseRepository().loadCache(key, (value) => answers.push(value));
  meanwhile();
  await cache.get(key);
  // The timer fires after promise callbacks that are already queued, so an answer that comes just
  // behind `get` still counts.
  await new Promise((done) => setTimeout(done));
  return answers;
};

test.each([
  ['[]', [[]]],
  ['{"content":[]}', [{ content: [] }]],
  ['null', []],
  ['0', []],
  ['{"content":[', []],
])('the cached text %s gives %j', async (text, answers) => {
  cache.set('getContacts', text);
  expect(await load('getContacts')).toEqual(answers);
});

test('a cached copy is not handed over once a newer answer is there', async () => {
  cache.set('getContacts', '["old"]');
  expect(await load('getContacts', () => cache.set('getContacts', '["new"]'))).toEqual([]);
  expect(await load('getContacts')).toEqual([['new']]);
});

test('the longest unwritten entries give way beyond a thousand', async () => {
  const earlier = cacheStore(CacheConstants.CacheName);
  await Promise.all(Array.from({ length: 1000 }, (_, entry) => earlier.set(`getProducts${entry}`, '[]')));
  // Writing entry 0 again makes entry 1 the longest unwritten; `getCOA` is then key 1001 and
  // pushes that one out.
  cache.set('getProducts0', '[1]');
  cache.set('getCOA', '[]');
  await expect.poll(() => cache.get('getProducts1')).toBeNull();
  expect(await cache.get('getProducts0')).toBe('[1]');
  expect(await cache.get('getCOA')).toBe('[]');
});
