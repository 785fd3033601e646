// What the native half of an Android build offers to the app's JavaScript, by the names under which it is looked up.
// Whoever adds a library with a native half of its own adds its names here.

const reactNative = `AccessibilityInfo AppState Appearance BlobModule Clipboard DeviceEventManager DeviceInfo DialogManagerAndroid ExceptionsManager
  FileReaderModule I18nManager ImageLoader IntentAndroid KeyboardObserver NativeAnimatedModule NativeDOMCxx NativeIdleCallbacksCxx
  NativeMicrotasksCxx Networking PermissionsAndroid PlatformConstants ShareModule SoundManager SourceCode StatusBarManager ToastAndroid
  UIManager Vibration WebSocketModule`;

const libraries = `CookieManager RNCAsyncStorage RNCDatePicker RNCMaterialDatePicker RNCMaterialTimePicker RNCSafeAreaContext RNCTimePicker
  RNCWebViewModule RNGoogleSignin RNSModule RNGestureHandlerModule KeyboardController`;

const expo = `Downloads ExpoApplication ExpoAsset ExpoBackgroundNotificationTasksModule ExpoBadgeModule ExpoCamera ExpoContacts ExpoContactsNext ExpoDevice
  ExpoFetchModule ExpoFontLoader ExpoFontUtils ExpoImageManipulator ExpoInAppUpdates ExpoIntentLauncher ExpoLocalAuthentication ExpoLocalization
  ExpoLocation ExpoNetwork ExpoNotificationCategoriesModule ExpoNotificationChannelGroupManager ExpoNotificationChannelManager
  ExpoNotificationPermissionsModule ExpoNotificationPresenter ExpoNotificationScheduler ExpoNotificationsEmitter ExpoNotificationsHandlerModule
  ExpoPushTokenManager ExpoSecureStore ExpoSharing ExpoTopicSubscriptionModule ExponentConstants ExponentImagePicker FileSystem
  NotificationsServerRegistrationModule PdfPage`;

const size = { width: 1080, height: 2340, scale: 2.625, fontScale: 1, densityDpi: 420 };

const constants: Record<string, object> = {
  AppState: { initialAppState: 'active' },
  DeviceInfo: { Dimensions: { windowPhysicalPixels: size, screenPhysicalPixels: size }, isEdgeToEdge: true },
  PlatformConstants: { Version: 36, Release: '16', uiMode: 'normal', reactNativeVersion: { major: 0, minor: 86, patch: 3 } },
};

/** `played` has the functions whose answers the start depends on; all others only say that they are done. */
export function nativeModules(played: Record<string, object>) {
  const named = (names: string) =>
    Object.fromEntries(names.split(/\s+/).map((name) => [name, obliging({ getConstants: () => constants[name] ?? {}, ...played[name] })]));
  // React Native's feature flags keep their defaults where the phone names no others.
  return { reactNative: { ...named(`${reactNative} ${libraries}`), NativeReactNativeFeatureFlagsCxx: {} }, expo: named(expo) };
}

/** Has every function that it is asked for. */
export function obliging(module: object) {
  return new Proxy(module, { get: (own, name) => (name in own || name === 'then' ? Reflect.get(own, name) : async () => undefined) });
}
