import { createContext, runInContext } from 'node:vm';
import { nativeModules, obliging } from './nativeModules';

/** By which the app knows a view again when something happens to it. Worklets copy views, but for what stands under a symbol. */
const handle = Symbol('handle');

interface View {
  props: { text?: string; accessibilityLabel?: string };
  children: View[];
  [handle]: unknown;
}

type Done = (error?: null, answer?: unknown) => void;
type Define = (code: (...values: unknown[]) => void, name: string, imports: unknown) => void;
type Callable = { emit(event: string, answer: unknown[]): void; runApplication(name: string, options: object): void };

/** What Expo's native classes are made of. */
class SharedObject {
  addListener() {
    return { remove() {} };
  }
  async start() {}
}

const types: Record<string, string> = {
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  csv: 'text/comma-separated-values',
};

class StoredFile extends SharedObject {
  constructor(readonly uri: string) {
    super();
    if (/[[\]|]/.test(uri)) throw new Error(`Illegal character in path: ${uri}`);
  }
  /** Android looks at the ending of plain names only. */
  get type() {
    const name = decodeURIComponent(this.uri.split('/').pop() ?? '');
    return (/^[\w.()%-]+$/.test(name) && types[name.split('.').pop() ?? '']) || null;
  }
  validatePath() {}
  create() {}
}

const HermesInternal = { hasPromise: () => true, getRuntimeProperties: () => ({}) };
/** What the engine brings. The bundle must do without the rest of Node. */
const hermes = { HermesInternal, TextEncoder, atob, btoa, performance, queueMicrotask, clearTimeout, clearInterval, clearImmediate };

const uncaught = ['uncaughtException', 'unhandledRejection'];
const safeArea = { frame: { x: 0, y: 0, width: 411, height: 891 }, insets: { top: 24, bottom: 24, left: 0, right: 0 } };

/** The address that the bundle is built with. It never changes, so that builds can use their cache; a relative address fails, as on a phone. */
export const builtFor = 'https://suite.test';

