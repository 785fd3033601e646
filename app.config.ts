import { existsSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { withAndroidStyles, withAppBuildGradle, withGradleProperties, withMainApplication, withPodfileProperties } from 'expo/config-plugins';

const identifier = process.env.APP_IDENTIFIER ?? 'example.zelkora.app';
const storeNumber = process.env.APP_STORE_ID;
const firebase = { android: './google-services.json', ios: './GoogleService-Info.plist' };
const hasFirebase = existsSync(firebase.android) && existsSync(firebase.ios);
const firebasePlugin: [string, object] = ['@react-native-firebase/app', { ios: { disableSPM: true } }];
const googleSignIn = '@react-native-google-signin/google-signin';
const googleClient = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID?.replace('.apps.googleusercontent.com', '');

// The compiler spares phones needless drawing. Browsers only serve development and tests, and it would double their builds.
const reactCompiler = !process.env.FOR_BROWSER;

const ownAddresses = `ERP_URL ERP_WEB_UI_URL PEOPLE_VEXA_URL CRM_VEXA_URL CRM_VEXA_CONTACT_URL MRP_WEB_UI_URL WEBSITE_URL MARKETING_FORM_URL
  TRANSLATION_URL PRINT_URL NETWORK_TIME_URL MAP_LINK_URL`.split(/\s+/);
// Gradle and Xcode put the app's code into a build with "export:embed".
const buildsForPhone = process.argv.some((word) => /^(run(:android|:ios)?|export:embed)$/.test(word)) && /expo/.test(process.argv[1] ?? '');
if (buildsForPhone && !process.env.EXPO_PUBLIC_SUITE_URL && ownAddresses.some((name) => !process.env[`EXPO_PUBLIC_${name}`])) {
  console.error('Set EXPO_PUBLIC_SUITE_URL to the address of the suite: without it a phone reaches no server. See README.md.');
  process.exit(1);
}

const why = {
  camera: 'Scan barcodes, documents, receipts and business cards, and take pictures of products.',
  photos: 'Add pictures to your profile, products and documents.',
  savedPhotos: 'Save pictures of attachments and reports to your photos.',
  contacts: 'Invite people and take over their names and numbers.',
  location: 'Clock in and out at your place of work.',
  bluetooth: 'Print documents on a receipt printer.',
  face: 'Unlock the app without typing your password.',
};

const config: ExpoConfig = {
  name: 'Zelkora',
  slug: 'zelkora',
  version: '1.0.0',
  orientation: 'default',
  icon: './assets/icon.png',
  scheme: 'zelkora',
  android: {
    package: identifier,
    versionCode: Number(process.env.APP_BUILD_NUMBER ?? 1),
    adaptiveIcon: { foregroundImage: './assets/icon.png', backgroundColor: '#2C1F47' },
    permissions: ['VIBRATE', 'BLUETOOTH_CONNECT'],
    // Libraries bring these along for what the app doesn't use of them.
    blockedPermissions: [
      'android.permission.WRITE_CONTACTS',
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECEIVE_BOOT_COMPLETED',
      'android.permission.ACCESS_WIFI_STATE',
      'com.google.android.gms.permission.AD_ID',
    ],
    playStoreUrl: `https://play.google.com/store/apps/details?id=${identifier}`,
    ...(hasFirebase && { googleServicesFile: firebase.android }),
  },
  ios: {
    bundleIdentifier: identifier,
    buildNumber: process.env.APP_BUILD_NUMBER ?? '1',
    supportsTablet: true,
    userInterfaceStyle: 'light',
    usesAppleSignIn: true,
    infoPlist: { NSBluetoothAlwaysUsageDescription: why.bluetooth, ...(storeNumber && { AppStoreID: storeNumber }) },
    ...(storeNumber && { appStoreUrl: `https://apps.apple.com/app/id${storeNumber}` }),
    ...(hasFirebase && { googleServicesFile: firebase.ios }),
  },
  experiments: { reactCompiler },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-apple-authentication',
    'expo-font',
    // No language that is written from right to left is offered, and a phone that is set to one would mirror half of each screen.
    ['expo-localization', { supportsRTL: false }],
    'expo-notifications',
    'expo-secure-store',
    'expo-sharing',
    '@react-native-community/datetimepicker',
    ['expo-camera', { cameraPermission: why.camera, microphonePermission: false, recordAudioAndroid: false }],
    ['expo-contacts', { contactsPermission: why.contacts }],
    ['expo-image-picker', { photosPermission: why.photos, cameraPermission: why.camera, microphonePermission: false }],
    ['expo-local-authentication', { faceIDPermission: why.face }],
    [
      'expo-location',
      { locationWhenInUsePermission: why.location, locationAlwaysPermission: false, locationAlwaysAndWhenInUsePermission: false, motionUsagePermission: false },
    ],
    // For the scanners' own grid of photos. Google Play wants READ_MEDIA_IMAGES justified.
    ['expo-media-library', { photosPermission: why.photos, savePhotosPermission: why.savedPhotos, granularPermissions: ['photo'] }],
    // Google's recogniser doesn't link for the simulators of newer Macs.
    ['expo-mlkit-ocr', { iosEngine: 'vision' }],
    ['react-native-maps', { androidGoogleMapsApiKey: process.env.EXPO_PUBLIC_ANDROID_MAPS_KEY }],
    // Analytics and remote configuration need the project's own files, which are not part of the repository (react-native.config.js).
    ...(hasFirebase ? [firebasePlugin] : []),
    // An iPhone's app that doesn't know the address by which Google leads back to it ends at the sign-in.
    ...(googleClient
      ? [[googleSignIn, { iosUrlScheme: `com.googleusercontent.apps.${googleClient}` }] as [string, object]]
      : hasFirebase
        ? [googleSignIn]
        : []),
  ],
};

