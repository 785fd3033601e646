/*
 * Sends requests through a small client to the suite, which records each one in `seen` and gives
 * the answers queued by `failNext`. Every test signs in first, then checks either what arrived
 * there or the `Result` that came back. Together they pin down how addresses and bodies are built,
 * what counts as a success, and how a failure is worded when the request may have been carried
 * out.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { strings } from '@/core/localisation/strings';
import { addressesBelow, settings } from '@/core/settings';
import { files } from '@/platform/files';
import { BaseApiClient, type RequestOptions } from './BaseApiClient';
import { buildQueryParam, getRequestHeaders, typed } from './requests';
import { noneIfRefused } from './result';

const { suite } = useSuite();

class UsersApiClient extends BaseApiClient {
  getPath() {
    return 'users';
  }
}
/**
 * One client serves all the tests although each signs in anew: `getRequestConfig` gathers the
 * headers and base address afresh for each request.
 */
const client = new UsersApiClient();

// Base and path are joined by exactly one slash, so a path that is only a query gives
// `users/?limit=10`, while an empty path adds none. The parameter with an empty value is left out.
test.each<[string, RequestOptions | undefined, string]>([
  ['/roles', undefined, 'v1/users/roles'],
  ['', undefined, 'v1/users'],
  [
    `${buildQueryParam([
      { key: 'limit', value: '10' },
      { key: 'query', value: '' },
      { key: 'search', value: typed('R&D +') },
    ])}`,
    undefined,
    'v1/users/?limit=10&search=R%26D%20%2B',
  ],
  ['/details', { countryPrefix: true }, 'v1/users/in/details'],
])('"%s" with %o goes to %s', async (path, options, address) => {
  await signIn(suite, 'india');
  await client.get(path, options);
  // The whole list is compared, so a request sent twice would fail here too.
  expect(suite.seen.map((request) => request.path)).toEqual([address]);
});

test('bodies arrive as they were meant', async () => {
  await signIn(suite, 'india');
  // `JSON.stringify` drops `absent` but keeps `note: null`, so a field can still be emptied on
  // purpose.
  await client.post('/a', { name: 'Asha', note: null, absent: undefined });
  await client.put('/b', 'status=ACTIVE');
  await client.remove('/c', [1, 2]);
  await client.patch('/d');
  await client.upload('/e', { file: { uri: 'data:image/png;base64,AAEC', name: 'é.png' }, entityId: 7, absent: undefined });
  const file = { name: 'é.png', type: 'image/png', bytes: Uint8Array.of(0, 1, 2) };
  expect(suite.seen.map(({ method, body }) => [method, body])).toEqual([
    ['POST', { name: 'Asha', note: null }],
    ['PUT', 'status=ACTIVE'],
    ['DELETE', [1, 2]],
    ['PATCH', undefined],
    ['POST', { file, entityId: '7' }],
  ]);
  // Goes past `request` to reach `params`, with a base that lacks `v1/users`. Only the recorded
  // address matters, so a refusal is swallowed.
  await client.instance.get('f', { ...getRequestHeaders(), baseURL: settings.ERP_URL, params: { file: 'a/b c', entityName: undefined } }).catch(() => {});
  expect(suite.seen.at(-1)?.path).toBe('f?file=a%2Fb%20c');
});

test('an answer can be a field of the body, and is what gets cached', async () => {
  await signIn(suite, 'india');
  suite.failNext('users', { status: 200, body: { data: [1], page: 0 } });
  // `field` is applied before caching, so the cache holds `[1]` without `page`.
  expect(await client.get('', { field: 'data', cacheAs: 'getRoles' })).toEqual({ success: true, data: [1], error: null });
  expect(await client.cacheManager.get('getRoles')).toBe('[1]');
});

