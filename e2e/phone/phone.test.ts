import { execFile } from 'node:child_process';
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { dependencies } from '../../package.json';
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
  await promisify(execFile)(process.execPath, ['node_modules/expo/bin/cli', ...options], { env: { ...env, NAMED_MODULES: '1' } });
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

/** The app's libraries that may run before the first screen. Notifications are registered for at the end of the splash. */
const librariesAtStart = `
  react react-native expo @expo/metro-runtime @expo/vector-icons expo-font expo-constants expo-application expo-device expo-localization expo-network
  @react-navigation/native @react-navigation/native-stack react-native-screens react-native-safe-area-context react-native-pager-view
  @react-native-async-storage/async-storage expo-secure-store expo-file-system @preeternal/react-native-cookie-manager jwt-decode
  expo-local-authentication expo-notifications expo-in-app-updates
`.split(/\s+/);

const laterLibraries = Object.keys(dependencies).filter((name) => !librariesAtStart.includes(name));

/** Of the features: their routes and their data, and the screens on the way. */
function isNeededLater(module: string, screens: string[]) {
  if (!module.startsWith('src/features/')) return laterLibraries.some((name) => module.includes(`node_modules/${name}/`));
  const [, , feature, folder = ''] = module.split('/');
  return folder !== 'data' && !folder.includes('.') && !['landing/biometricLock', 'landing/forceUpdate', ...screens].includes(`${feature}/${folder}`);
}

test.each([
  { screen: 'introduction', stored: () => ({}), texts: ['Welcome to Zelkora', "Let's start"], folders: ['auth/introduction'] },
  { screen: 'home', stored: session, texts: ['Malabar Chai House', 'Organization info'], folders: ['landing/landing', 'landing/apps'] },
])("the phones' bundle starts and draws its $screen, and runs nothing that only later screens need", async ({ stored, texts, folders }) => {
  const phone = startPhone(bundle, suite.url, stored());
  const isDrawn = () => !phone.isLoading() && texts.every((text) => phone.texts().includes(text));
  await vi.waitUntil(() => phone.faults.length > 0 || isDrawn(), { timeout: 30_000 }).catch(() => {});
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  expect(phone.texts()).toEqual(expect.arrayContaining(texts));
  expect(phone.modulesRun).toContain('src/App.tsx');
  expect(phone.modulesRun.filter((module) => isNeededLater(module, folders))).toEqual([]);
});

test("the phones' bundle opens a form by taps, with what follows the keyboard", async () => {
  const phone = startPhone(bundle, suite.url, session());
  for (const text of ['Warehouses', 'Bengaluru Store Room', 'Edit', 'Manage Row Rack Bin']) {
    await vi.waitUntil(() => phone.faults.length > 0 || phone.texts().includes(text), { timeout: 30_000 }).catch(() => {});
    expect(phone.faults).toEqual([]);
    expect(phone.texts()).toContain(text);
    phone.press(text);
  }
  phone.switchOff();
  expect(phone.modulesRun.join()).toContain('react-native-keyboard-controller');
});

test('the system fetches the files that the user wants to keep, and the app opens them', async () => {
  const download = vi.fn(async (..._request: unknown[]) => 200);
  const startActivity = vi.fn(async (..._request: unknown[]) => ({}));
  const stored = session();
  const phone = startPhone(bundle, suite.url, stored, { Downloads: { download }, ExpoIntentLauncher: { startActivity } });
  // Tapped until it helps: what follows too soon on another tap counts as its second half.
  const press = (text: string, hasHelped: () => boolean) => {
    const isDone = () => {
      phone.press(text);
      return phone.faults.length > 0 || hasHelped();
    };
    return vi.waitUntil(isDone, { timeout: 30_000, interval: 500 });
  };
  const shows = (text: string) => () => phone.texts().includes(text);
  await press('Show more', shows('GST'));
  await press('GST', shows('GSTR-3B'));
  await press('GSTR-3B', shows('Download the workbook'));
  await press('Download the workbook', () => startActivity.mock.calls.length > 0);
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  const headers = expect.objectContaining({ 'x-access-token': stored.access_token });
  const copy = 'file:///cache/Zelkora/GSTR3.xlsx';
  const type = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  expect(download).toHaveBeenCalledWith(expect.stringContaining('/form-three/export/excel'), headers, type, 'Zelkora/GSTR3.xlsx', copy);
  expect(startActivity).toHaveBeenCalledWith('android.intent.action.VIEW', expect.objectContaining({ type }));
});

test('an attachment opens in an app for its type, whatever its name', async () => {
  const startActivity = vi.fn(async (_action: string, _details: { type: string }) => ({}));
  const phone = startPhone(bundle, suite.url, {}, { ExpoIntentLauncher: { startActivity } });
  for (const name of ['Angebot für Müller & Co.docx', 'Stock list.csv', 'Backup.old'])
    await phone.run(`__r('src/platform/files.ts').files.open(${JSON.stringify(`file:///cache/Zelkora/${encodeURIComponent(name)}`)}, 'application/old')`);
  phone.switchOff();
  expect(startActivity.mock.calls.map(([, { type }]) => type)).toEqual([
    'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    'text/comma-separated-values',
    'application/old',
  ]);
});
