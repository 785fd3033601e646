const { existsSync } = require('node:fs');
const { join } = require('node:path');

const hasFirebase = ['google-services.json', 'GoogleService-Info.plist'].every((name) => existsSync(join(__dirname, name)));

/** Libraries whose native half stays out of the phones' builds. */
const leftOut = [
  // The app uses the half that is written in JavaScript.
  'mixpanel-react-native',
  // Without the files of a Firebase project they could do nothing, and iPhones' builds would fail.
  ...(hasFirebase ? [] : ['@react-native-firebase/app', '@react-native-firebase/analytics', '@react-native-firebase/remote-config']),
];

module.exports = {
  dependencies: {
    ...Object.fromEntries(leftOut.map((name) => [name, { platforms: { android: null, ios: null } }])),
    // Android reaches receipt printers through modules/receipt-printer.
    'react-native-ble-manager': { platforms: { android: null } },
    // Android opens a file in the app that it has for the type.
    '@react-native-documents/viewer': { platforms: { android: null } },
  },
};
