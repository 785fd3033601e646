/*
 * Runs the exported iOS bundle on played iPhones, against one suite server that the tests share.
 * Each test hands `start` the native modules it wants to play, calls the app's own modules inside
 * the bundle through `__r`, and then checks what the played modules, the phone's texts or the
 * server received. The export has to come first, since the bundle is read from its result. Each
 * phone is switched off by the test that started it.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { exportForPlayedPhone } from '../../scripts/phoneBundle.mjs';
import { people } from '../../suite/demo/demo';
import { type Suite, startSuite } from '../../suite/suite';
import { PhonePage } from './PhonePage';
import { bundleOf, Phone } from './phone';
import { SharedObject } from './SharedObject';

let suite: Suite;
let bundle: ReturnType<typeof bundleOf>;

// The export may take up to ten minutes. If it answers anything but 0, the tests stop here instead
// of running on a bundle that doesn't fit the code.
beforeAll(async () => {
  expect(await exportForPlayedPhone('ios')).toBe(0);
  bundle = bundleOf('ios');
  suite = await startSuite();
}, 600_000);

// The suite is undefined if the export failed before it was started.
afterAll(() => suite?.close());

/** The tokens of the owner's first or another organisation. */
function tokens(place = 0) {
  const owner = suite.sessions.called(people.india.email);
  return suite.sessions.open(owner, owner.memberships[place]?.tenantId);
}

async function start(played: Record<string, object>) {
  const { idToken, accessToken, refreshToken } = tokens();
  // The names cross over: the app's `access_token` holds the id token, and the access token goes
  // under `user_access_token`. With these stored, no test has to sign in.
  const stored = { access_token: idToken, user_access_token: accessToken, refresh_token: refreshToken };
  const phone = new Phone({ system: 'ios', bundle, server: suite.url, stored, played });
  await phone.rest(3000);
  return phone;
}

test('an iPhone tells of a missing connection above an open sheet, each time', async () => {
  const network = { isConnected: true, isInternetReachable: true };
  // Replaced as soon as the app listens; until then a change reaches nobody. Just the latest
  // listener is kept.
  let tell = (_state: typeof network) => {};
  const addListener = (_event: string, listener: typeof tell) => {
    tell = listener;
    return { remove() {} };
  };
  // Changes the one object that getNetworkStateAsync also answers with, so that an app that asks
  // and an app that listens learn the same.
  const connect = (is: boolean) => tell(Object.assign(network, { isConnected: is, isInternetReachable: is }));
  const phone = await start({ ExpoNetwork: { addListener, getNetworkStateAsync: async () => network } });
  phone.run("__r('src/core/navigation/navigation.ts').openRoute('ProductDetailScreen', { viewType: 'CREATE' })");
  await phone.rest();
  const page = new PhonePage(phone);
  await page.getByTestId('taxRateSelectTextAction').click();
  await page.getByText('custom tax').click();
  await page.getByTestId('textInputViewCustomTaxName').fill('Cess');
  await page.getByTestId('textInputViewCustomTaxRate').fill('5');
  // The connection goes after the form is filled, so that it is the saving that fails. The first
  // "Try Again" is still without a connection and must bring the message back; the second one
  // succeeds.
  connect(false);
  await page.getByTestId('customTaxAddTaxAction').click();
  await page.getByText('Try Again').click();
  expect(phone.texts()).toContain('No Internet Connection');
  connect(true);
  await page.getByText('Try Again').click();
  expect(phone.texts()).not.toContain('No Internet Connection');
  // Neither of the two tries without a connection may have reached the server, and the last one
  // must not be sent twice.
  expect(suite.sent('POST v1/taxes')).toHaveLength(1);
  phone.switchOff();
  expect(phone.faults).toEqual([]);
});

test('an alert that an iPhone leaves above the lock is answered after the unlock', async () => {
  const alertWithArgs = vi.fn((_alert: { buttons: object[] }, _answer: (button: string) => void) => {});
  const phone = await start({ AlertManager: { alertWithArgs } });
  const remove = vi.fn();
  // Answers the alert shown last with '0', the key of its first button. After the unlock the same
  // call therefore answers the second alert, not the first.
  const press = () => alertWithArgs.mock.lastCall?.[1]('0');
  phone.run("__r('src/platform/alert.tsx').alert('Delete?', '', [{ text: 'Yes', onPress: remove }])", { remove });
  phone.run("__r('src/platform/lockGate.ts').lockGate.close('lock')");
  // The answer comes while the lock is closed: it must not delete anything, and the alert may not
  // be shown again before the lock opens.
  press();
  expect(remove).not.toHaveBeenCalled();
  expect(alertWithArgs).toHaveBeenCalledTimes(1);
  phone.run("__r('src/platform/lockGate.ts').lockGate.open('lock')");
  expect(alertWithArgs).toHaveBeenCalledTimes(2);
  press();
  phone.switchOff();
  expect(remove).toHaveBeenCalledOnce();
});

