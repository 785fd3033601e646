import { applicationId } from 'expo-application';
import Constants from 'expo-constants';
import { Linking, Platform } from 'react-native';
import { mayOpen } from './linkSchemes';

const { ios, android } = Constants.expoConfig ?? {};

/** What leads out of the app. Where nothing on the phone can open it, the app simply stays. */
export const links = {
  /** A web page, a mail to write or a number to call. */
  open(address: string): void {
    if (mayOpen(address)) follow(address);
  },
  /** The app's own page in the system's settings. */
  openSettings(): void {
    Linking.openSettings().catch(() => {});
  },
  /** The app's page in the system's store. */
  openStore(): void {
    const page = Platform.OS === 'ios' ? ios?.appStoreUrl : (android?.playStoreUrl ?? `https://play.google.com/store/apps/details?id=${applicationId}`);
    if (page) follow(page);
  },
};

function follow(address: string) {
  Linking.openURL(address).catch(() => {});
}
