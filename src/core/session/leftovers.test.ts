/*
 * Checks what a change of tokens leaves behind in memory, in files and in the preferences. The
 * tests that do so sign a demo user in, fill the stores or start some work, then call saveTokens
 * with other tokens and look at what is still there. The last test works differently: it reads the
 * source text of the modules and finds those that keep something without calling forgetWith.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, onTestFinished, test, vi } from 'vitest';
import { people } from '@/../suite/demo/demo';
import { signIn, useSuite } from '@/../suite/testing';
import { parseHttpError } from '@/core/errors/httpErrors';
import { AttachmentIdCache } from '@/core/files/AttachmentIdCache';
import { findKeptPicture } from '@/core/files/keptPictures';
import { files } from '@/platform/files';
import { preferences } from '@/platform/preferences';
import { CurrencyManager } from './CurrencyManager';
import { outlasting } from './leftovers';
import { PreferenceKeys } from './PreferenceKeys';
import { saveTokens } from './storedSession';
import { TokenManager } from './TokenManager';

const { suite } = useSuite();

/**
 * The same user's session in the organisation at that place among the memberships. The cases take
 * 0 for the one that signIn enters and 1 for another.
 */
function tokensOfAsha(place: number) {
  const asha = suite.sessions.called(people.india.email);
  return suite.sessions.open(asha, asha.memberships[place]?.tenantId);
}

const { LANGUAGE_CODE, USER_MOBILE_NUMBER, DEFAULT_ACCOUNTS } = PreferenceKeys;

// The last entry of a case lists what stays in the order in which the test gathers it, because
// toEqual compares arrays place by place.
test.each([
  [
    'renewed tokens',
    () => tokensOfAsha(0),
    ['rights', 'currencies', 'picture', 'Invoice.pdf', 'tenant_1_1.jpg', LANGUAGE_CODE, USER_MOBILE_NUMBER, DEFAULT_ACCOUNTS],
  ],
  ['another organisation', () => tokensOfAsha(1), ['tenant_1_1.jpg', LANGUAGE_CODE, USER_MOBILE_NUMBER]],
  ['another user, without a sign-out', () => suite.sessions.open(suite.sessions.called(people.auditor.email)), [LANGUAGE_CODE]],
])('what stays with %s', async (_, tokens, staying) => {
  await signIn(suite, 'india');
  const keys = [LANGUAGE_CODE, USER_MOBILE_NUMBER, DEFAULT_ACCOUNTS];
  // Any text that isn't empty would do: the check below asks only whether something is stored.
  for (const key of keys) await preferences.set(key, 'en');
  for (const name of ['Invoice.pdf', 'tenant_1_1.jpg']) await files.download('data:,content', name);
  AttachmentIdCache.shared().setCache('PRODUCT', 1, 7);

  // The cases hold functions so that the new session is opened here, after the sign-in, and not
  // while the table is built.
  await saveTokens(tokens());

  const texts = await Promise.all(keys.map((key) => preferences.get(key)));
  // Turns each store that still has something into a label, so that one comparison covers them all
  // and a failure shows what was wrongly kept or lost.
  expect([
    ...(TokenManager.shared().getUserPermissions() ? ['rights'] : []),
    ...(CurrencyManager.getCurrencyInstance().currencyConfig().length ? ['currencies'] : []),
    ...(AttachmentIdCache.shared().getCache('PRODUCT', 1) ? ['picture'] : []),
    ...(await files.list()).map(({ name }) => name),
    ...keys.filter((_key, place) => texts[place]),
  ]).toEqual(staying);
  // The language stays in all three cases, so the test removes it itself.
  await preferences.remove(LANGUAGE_CODE);
});

test.each([
  ['in another organisation, where it can be sent again', () => tokensOfAsha(1), 'kept.jpg'],
  ['after another user has come', () => suite.sessions.open(suite.sessions.called(people.auditor.email)), 'gone.jpg'],
])('a photo that did not arrive %s', async (_, tokens, photo) => {
  await signIn(suite, 'india');
  // The spy still runs the real removal and records the functions handed to it.
  const removed = vi.spyOn(files, 'removeLeftovers');
  onTestFinished(() => removed.mockRestore());
  // The tokens change while the work on the photo is under way, and the work then ends with an
  // error as its result.
  await outlasting([`file:///cache/${photo}`], async () => {
    await saveTokens(tokens());
    return parseHttpError();
  });
  // The removals may come after outlasting has ended, hence the wait: one call for the kept photo,
  // two for the other.
  await vi.waitFor(() => expect(removed).toHaveBeenCalledTimes(photo === 'kept.jpg' ? 1 : 2));
  // Asks the recorded functions about the photo's name, so the file itself never has to exist. One
  // yes is enough for it to count as gone.
  expect(removed.mock.calls.some(([isGone]) => isGone(photo))).toBe(photo === 'gone.jpg');
});

test("a picture's look-up that ends in another organisation doesn't count there", async () => {
  await signIn(suite, 'india');
  // Not awaited yet, since the look-up has to be under way when the tokens change.
  const lookUp = findKeptPicture(1, 'PRODUCT');
  await saveTokens(tokensOfAsha(1));
  expect(await lookUp).toBeUndefined();
  // An entry here would give product 1 of the new organisation a picture from the former one.
  expect(AttachmentIdCache.shared().getCache('PRODUCT', 1)).toBeUndefined();
});

/** Modules that keep something and need no `forgetWith`. */
const excused = {
  'emptied by dropLeftovers itself': ['core/cache/CacheManager.ts', 'core/session/CurrencyManager.ts', 'core/session/TokenManager.ts'],
  "the app's own, whoever is signed in": [
    'component/picture/Icon.tsx',
    'core/analytics/MixPanelManager.ts',
    'core/constants/countries.ts',
    'core/errors/noInternet.ts',
    'core/events.ts',
    'core/localisation/strings.ts',
    'core/navigation/routes.ts',
    'core/network/HttpClientManager.ts',
    'core/session/storedSession.ts',
    'features/landing/biometricLock/BiometricLockScreen.tsx',
    'features/landing/forceUpdate/RemoteConfigUtils.ts',
  ],
  'gone with its screen': ['core/navigation/useUnsaved.ts'],
  'only whose turn it is': ['features/documents/data/approval/recordDecision.ts'],
};

/** A variable that is no counter, an empty collection or a store at the top of a file, or a static field that can be set. */
const keeps = [
  /^(export )?let (?!\w+ = 0;)/m,
  /^(export )?const (?!no[A-Zn])\w+(: .+)? = (new (Map|Set)(<.*>)?\(\)|new Store\b.*|\[\]|\{\});?$/m,
  /^ +(private |protected )?static (\w+\??: |\w+ = (?!\w+;)|readonly .* = (new |\[\]|\{\}))/m,
];

test('a module that keeps something says when it is forgotten', () => {
  // Backslashes become slashes so that Windows paths match the pattern and the excused ones too.
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((path) => path.replaceAll('\\', '/'))
    .filter((path) => /^(core|component|features)\/.*(?<!\.test)\.tsx?$/.test(path) && !Object.values(excused).flat().includes(path));
  // This is a search in the text, not a parse: a counter that starts as let turn = 0; passes,
  // while a top-level let with a type is caught.
  const forgetful = sources.filter((path) => {
    const code = readFileSync(`src/${path}`, 'utf8');
    return keeps.some((pattern) => pattern.test(code)) && !code.includes('forgetWith(');
  });
  expect(forgetful, 'call forgetWith in these, or excuse them above').toEqual([]);
});