test('an iPhone shows a file itself, and offers to other apps what it cannot show', async () => {
  // The first preview is refused and later ones succeed. So the order of the files below matters:
  // Books.bak comes first and has to be shared, and the pay slip is then shown.
  const viewDocument = vi.fn(async (_address: string) => null).mockRejectedValueOnce(new Error('No preview'));
  const shareAsync = vi.fn(async (_address: string) => {});
  const phone = await start({ RNDocumentViewer: { viewDocument }, ExpoSharing: { shareAsync } });
  const [backup, slip] = ['file:///documents/Zelkora/Books.bak', 'file:///documents/Zelkora/Pay%20slip.pdf'];
  // One after the other, as the refusal falls on whichever file is previewed first.
  for (const file of [backup, slip]) await phone.run("__r('src/platform/files.ts').files.open(file, '')", { file });
  phone.switchOff();
  expect([viewDocument.mock.lastCall?.[0], shareAsync.mock.calls.map(([file]) => file)]).toEqual([slip, [backup]]);
});

/** A phone's storage with these files. */
function storage(files: Set<string>) {
  // The slash keeps a folder from matching others that merely begin with its name. Folders are not
  // stored: one exists as long as a file lies in it.
  const within = (folder: string) => [...files].filter((file) => file.startsWith(`${folder}/`));
  class Entry extends SharedObject {
    readonly uri: string;
    constructor(uri: string) {
      super();
      // Without its closing slash, a folder's address can be compared with the paths in `files`.
      this.uri = uri.replace(/\/$/, '');
    }
    validatePath() {}
    get exists() {
      return files.has(this.uri) || within(this.uri).length > 0;
    }
    delete() {
      // Deleting a folder takes along all that lies below it.
      for (const file of [this.uri, ...within(this.uri)]) files.delete(file);
    }
  }
  class Folder extends Entry {
    listAsRecords() {
      const names = new Set(within(this.uri).map((file) => file.slice(this.uri.length + 1).split('/')[0]));
      return [...names].map((name) => ({ uri: `${this.uri}/${name}`, isDirectory: !files.has(`${this.uri}/${name}`) }));
    }
  }
  return { FileSystemFile: Entry, FileSystemDirectory: Folder, cacheDirectory: 'file:///cache', documentDirectory: 'file:///documents' };
}

test('a change of organisation leaves no copy of what was shared, printed or photographed, but for a picture that is being sent', async () => {
  // Lies outside both the cache and the documents, so it must stay even once it has been sent.
  const own = 'file:///photos/own.jpg';
  const staying = ['file:///documents/Zelkora/tenant_1_1.jpg', 'file:///documents/forms/logo.png', 'file:///cache/fonts/icons.ttf', own];
  const sent = 'file:///cache/ImagePicker/sent.jpg';
  const going = ['documents/Zelkora/Invoice.pdf', 'cache/shared/Invoice.pdf', 'cache/Print/1.pdf', 'cache/Document.pdf', 'cache/ImagePicker/old.jpg'];
  const files = new Set([...staying, sent, ...going.map((path) => `file:///${path}`)]);
  const phone = await start({ FileSystem: storage(files) });
  let arrive = (_answer: object) => {};
  const send = () =>
    new Promise((done) => {
      arrive = done;
    });
  // Not awaited, as it can't end before `arrive` is called further down.
  phone.run("void __r('src/core/session/leftovers.ts').outlasting([sent, own], send)", { sent, own, send });
  // Tokens of the owner's second membership: storing them is what changes the organisation.
  phone.run("void __r('src/core/session/storedSession.ts').saveTokens(tokens)", { tokens: tokens(1) });
  await phone.rest();
  // A set keeps the order in which it was filled, so the lists can be compared as they are.
  expect([...files]).toEqual([...staying, sent]);
  arrive({ success: true });
  await phone.rest();
  phone.switchOff();
  // With the sending over, its copy in the cache goes as well, while the user's own photo stays.
  expect([...files]).toEqual(staying);
});
