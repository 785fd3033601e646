import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that the app can do without, apart from all others. */
export interface CacheStore {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(keys: string[]): Promise<void>;
  keys(): Promise<string[]>;
  /** What is asked for later finds nothing of what was there before. */
  clear(): Promise<void>;
}

export function cacheStore(name: string): CacheStore {
  const folder = `${name}/`;
  let cleared = Promise.resolve();
  const keys = async () => (await AsyncStorage.getAllKeys()).filter((key) => key.startsWith(folder)).map((key) => key.slice(folder.length));
  const remove = (removed: string[]) => AsyncStorage.multiRemove(removed.map((key) => folder + key));
  const clear = () => {
    cleared = keys().then(remove);
    return cleared;
  };
  return {
    get: (key) => cleared.then(() => AsyncStorage.getItem(folder + key)),
    async set(key, text) {
      await cleared;
      try {
        await AsyncStorage.setItem(folder + key, text);
      } catch (failure) {
        // Android limits the storage, which holds the settings too: they must not fail for want of room.
        await clear();
        throw failure;
      }
    },
    remove,
    keys,
    clear,
  };
}
