import { execFile } from 'node:child_process';
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { people } from '../../suite/demo/demo';
import { type Suite, startSuite } from '../../suite/suite';
import { builtFor, startPhone } from './phone';

let suite: Suite;
let bundle: string;

beforeAll(async () => {
  const folder = await mkdtemp(join(tmpdir(), 'phone-'));
  const options = ['export', '--platform', 'android', '--no-bytecode', '--no-minify', '--output-dir', folder];
  // A build as phones get it, whatever the tests themselves run with.
  const inherited = Object.entries(process.env).filter(([name]) => !/^(FOR_BROWSER|NODE_ENV|EXPO_PUBLIC_.*)$/.test(name));
  const env = { ...Object.fromEntries(inherited), NODE_ENV: 'production' as const, EXPO_PUBLIC_SUITE_URL: builtFor, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
  await promisify(execFile)(process.execPath, ['node_modules/expo/bin/cli', ...options], { env });
  const scripts = join(folder, '_expo/static/js/android');
  bundle = await readFile(join(scripts, (await readdir(scripts))[0] ?? ''), 'utf8');
  await rm(folder, { recursive: true });
  suite = await startSuite();
}, 600_000); // the very first export compiles everything

afterAll(() => suite?.close());

const session = () => {
  const { idToken, accessToken, refreshToken } = suite.sessions.open(suite.sessions.called(people.india.email));
  return { access_token: idToken, user_access_token: accessToken, refresh_token: refreshToken };
};

test.each([
  { screen: 'introduction', stored: () => ({}), texts: ['Welcome to Zelkora', "Let's start"] },
  { screen: 'home', stored: session, texts: ['Malabar Chai House', 'Organization info'] },
])("the phones' bundle starts and draws its $screen", async ({ stored, texts }) => {
  const phone = startPhone(bundle, suite.url, stored());
  const isDrawn = () => !phone.isLoading() && texts.every((text) => phone.texts().includes(text));
  await vi.waitUntil(() => phone.faults.length > 0 || isDrawn(), { timeout: 30_000 }).catch(() => {});
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  expect(phone.texts()).toEqual(expect.arrayContaining(texts));
});