/** The app has one look, a light one: with the dark theme of Android, typed texts and dialogs would be white on white. */
function alwaysLight(app: ExpoConfig) {
  const started = withMainApplication(app, (file) => {
    const { contents } = file.modResults;
    const start = 'super.onCreate()\n';
    const light = '    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)\n';
    if (!contents.includes(start)) throw new Error('The Android project starts in another way now.');
    if (!contents.includes(light)) file.modResults.contents = contents.replace(start, start + light);
    return file;
  });
  // Until the app draws, Android would stretch the template's picture over the whole screen.
  return withAndroidStyles(started, (file) => {
    const items = file.modResults.resources.style?.flatMap(({ item }) => item) ?? [];
    for (const item of items) if (item.$.name === 'android:windowBackground') item._ = '@android:color/white';
    return file;
  });
}

/** Settings and cached answers share a database on Android, which holds no more than 6 MB unless told otherwise. */
function roomForCache(app: ExpoConfig) {
  return withGradleProperties(app, (file) => {
    const key = 'AsyncStorage_db_size_in_MB';
    file.modResults = [...file.modResults.filter((line) => line.type !== 'property' || line.key !== key), { type: 'property', key, value: '50' }];
    return file;
  });
}

/** The template signs releases with a debug key that everybody has. Gradle reads ours from the environment, so no password is written down. */
function ownReleaseKey(app: ExpoConfig) {
  const signing = `
android {
    def keystore = System.getenv('ANDROID_KEYSTORE')
    if (keystore) {
        signingConfigs {
            release {
                storeFile file(keystore)
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD') ?: System.getenv('ANDROID_KEYSTORE_PASSWORD')
            }
        }
        buildTypes.release.signingConfig = signingConfigs.release
    }
}
`;
  return withAppBuildGradle(app, (file) => {
    const { contents } = file.modResults;
    if (contents.includes(signing)) return file;
    const debugKey = /(buildTypes \{[\s\S]*?release \{\n)(?:\s*\/\/.*\n)*\s*signingConfig signingConfigs\.debug\n/;
    if (!debugKey.test(contents)) throw new Error('The Android project signs its releases in another way now.');
    file.modResults.contents = contents.replace(debugKey, '$1') + signing;
    return file;
  });
}

/** Firebase's libraries for iPhones can only be linked as static frameworks. */
function linkFirebase(app: ExpoConfig) {
  return withPodfileProperties(app, (file) => {
    if (hasFirebase) file.modResults['ios.useFrameworks'] = 'static';
    return file;
  });
}

export default linkFirebase(ownReleaseKey(roomForCache(alwaysLight(config))));
