/*
 * Builds the native half that a bundle finds when it looks up its modules. The name lists say
 * which modules exist on a system, and `named` makes each from its constants, the answers written
 * here or handed in, and what a test plays. `obliging` then fills the gaps with functions that do
 * nothing. Timed answers go through the phone's clock and web requests through `requests`, so
 * `Phone.rest` can follow both.
 */
import type { Clock } from './Clock';
import type { System } from './phone';
import type { Requests } from './Requests';
import { SharedObject } from './SharedObject';

// What the native half of a build offers to the app's JavaScript, by the names under which it is looked up.
// Whoever adds a library with a native half of its own adds its names here.

const reactNative = {
  both: `AccessibilityInfo AppState Appearance BlobModule Clipboard DeviceEventManager DeviceInfo ExceptionsManager FileReaderModule I18nManager
    ImageLoader KeyboardObserver NativeAnimatedModule NativeDOMCxx NativeIdleCallbacksCxx NativeMicrotasksCxx Networking PlatformConstants
    SoundManager SourceCode StatusBarManager UIManager Vibration WebSocketModule`,
  android: 'DialogManagerAndroid IntentAndroid PermissionsAndroid ShareModule ToastAndroid',
  ios: 'AccessibilityManager ActionSheetManager AlertManager LinkingManager NativeAnimatedTurboModule SettingsManager',
};

/**
 * A module missing from the lists is not offered at all, even if `answers` or `played` has an
 * entry for it.
 */
const libraries = {
  both: `CookieManager RNCAsyncStorage RNCSafeAreaContext RNCWebViewModule RNGoogleSignin RNSModule RNGestureHandlerModule KeyboardController
    BleManager RNMapsAirModule RNViewShot`,
  android: 'RNCDatePicker RNCMaterialDatePicker RNCMaterialTimePicker RNCTimePicker',
  ios: 'RNCDatePicker RNDocumentViewer',
};

const expo = {
  both: `ExpoApplication ExpoAsset ExpoBackgroundNotificationTasksModule ExpoBadgeModule ExpoCamera ExpoClipboard ExpoContacts ExpoContactsNext ExpoDevice
    ExpoDocumentPicker ExpoFetchModule ExpoFontLoader ExpoFontUtils ExpoImageManipulator ExpoInAppUpdates ExpoLocalAuthentication ExpoLocalization
    ExpoLocation ExpoMediaLibraryNext ExpoMediaLibrary ExpoMlkitOcr ExpoNetwork ExpoNotificationCategoriesModule ExpoNotificationPermissionsModule ExpoNotificationPresenter
    ExpoNotificationScheduler ExpoNotificationsEmitter ExpoNotificationsHandlerModule ExpoPrint ExpoPushTokenManager ExpoSecureStore ExpoSharing
    ExpoTopicSubscriptionModule ExponentConstants ExponentImagePicker FileSystem NotificationsServerRegistrationModule PdfPage`,
  android: 'Downloads ExpoIntentLauncher ExpoNotificationChannelGroupManager ExpoNotificationChannelManager ReceiptPrinter',
  ios: 'ExpoAppleAuthentication',
};

/**
 * Android states its size in physical pixels, iOS in points: 1080 by 2340 at a scale of 2.625 is
 * about 411 by 891 units of layout, beside the iPhone's 393 by 852.
 */
