import { hasFirebase } from './firebase';

/** Values that the maintainers change without a new version. */
export const remoteConfiguration = {
  /** Brings the newest values into force; fails when they can't be had. */
  async fetch(): Promise<void> {
    if (!(await hasFirebase())) return;
    const { fetchAndActivate, getRemoteConfig } = await import('@react-native-firebase/remote-config');
    await fetchAndActivate(getRemoteConfig());
  },
  /** Empty for a key without a value. */
  async text(key: string): Promise<string> {
    if (!(await hasFirebase())) return '';
    const { getRemoteConfig, getString } = await import('@react-native-firebase/remote-config');
    return getString(getRemoteConfig(), key);
  },
};
