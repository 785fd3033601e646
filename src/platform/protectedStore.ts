import * as SecureStore from 'expo-secure-store';
import { inOrder } from './keyValueStore';

/** Tokens and secrets, encrypted at rest with a key that the system holds. */
export const protectedStore = inOrder({
  get: (key) => SecureStore.getItemAsync(key),
  // An iPhone may lock itself while the app still renews its session: the new tokens must not be lost then.
  set: (key, text) => SecureStore.setItemAsync(key, text, { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }),
  remove: (key) => SecureStore.deleteItemAsync(key),
});
