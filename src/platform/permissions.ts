import type { PermissionResponse } from 'expo';
// biome-ignore lint/correctness/useReactNativePlatformComponents: asked behind a look at the system's version
import { PermissionsAndroid, Platform, type Rationale } from 'react-native';

export type Permission = 'camera' | 'photos' | 'contacts' | 'location' | 'bluetooth' | 'storage';
/** Blocked: the system no longer asks, only its settings can change the answer. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked';

const { BLUETOOTH_CONNECT, CAMERA, WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;

/** Each library is loaded when its permission is first asked for. */
const questions: Record<Permission, (reason?: Rationale) => Promise<PermissionAnswer>> = {
  async camera(reason) {
    if (Platform.OS === 'android') return askAndroid(CAMERA, reason);
    return answerOf(await (await import('expo-camera')).Camera.requestCameraPermissionsAsync());
  },
  photos: async () => answerOf(await (await import('expo-media-library')).requestPermissionsAsync(false, ['photo'])),
  contacts: async () => answerOf(await (await import('expo-contacts')).requestPermissionsAsync()),
  location: async () => answerOf(await (await import('expo-location')).requestForegroundPermissionsAsync()),
  // Android 12 brought the first of these questions, and Android 10 ended the second one.
  bluetooth: async () => (androidVersion() >= 31 ? askAndroid(BLUETOOTH_CONNECT) : 'granted'),
  storage: async () => (androidVersion() < 29 ? askAndroid(WRITE_EXTERNAL_STORAGE) : 'granted'),
};

export const permissions = {
  /** Asks the user where the system still does, and answers with what holds now. Android first shows the `reason` to somebody who has refused once. */
  ask: (permission: Permission, reason?: Rationale): Promise<PermissionAnswer> => questions[permission](reason),
};

function answerOf({ granted, canAskAgain }: PermissionResponse): PermissionAnswer {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

async function askAndroid(permission: typeof BLUETOOTH_CONNECT, reason?: Rationale): Promise<PermissionAnswer> {
  const answer = await PermissionsAndroid.request(permission, reason);
  return answer === 'never_ask_again' ? 'blocked' : answer;
}

/** iPhones ask about neither, like the one Android between the two. */
function androidVersion() {
  return Platform.OS === 'android' ? Number(Platform.Version) : 30;
}
