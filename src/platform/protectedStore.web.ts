import { inOrder } from './keyValueStore';

const algorithm = 'AES-GCM';
let opened: Promise<{ database: IDBDatabase; key: CryptoKey }> | undefined;

/** Tokens and secrets, encrypted with a key that the browser keeps and never gives out. */
export const protectedStore = inOrder({
  async get(name) {
    const { database, key } = await open();
    const stored = await answer<{ start: Uint8Array<ArrayBuffer>; sealed: ArrayBuffer } | undefined>(
      database.transaction('secrets').objectStore('secrets').get(name),
    );
    if (!stored) return null;
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: algorithm, iv: stored.start }, key, stored.sealed));
  },
  async set(name, text) {
    const { database, key } = await open();
    const start = crypto.getRandomValues(new Uint8Array(12));
    const sealed = await crypto.subtle.encrypt({ name: algorithm, iv: start }, key, new TextEncoder().encode(text));
    await answer(database.transaction('secrets', 'readwrite').objectStore('secrets').put({ start, sealed }, name));
  },
  async remove(name) {
    const { database } = await open();
    await answer(database.transaction('secrets', 'readwrite').objectStore('secrets').delete(name));
  },
});

function open() {
  opened ??= prepare().catch((failure) => {
    opened = undefined;
    throw failure;
  });
  return opened;
}

async function prepare() {
  const request = indexedDB.open('protected', 1);
  request.onupgradeneeded = () => {
    request.result.createObjectStore('secrets');
    request.result.createObjectStore('keys');
  };
  const database = await answer(request);
  const fresh = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt']);
  // One transaction looks and stores, so that two windows opened at once agree on one key.
  const keys = database.transaction('keys', 'readwrite').objectStore('keys');
  const known = await answer<CryptoKey | undefined>(keys.get('key'));
  if (!known) await answer(keys.put(fresh, 'key'));
  return { database, key: known ?? fresh };
}

function answer<Value>(request: IDBRequest<Value>) {
  return new Promise<Value>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
