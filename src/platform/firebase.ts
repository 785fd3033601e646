import { TurboModuleRegistry } from 'react-native';

/** False in a build made without a Firebase project: its services are not there (react-native.config.js), or would throw. */
export async function hasFirebase(): Promise<boolean> {
  if (!TurboModuleRegistry.get('NativeRNFBTurboApp')) return false;
  const { getApps } = await import('@react-native-firebase/app');
  return getApps().length > 0;
}
