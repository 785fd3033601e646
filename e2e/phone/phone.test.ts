/*
 * Exports the Android bundle once, starts the suite's server, and lets a new played phone run that
 * bundle in each test. Tests act by taps on a `PhonePage`, by code run in the app's engine or by
 * events raised on a view. Then they look at the phone's faults, texts and dialogs, or at the
 * calls that reached a played native module. The last tests walk a choice of the tour's lines.
 */
import { register } from 'tsx/cjs/api';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { dependencies } from '../../package.json';
import { exportForPlayedPhone } from '../../scripts/phoneBundle.mjs';
import { people } from '../../suite/demo/demo';
import { type Suite, startSuite } from '../../suite/suite';
import { fewOfEach } from './fewOfEach';
import { linesOn } from './linesOn';
import type { View } from './NativeViews';
import { PhonePage } from './PhonePage';
import { bundleOf, Phone } from './phone';
import { walk } from './walk';

/** The tour's files are found by their folder, and loaded with `require`. */
const stopCompiling = register();

/**
 * Filled by `beforeAll`, so neither can be used while the tests are still being collected.
 */
let suite: Suite;
let bundle: ReturnType<typeof bundleOf>;

beforeAll(async () => {
  // The export has to succeed first, since `bundleOf` reads the file that it leaves.
  expect(await exportForPlayedPhone('android')).toBe(0);
  bundle = bundleOf('android');
  suite = await startSuite();
}, 600_000); // the very first export compiles everything

afterAll(async () => {
  stopCompiling();
  // `suite` is undefined if the export or the start failed; the question mark keeps that first
  // error from being joined by another.
  await suite?.close();
});

/**
 * Opens a new session with each call and names its tokens by the keys under which the app stores
 * them.
 */
const session = () => {
  const { idToken, accessToken, refreshToken } = suite.sessions.open(suite.sessions.called(people.india.email));
  return { access_token: idToken, user_access_token: accessToken, refresh_token: refreshToken };
};

async function start(stored: Record<string, string>, played?: Record<string, object>) {
  const phone = new Phone({ system: 'android', bundle, server: suite.url, stored, played });
  // Lets timers of up to 3 seconds run, by putting the phone's clock forward instead of waiting.
  await phone.rest(3000);
  return phone;
}

/** The app's libraries that may run before the first screen. Notifications are registered for at the end of the splash. */
const librariesAtStart = `
  react react-native expo @expo/metro-runtime @expo/vector-icons expo-font expo-constants expo-application expo-device expo-localization expo-network
  @react-navigation/native @react-navigation/native-stack react-native-screens react-native-safe-area-context react-native-pager-view
  @react-native-async-storage/async-storage expo-secure-store expo-file-system @preeternal/react-native-cookie-manager jwt-decode
  expo-local-authentication expo-notifications expo-in-app-updates
`.split(/\s+/);

/**
 * A new dependency counts as needed later until it is added to the list above.
 */
const laterLibraries = Object.keys(dependencies).filter((name) => !librariesAtStart.includes(name));

/** Of the features: their routes and their data, and the screens on the way. */
function isNeededLater(module: string, screens: string[]) {
  // The slash at the end keeps `expo` from matching `expo-font`.
  if (!module.startsWith('src/features/')) return laterLibraries.some((name) => module.includes(`node_modules/${name}/`));
  const [, , feature, folder = ''] = module.split('/');
  // `src/features/landing/apps/List.tsx` gives `landing/apps`, which is too early unless `screens`
  // names it. A folder with a dot is really a file directly in the feature, such as its routes,
  // and may run, as may `data`.
  return folder !== 'data' && !folder.includes('.') && !['landing/biometricLock', 'landing/forceUpdate', ...screens].includes(`${feature}/${folder}`);
}

// `stored` is a function because this table is built before `beforeAll` has started the suite,
// which `session` needs.
test.each([
  { screen: 'introduction', stored: () => ({}), texts: ['Welcome to Zelkora', "Let's start"], folders: ['auth/introduction'] },
  { screen: 'home', stored: session, texts: ['Malabar Chai House', 'Organization info'], folders: ['landing/landing', 'landing/apps'] },
])("the phones' bundle starts and draws its $screen, and runs nothing that only later screens need", async ({ stored, texts, folders }) => {
  // What the app does when it has nothing else to do comes after the first screen.
  const phone = await start(stored(), { NativeIdleCallbacksCxx: { requestIdleCallback() {} } });
  // Takes the phone's listeners for uncaught errors off the process. It comes before the checks,
  // so that one that fails doesn't leave them behind for the next phone.
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  expect(phone.texts()).toEqual(expect.arrayContaining(texts));
  expect(phone.modulesRun).toContain('src/App.tsx');
  expect(phone.modulesRun.filter((module) => isNeededLater(module, folders))).toEqual([]);
});

test("the phones' bundle opens a form by taps, with what follows the keyboard", async () => {
  const phone = await start(session());
  const page = new PhonePage(phone);
  // The clicks go in this order, as each text is on the screen that the click before it opens.
  for (const text of ['Warehouses', 'Bengaluru Store Room', 'Edit']) await page.getByText(text, { exact: true }).click();
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  expect(phone.texts()).toContain('Manage Row Rack Bin');
  expect(phone.modulesRun.join()).toContain('react-native-keyboard-controller');
});

