import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createContext, runInContext, Script } from 'node:vm';
import type { SimulatedDevice } from '../../src/platform/simulatedDevice';
import { Clock } from './Clock';
import { NativeViews, safeArea, textsIn, type View } from './NativeViews';
import { nativeModules } from './nativeModules';
import { PlayedDevice } from './PlayedDevice';
import { PlayedFiles } from './PlayedFiles';
import { Requests } from './Requests';
import { SystemDialogs } from './SystemDialogs';

export type System = 'android' | 'ios';

type Define = (code: (...values: unknown[]) => void, name: string, imports: unknown) => void;
type Callable = { emit(event: string, answer: unknown[]): void; runApplication(name: string, options: object): void };

const HermesInternal = { hasPromise: () => true, getRuntimeProperties: () => ({}) };
/** What the engine brings. The bundle must do without the rest of Node. */
const hermes = { HermesInternal, TextEncoder, atob, btoa, queueMicrotask };

const uncaught = ['uncaughtException', 'unhandledRejection'];

export interface Setup {
  system: System;
  /** Compiled once for all phones of a process. */
  bundle: Script;
  /** The address of the stand-in. */
  server: string;
  /** What the app kept since its last start. */
  stored?: Record<string, string>;
  device?: SimulatedDevice;
  /** Further native modules, or functions of them. */
  played?: Record<string, object>;
}

/** What `scripts/phoneBundle.mjs` has built. */
export function bundleOf(system: System) {
  const folder = join('dist-played', system, '_expo/static/js', system);
  return new Script(readFileSync(join(folder, readdirSync(folder)[0] ?? ''), 'utf8'), { filename: `${system}.bundle` });
}

/** Runs a bundle as a phone does, on a played native half. Nothing in it moves but while somebody waits in `rest`. */
export class Phone {
  readonly faults: string[] = [];
  readonly modulesRun: string[] = [];
  readonly clock = new Clock();
  readonly views: NativeViews;
  readonly dialogs = new SystemDialogs();
  private readonly device: PlayedDevice;
  private readonly requests: Requests;
  private readonly context: object;
  private readonly callable: Record<string, () => Callable> = {};
  private readonly fault = (thrown: unknown) => {
    const text = (thrown as Error)?.stack ?? String(thrown);
    if (!this.faults.includes(text)) this.faults.push(text);
  };

  constructor({ system, bundle, server, stored = {}, device = {}, played = {} }: Setup) {
    const { clock, fault } = this;
    this.views = new NativeViews(
      (run) => clock.set(0, run),
      fault,
      (view) => this.tellOf(view),
      system === 'ios',
    );
    this.requests = new Requests(server, (event, answer) => this.emit(event, answer));
    const files = new PlayedFiles(this.requests);
    this.device = new PlayedDevice(device, clock, files);
    const answers = { ...this.device.modules, ...this.dialogs.modules, FileSystem: files.module };
    const modules = nativeModules({ system, clock, requests: this.requests, stored, fault, answers, played });
    this.context = createContext({
      ...hermes,
      ...clock.globals,
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({ ...modules.olderViews }),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
      RN$registerCallableModule: (name: string, module: () => Callable) => Object.assign(this.callable, { [name]: module }),
      nativeModuleProxy: modules.reactNative,
      nativeFabricUIManager: this.views.manager,
      nativeLoggingHook: (text: string, level: number) => void (level > 2 && fault(`Logged as an error: ${text}`)),
      expo: modules.expo,
      __nativeComponentRegistry__hasComponent: () => true,
      now: () => clock.now,
    });
    this.run('Date.now = now');
    // Nothing runs on the UI thread here. Worklets refuse to copy Node's objects, so these pass for the phone's own.
    this.run("__workletsModuleProxy = __reanimatedModuleProxy = new Proxy({}, { get: (_, name) => () => name !== 'synchronizableGetBlocking' && [] })");
    const own = this.run<ObjectConstructor>('Object');
    own.getPrototypeOf = (value: object) => (Object.getPrototypeOf(value) === Object.prototype ? own.prototype : Object.getPrototypeOf(value));
    this.watchModules();

    for (const event of uncaught) process.on(event, fault);
    bundle.runInContext(this.context);
    if (this.faults.length === 0) this.callable.AppRegistry?.().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  }

  private tellOf(view: View) {
    const raise = (event: string, details: object) => this.views.raise(view, event, details);
    // Nothing is drawn inside before the phone has said which part of the screen its own bars leave free.
    if (view.name === 'RNCSafeAreaProvider') raise('topInsetsChange', safeArea);
    if (view.name === 'RNCWebView') raise('topLoadingFinish', { url: 'about:blank', title: '', loading: false });
    // A page that is to be printed tells how tall it is.
    if (view.props.injectedJavaScript) raise('topMessage', { url: 'about:blank', data: '1200' });
    if (/^(AIRMap|RNMapsMapView)$/.test(view.name)) raise('topMapReady', {});
    if (view.name.startsWith('ViewManagerAdapter_ExpoCamera')) this.device.look(raise, () => this.views.newest(view));
  }

  /** Runs code in the app's engine. */
  run<Answer = unknown>(code: string, values: object = {}) {
    Object.assign(this.context, values);
    return runInContext(code, this.context) as Answer;
  }

  emit(event: string, answer: unknown) {
    this.callable.RCTDeviceEventEmitter?.().emit(event, answer as unknown[]);
  }

  /** Ends when the app has nothing left to do. Timers up to this length are not waited for: the clock is put forward. */
  async rest(longestTimer = 1000) {
    // A loader or a countdown never rests, so both have an end here.
    const end = this.clock.now + longestTimer + 2000;
    for (;;) {
      await new Promise(setImmediate);
      if (this.requests.underWay.size) await Promise.race(this.requests.underWay).catch(() => {});
      else if (!this.runNext(longestTimer, end)) return;
    }
  }

  /** Its faults are those of the phone that throws them. */
  private runNext(longest: number, end: number) {
    try {
      return this.clock.runNext(longest, end);
    } catch (thrown) {
      this.fault(thrown);
      return true;
    }
  }

  /** The bundle hands each module's code to `__d`, and runs it when it is first imported. */
  private watchModules() {
    let define: Define;
    const defineWatched: Define = (code, name, imports) => {
      const watched = (...values: unknown[]) => {
        this.modulesRun.push(name);
        code(...values);
      };
      define(watched, name, imports);
    };
    Object.defineProperty(this.context, '__d', {
      get: () => defineWatched,
      set: (original) => {
        define = original;
      },
    });
  }

  texts = () => this.views.drawn.flatMap(textsIn);

  switchOff() {
    for (const event of uncaught) process.off(event, this.fault);
  }
}