test('a download renews the tokens, keeps to its folder, and shows the id token to the suite alone', async () => {
  await signIn(suite, 'india');
  // The first fetch is now refused with 401, which makes `download` renew the token and fetch once
  // more.
  suite.sessions.revokeIdTokens();
  const answer = await client.download(`${settings.ERP_URL}v1/users/roles`, '../roles|2025/7.json');
  expect(answer.success).toBe(true);
  expect((await files.list()).map(({ name }) => name)).toEqual(['.._roles_2025_7.json']);

  // With the settings pointing elsewhere, `isOwnServer` no longer recognises the suite's address,
  // and the token header is left off.
  Object.assign(settings, addressesBelow('https://api.zelkora.example'));
  await client.download(`${suite.url}/api/v1/users/roles`, 'roles.json');
  // `settings` is one shared object, so the suite's addresses are put back.
  Object.assign(settings, addressesBelow(suite.url));
  expect(suite.seen.at(-1)?.token).toBeUndefined();
});

// Only a numeric code from 400 to 599 marks a failure within a 200, so `'500'` passes.
// `mayBeEmpty` lets a list be `null`, but not `{}`.
test.each<[unknown, RequestOptions, boolean]>([
  [null, {}, false],
  [null, { mayBeEmpty: true }, true],
  [null, { field: 'content', mayBeEmpty: true }, true],
  [{}, {}, true],
  [{ code: 500 }, {}, false],
  [{ code: '500' }, {}, true],
  [{ code: 404 }, { answersNotFound: true }, true],
  [{ status: 404 }, { answersNotFound: true }, false],
  [{}, { list: true }, false],
  [{}, { list: true, mayBeEmpty: true }, false],
  [null, { list: true, mayBeEmpty: true }, true],
  [{ content: [] }, { list: true, field: 'content' }, true],
  [{ idToken: null }, { needs: 'idToken' }, false],
])('the answer %j to a request with %j is a success: %s', async (body, options, success) => {
  await signIn(suite, 'india');
  suite.failNext('users/roles', { status: 200, body });
  expect((await client.get('/roles', options)).success).toBe(success);
});

// Without `id` each answer is a failure. The first keeps status 200, the second takes 500 from its
// body, and the `post` is marked `mayBeDone`; only the first proves that there is none.
test.each([
  ['get', null, true],
  ['get', { status: 500, message: 'Out of order.' }, false],
  ['post', null, false],
] as const)('by a %s that is answered %j there is known to be none: %s', async (method, body, isNone) => {
  await signIn(suite, 'india');
  suite.failNext('users/roles', { status: 200, body });
  expect(noneIfRefused(await client[method]('/roles', { needs: 'id' }), 'none').success).toBe(isNone);
});

// A page of HTML parses to undefined, so with 200 or 504 it counts as no answer at all.
test.each<[Parameters<typeof suite.failNext>[1], Record<'get' | 'post' | 'remove', string | undefined>]>([
  ['none', { get: strings('failed_for_once'), post: strings('no_answer_came'), remove: strings('no_answer_came') }],
  [
    { status: 200, body: '<html>Welcome to the hotel</html>' },
    { get: strings('failed_for_once'), post: strings('no_answer_came'), remove: strings('no_answer_came') },
  ],
  [
    { status: 504, body: '<html>Gateway timeout</html>' },
    { get: strings('failed_for_once'), post: strings('no_answer_came'), remove: strings('no_answer_came') },
  ],
  [
    { status: 422, body: { message: 'Too long' } },
    { get: 'Too long', post: 'Too long', remove: 'Too long' },
  ],
  // What has gone already needs no deletion.
  [
    { status: 404, body: { message: 'Unknown' } },
    { get: 'Unknown', post: 'Unknown', remove: undefined },
  ],
])('after %j only what may have been done is said to be looked for first', async (answer, told) => {
  await signIn(suite, 'india');
  // Three times, once for each of the calls below, which run one after another.
  suite.failNext('users/roles', answer, 3);
  const messages = { get: await client.get('/roles'), post: await client.post('/roles'), remove: await client.remove('/roles') };
  expect(Object.fromEntries(Object.entries(messages).map(([way, { error }]) => [way, error?.message]))).toEqual(told);
});