const constants: Record<System, Record<string, object>> = {
  android: {
    DeviceInfo: {
      Dimensions: {
        windowPhysicalPixels: { width: 1080, height: 2340, scale: 2.625, fontScale: 1, densityDpi: 420 },
        screenPhysicalPixels: { width: 1080, height: 2340, scale: 2.625, fontScale: 1, densityDpi: 420 },
      },
      isEdgeToEdge: true,
    },
    PlatformConstants: { Version: 36, Release: '16', uiMode: 'normal', reactNativeVersion: { major: 0, minor: 86, patch: 3 } },
  },
  ios: {
    DeviceInfo: { Dimensions: { window: { width: 393, height: 852, scale: 3, fontScale: 1 }, screen: { width: 393, height: 852, scale: 3, fontScale: 1 } } },
    PlatformConstants: { osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone', reactNativeVersion: { major: 0, minor: 86, patch: 3 } },
    SettingsManager: { settings: { AppleLocale: 'en_IN', AppleLanguages: ['en'] } },
    StatusBarManager: { HEIGHT: 47 },
  },
};

/** Views whose libraries don't describe them in JavaScript. */
const olderViews = { AIRMapCallout: {}, AIRMapCalloutSubview: {}, AIRMapCircle: {}, AIRMapMarker: {} };

/** Of Expo's views, what the app sets and hears of. */
const viewConfigs: Record<string, object> = {
  ExpoCamera: {
    validAttributes: { barcodeScannerEnabled: true, enableTorch: true, facing: true },
    directEventTypes: { topCameraReady: { registrationName: 'onCameraReady' }, topBarcodeScanned: { registrationName: 'onBarcodeScanned' } },
  },
};

/**
 * The callback style of the key store: null or nothing as the error means success, and the answer
 * comes second.
 */
type Done = (error?: null, answer?: unknown) => void;

interface Half {
  system: System;
  clock: Clock;
  requests: Requests;
  /**
   * What both key stores hold at the start.
   */
  stored: Record<string, string>;
  /**
   * Collects a text as a fault of the phone instead of throwing.
   */
  fault(text: string): void;
  /** What the phone's device, files and dialogs have to say. */
  answers: Record<string, object>;
  /**
   * Laid over the other answers function by function, so a test can replace one function and keep
   * the rest of its module.
   */
  played: Record<string, object>;
}

/** All functions of a module that nobody plays only say that they are done. */
export function nativeModules({ system, clock, requests, stored, fault, answers: others, played }: Half) {
  // An iPhone drops the tokens of an app that it doesn't know as installed.
  const kept = new Map(Object.entries({ 'preferences/installed': 'true', ...stored }));
  class NativeRequest extends SharedObject {
    /**
     * Resolves to the platform's own response, and counts as under way until then.
     */
    async start(address: string, { method, headers }: { method?: string; headers?: [string, string][] }, body: Uint8Array | null) {
      return requests.fetch(address, { method, headers, body: body as never });
    }
  }
  // Modules written out below replace those of the same name in `others` as a whole; only `played`
  // is merged into them later.
  const answers: Record<string, object> = {
    ...others,
    AppState: { getConstants: () => ({ initialAppState: 'active' }), getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: 'active' }) },
    ExceptionsManager: {
      // The message and at most eleven method names, one to a line.
      reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) =>
        fault([message, ...stack.map(({ methodName }) => methodName)].slice(0, 12).join('\n  in ')),
    },
    ExpoDevice: { deviceType: 1 },
    ExpoFetchModule: { NativeRequest, NativeResponse: SharedObject },
    ExpoNetwork: { getNetworkStateAsync: async () => ({ isConnected: true, isInternetReachable: true, type: 'WIFI' }) },
    ExpoSecureStore: {
      // Shares `kept` with `RNCAsyncStorage`: a key written through one store is found in the
      // other. A missing key gives null.
      getValueWithKeyAsync: async (key: string) => kept.get(key) ?? null,
      // The text comes before the key here, the reverse of the usual order.
      setValueWithKeyAsync: async (text: string, key: string) => void kept.set(key, text),
      deleteValueWithKeyAsync: async (key: string) => void kept.delete(key),
    },
    NativeAnimatedModule: {
      startAnimatingNode(_id: number, _node: number, { iterations, frames = [] }: { iterations?: number; frames?: unknown[] }, ended?: (end: object) => void) {
        // An animation draws no steps but ends after 16 ms a frame: 60 frames end at 960 ms on the
        // phone's clock. One that repeats without end (-1) sets no timer, as it would keep the
        // phone from resting.
        if (iterations !== -1) clock.set(frames.length * 16, () => ended?.({ finished: true }));
      },
    },
    NativeIdleCallbacksCxx: {
      // Idle time comes 50 ms later on the phone's clock, so work put off by the app starts while
      // somebody waits in `rest`.
      requestIdleCallback: (run: (deadline: object) => void) => clock.set(50, () => run({ didTimeout: false, timeRemaining: () => 50 })),
    },
    NativeMicrotasksCxx: { queueMicrotask },
    Networking: requests.networking[system],
    RNCAsyncStorage: {
      // One pair for each key, in the order asked, with null for a missing one. `done` is called
      // before the function returns.
      multiGet: (keys: string[], done: Done) =>
        done(
          null,
          keys.map((key) => [key, kept.get(key) ?? null]),
        ),
      multiSet(pairs: [string, string][], done: Done) {
        for (const [key, text] of pairs) kept.set(key, text);
        done();
      },
      multiRemove(keys: string[], done: Done) {
        for (const key of keys) kept.delete(key);
        done();
      },
      getAllKeys: (done: Done) => done(null, [...kept.keys()]),
    },
  };
  // The same object under its second name, which the iOS list has.
  answers.NativeAnimatedTurboModule = answers.NativeAnimatedModule as object;

  // Later spreads win: constants, then `answers`, then `played`. The merge is shallow, and a
  // `getConstants` in either of the last two replaces the one made here. Splitting at white space
  // lets the lists run over several lines.
  const named = (names: Record<System | 'both', string>) =>
    Object.fromEntries(
      `${names.both} ${names[system]}`
        .split(/\s+/)
        .map((name) => [name, obliging({ getConstants: () => constants[system][name] ?? {}, ...answers[name], ...played[name] })]),
    );
  return {
    olderViews,
    // React Native's feature flags keep their defaults where the phone names no others.
    reactNative: { ...named(reactNative), ...named(libraries), NativeReactNativeFeatureFlagsCxx: {} },
    expo: {
      modules: named(expo),
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      // A view without an entry gets empty lists instead of undefined.
      getViewConfig: (name: string) => ({ validAttributes: {}, directEventTypes: {}, ...viewConfigs[name] }),
    },
  };
}

/** Has every function that it is asked for. */
export function obliging(module: object) {
  return new Proxy(module, { get: (own, name) => (name in own || name === 'then' ? Reflect.get(own, name) : async () => undefined) });
}
