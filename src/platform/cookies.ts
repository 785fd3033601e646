import CookieManager, { type Cookie } from '@preeternal/react-native-cookie-manager';

/** The cookies that the app's web views share. */
export interface Cookies {
  /** Keeps the cookie beyond the end of the app, for every page below each address. */
  write(cookie: { name: string; value: string }, addresses: string[]): Promise<void>;
  remove(name: string, addresses: string[]): Promise<void>;
  /** Ends when everything written or removed has reached the disk. */
  flush(): Promise<void>;
}

export const cookies: Cookies = {
  write: (cookie, addresses) => set({ ...cookie, version: '1', expires: '2032-05-30T12:30:00.00-05:00' }, addresses),
  // Removing by name needs a web view that is newer than many phones have; an expired cookie goes away everywhere.
  remove: (name, addresses) => set({ name, value: '', expires: '2000-01-01T00:00:00.000Z' }, addresses),
  flush: () => CookieManager.flush(),
};

async function set(cookie: Cookie, addresses: string[]) {
  await Promise.all(
    addresses.map((address) => CookieManager.set(address, { ...cookie, path: '/', secure: /^https:/i.test(address) }, { iosCookieStore: 'webKit' })),
  );
}