test('the system fetches the files that the user wants to keep, and the app opens them', async () => {
  const download = vi.fn(async (..._request: unknown[]) => 200);
  const startActivity = vi.fn(async (..._request: unknown[]) => ({}));
  const stored = session();
  // The spies take the place of two native functions; the other functions of these modules still
  // just say that they are done.
  const phone = await start(stored, { Downloads: { download }, ExpoIntentLauncher: { startActivity } });
  const page = new PhonePage(phone);
  // Opens the shortened lists until no such button is left, so that the entry sought below is on
  // the screen.
  while (await page.getByLabel('Show more').count()) await page.getByLabel('Show more').first().click();
  for (const text of ['GST', 'GSTR-3B']) await page.getByText(text, { exact: true }).click();
  await page.getByLabel('Download the workbook').click();
  phone.switchOff();
  expect(phone.faults).toEqual([]);
  const headers = expect.objectContaining({ 'x-access-token': stored.access_token });
  const copy = 'file:///cache/Zelkora/GSTR3.xlsx';
  const type = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  // The system downloads outside the app's own requests, so the token has to be handed over among
  // the headers.
  expect(download).toHaveBeenCalledWith(expect.stringContaining('/form-three/export/excel'), headers, type, 'Zelkora/GSTR3.xlsx', copy);
  expect(startActivity).toHaveBeenCalledWith('android.intent.action.VIEW', expect.objectContaining({ type }));
});

test('a question that Android closes for the next one comes back, until it is answered', async () => {
  const phone = await start({});
  const page = new PhonePage(phone);
  const answered = vi.fn();
  // Three alerts in a row, with no rest between them: Android closes each for the next, which the
  // app hears as `dismissed`. `run` puts `title` and `onPress` among the engine's globals, and
  // each alert takes its own values before the next overwrites them.
  for (const title of ['Use the price?', 'Use the tax?', 'Saved'])
    phone.run("__r('src/platform/alert.tsx').alert(title, '', [{ text: 'OK', onPress }])", { title, onPress: () => answered(title) });
  // The last one shown is answered first, and each answer brings back the one before it. One
  // dialog is open at any time.
  for (const title of ['Saved', 'Use the tax?', 'Use the price?']) {
    expect([phone.dialogs.open.length, await page.getByText(title, { exact: true }).count()]).toEqual([1, 1]);
    await page.getByText('OK', { exact: true }).click();
    expect(answered).toHaveBeenLastCalledWith(title);
  }
  phone.switchOff();
  expect(phone.dialogs.open).toEqual([]);
});

test("a page of the suite leads to the suite's pages inside the app, and to any other in the browser", async () => {
  const openURL = vi.fn(async (_address: string) => {});
  const shouldStartLoadWithLockIdentifier = vi.fn();
  const phone = await start(session(), { IntentAndroid: { openURL }, RNCWebViewModule: { shouldStartLoadWithLockIdentifier } });
  const page = phone.run<string>("__r('src/features/landing/data/webRoutes.ts').BOOKS_WEB_URL.INVOICES");
  phone.run("__r('src/core/navigation/navigation.ts').openRoute('WebScreen', { appType: page })", { page });
  await phone.rest();
  // Searches the drawn trees in depth and takes the first web view.
  const [view] = phone.views.drawn.flatMap(function find(one): View[] {
    return one.name === 'RNCWebView' ? [one] : one.children.flatMap(find);
  });
  const other = 'https://anybody.example/camera';
  // The lock identifiers 1 and 2 tell the two answers apart: the suite's page first, the foreign
  // one second.
  for (const [place, url] of [`${page}/7`, other].entries())
    phone.views.raise(view as View, 'topShouldStartLoadWithRequest', { url, lockIdentifier: place + 1 });
  phone.views.raise(view as View, 'topOpenWindow', { targetUrl: `${other}/new` });
  phone.switchOff();
  expect(shouldStartLoadWithLockIdentifier.mock.calls).toEqual([
    [true, 1],
    [false, 2],
  ]);
  // The refused address goes to the browser, and so does the one for a new window.
  expect(openURL.mock.calls).toEqual([[other], [`${other}/new`]]);
});

test('an attachment opens in an app for its type, whatever its name', async () => {
  const startActivity = vi.fn(async (_action: string, _details: { type: string }) => ({}));
  const phone = await start({}, { ExpoIntentLauncher: { startActivity } });
  // The first two names have spaces, for which Android's own `type` is null, yet their endings
  // must decide. `Backup.old` has no known ending and keeps the type that was passed in.
  for (const name of ['Angebot für Müller & Co.docx', 'Stock list.csv', 'Backup.old'])
    await phone.run(`__r('src/platform/files.ts').files.open(${JSON.stringify(`file:///cache/Zelkora/${encodeURIComponent(name)}`)}, 'application/old')`);
  phone.switchOff();
  expect(startActivity.mock.calls.map(([, { type }]) => type)).toEqual([
    'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    'text/comma-separated-values',
    'application/old',
  ]);
});

// The lines are chosen while tests are collected, so the tour's files must be loadable by then,
// which `register` above sees to. Of ten lines in a feature, those at 0, 5 and 9 are walked.
test.each(fewOfEach(linesOn('android')))("the phones' bundle walks the tour's line $file: $name", async ({ way }) => {
  expect(await walk(way, suite, { system: 'android', bundle })).toEqual([]);
});