/** Runs a bundle as an Android phone does, on a played native half. `stored` is what the app kept since its last start; `played` are further native modules. */
export function startPhone(bundle: string, server: string, stored: Record<string, string>, played: Record<string, object> = {}) {
  const faults: string[] = [];
  const fault = (thrown: unknown) => faults.push((thrown as Error)?.stack ?? String(thrown));
  const callable: Record<string, () => Callable> = {};
  let on = true;
  let requests = 0;
  let drawn: View[] = [];
  let waiting: unknown[] = [];
  let raise: (view: unknown, event: string, details: object) => void;

  const whileOn =
    <Rest extends unknown[], Timer>(schedule: (run: () => void, ...rest: Rest) => Timer) =>
    (run: (now: number) => void, ...rest: Rest) =>
      schedule(() => on && run(performance.now()), ...rest);

  async function sendRequest(method: string, address: string, id: number, headers: [string, string][], data: { string?: string }) {
    const emit = (event: string, ...answer: unknown[]) => on && callable.RCTDeviceEventEmitter?.().emit(event, [id, ...answer]);
    requests++;
    try {
      const answer = await fetch(address.replace(builtFor, server), { method, headers, body: data.string });
      const text = await answer.text();
      emit('didReceiveNetworkResponse', answer.status, Object.fromEntries(answer.headers), address);
      emit('didReceiveNetworkData', text);
      emit('didCompleteNetworkResponse', null, false);
    } catch (error) {
      emit('didCompleteNetworkResponse', String(error), false);
    }
    requests--;
  }

  const modules = nativeModules({
    ExceptionsManager: {
      reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) =>
        faults.push([message, ...stack.map(({ methodName }) => methodName)].slice(0, 12).join('\n  in ')),
    },
    ExpoDevice: { deviceType: 1 },
    ExpoFetchModule: { NativeRequest: SharedObject, NativeResponse: SharedObject },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'en-IN', languageCode: 'en', regionCode: 'IN' }] },
    ExpoNetwork: { getNetworkStateAsync: async () => ({ isConnected: true, isInternetReachable: true, type: 'WIFI' }) },
    ExpoSecureStore: { getValueWithKeyAsync: async (key: string) => stored[key] ?? null },
    FileSystem: { FileSystemFile: StoredFile, FileSystemDirectory: StoredFile, cacheDirectory: 'file:///cache' },
    NativeMicrotasksCxx: { queueMicrotask },
    Networking: { sendRequest },
    // What the app writes isn't kept: the run ends with the first screen.
    RNCAsyncStorage: {
      multiGet(keys: string[], done: Done) {
        const pairs = keys.map((key) => [key, stored[key] ?? null]);
        done(null, pairs);
      },
      multiSet: (_pairs: unknown, done: Done) => done(),
      multiRemove: (_keys: unknown, done: Done) => done(),
    },
    ...played,
  });

  const views = obliging({
    registerEventHandler(handler: typeof raise) {
      raise = handler;
    },
    createNode(_tag: number, name: string, _root: number, props: object | null, ofView: unknown): View {
      if (name === 'RNCSafeAreaProvider') waiting.push(ofView);
      return { props: props ?? {}, children: [], [handle]: ofView };
    },
    cloneNodeWithNewChildren: (view: View) => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, props: object) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) => ({ ...view, props: { ...view.props, ...props }, children: [] }),
    appendChild: (view: View, child: View) => void view.children.push(child),
    createChildSet: () => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot(_root: number, set: View[]) {
      drawn = set;
      // Nothing is drawn inside before the phone has said which part of the screen its own bars leave free.
      for (const view of waiting) setTimeout(() => raise(view, 'topInsetsChange', safeArea));
      waiting = [];
    },
  });

  const phone = createContext({
    ...hermes,
    setTimeout: whileOn(setTimeout),
    setInterval: whileOn(setInterval),
    setImmediate: whileOn(setImmediate),
    requestAnimationFrame: whileOn((run) => setTimeout(run, 16)),
    cancelAnimationFrame: clearTimeout,
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$registerCallableModule: (name: string, module: () => Callable) => Object.assign(callable, { [name]: module }),
    nativeModuleProxy: modules.reactNative,
    nativeFabricUIManager: views,
    expo: { modules: modules.expo, EventEmitter: SharedObject, NativeModule: SharedObject, SharedObject, SharedRef: SharedObject, getViewConfig: () => ({}) },
  });

  // Nothing runs on the UI thread here. Worklets refuse to copy Node's objects, so these pass for the phone's own.
  runInContext(
    "__workletsModuleProxy = __reanimatedModuleProxy = new Proxy({}, { get: (_, name) => () => name !== 'synchronizableGetBlocking' && [] })",
    phone,
  );
  const own = runInContext('Object', phone);
  own.getPrototypeOf = (value: object) => (Object.getPrototypeOf(value) === Object.prototype ? own.prototype : Object.getPrototypeOf(value));

  // The bundle hands each module's code to `__d`, and runs it when it is first imported.
  const modulesRun: string[] = [];
  let define: Define;
  const defineWatched: Define = (code, name, imports) => {
    const watched = (...values: unknown[]) => {
      modulesRun.push(name);
      code(...values);
    };
    define(watched, name, imports);
  };
  Object.defineProperty(phone, '__d', {
    get: () => defineWatched,
    set: (original) => {
      define = original;
    },
  });

  for (const event of uncaught) process.on(event, fault);
  runInContext(bundle, phone, { filename: 'index.android.bundle' });
  if (faults.length === 0) callable.AppRegistry?.().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  const pathTo = (text: string, views: View[]): View[] => {
    for (const view of views) {
      if (view.props.text === text || view.props.accessibilityLabel === text) return [view];
      const path = pathTo(text, view.children);
      if (path.length) return [...path, view];
    }
    return [];
  };
  const textsIn = ({ props, children }: View): string[] =>
    [props.text, props.accessibilityLabel, ...children.flatMap(textsIn)].filter((text) => text !== undefined);
  return {
    faults,
    modulesRun,
    texts: () => drawn.flatMap(textsIn),
    /** Presses the button that bears this text or label. */
    press(text: string) {
      for (const view of pathTo(text, drawn).filter(({ props }) => props.text === undefined)) raise(view[handle], 'topClick', {});
    },
    isLoading: () => requests > 0,
    /** Runs code within the app; `__r('src/…')` answers one of its modules. */
    run: <Answer>(code: string): Answer => runInContext(code, phone) as Answer,
    switchOff() {
      on = false;
      for (const event of uncaught) process.off(event, fault);
    },
  };
}
