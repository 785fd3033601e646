/*
 * Hands settings to AsyncStorage by way of `inOrder`, under prefixed keys: 'theme' is stored as
 * 'preferences/theme'.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { inOrder } from './keyValueStore';

const group = 'preferences/';

/** Plain settings, kept as texts. */
export const preferences = inOrder({
  get: (key) => AsyncStorage.getItem(group + key),
  set: (key, text) => AsyncStorage.setItem(group + key, text),
  remove: (key) => AsyncStorage.removeItem(group + key),
});
