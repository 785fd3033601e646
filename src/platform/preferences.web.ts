/*
 * Keeps the settings in `localStorage`, under the same prefixed keys as on a phone.
 */
import { inOrder } from './keyValueStore';

const group = 'preferences/';

export const preferences = inOrder({
  get: (key) => localStorage.getItem(group + key),
  set: (key, text) => localStorage.setItem(group + key, text),
  remove: (key) => localStorage.removeItem(group + key),
});
