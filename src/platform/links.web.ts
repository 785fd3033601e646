/*
 * Opens addresses in a new tab once `mayOpen` accepts them, and `noopener` keeps the opened page
 * from reaching this one; the store's page passes the same check.
 */
import Constants from 'expo-constants';
import { mayOpen } from './linkSchemes';
import type { links as phone } from './links';

const { android } = Constants.expoConfig ?? {};

export const links: typeof phone = {
  open(address) {
    if (mayOpen(address)) window.open(address, '_blank', 'noopener');
  },
  /** No page may open the browser's own settings. */
  openSettings() {},
  openStore() {
    links.open(android?.playStoreUrl ?? `https://play.google.com/store/apps/details?id=${android?.package}`);
  },
};
