import { checkForUpdate, startUpdate } from 'expo-in-app-updates';
import { Platform } from 'react-native';

export const storeUpdate = {
  /**
   * Looks for a newer version in the store. iOS offers it at once. Android's is given back, for the app to offer: the library
   * would start the app anew as soon as the download has ended, and with it lose what the user is typing.
   */
  async find(): Promise<string | undefined> {
    const { updateAvailable, storeVersion } = await checkForUpdate();
    if (updateAvailable && Platform.OS === 'android') return storeVersion;
    if (updateAvailable) await startUpdate();
    return undefined;
  },
};
