import * as SecureStore from 'expo-secure-store';
import { inOrder } from './keyValueStore';

/** Tokens and secrets, encrypted at rest with a key that the system holds. */
export const protectedStore = inOrder({
  get: (key) => SecureStore.getItemAsync(key),
  set: (key, text) => SecureStore.setItemAsync(key, text),
  remove: (key) => SecureStore.deleteItemAsync(key),
});
