const { existsSync } = require('node:fs');
const { join } = require('node:path');

const hasFirebase = ['google-services.json', 'GoogleService-Info.plist'].every((name) => existsSync(join(__dirname, name)));
const needFirebase = ['@react-native-firebase/app', '@react-native-firebase/analytics', '@react-native-firebase/remote-config'];

/** Without the files of a Firebase project its libraries stay out of the phones' builds: they could do nothing, and iPhones' builds would fail. */
module.exports = {
  dependencies: hasFirebase ? {} : Object.fromEntries(needFirebase.map((name) => [name, { platforms: { android: null, ios: null } }])),
};
