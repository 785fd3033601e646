/*
 * Encrypts texts with AES-GCM and keeps them in IndexedDB. Each operation first waits for `open`,
 * which shares one database and one key among all calls. `set` stores the sealed bytes together
 * with their start value, without which `get` could not decrypt them.
 */
import { answerOf, openDatabase } from './indexedDatabase';
import { inOrder } from './keyValueStore';

const algorithm = 'AES-GCM';
let opened: Promise<{ database: IDBDatabase; key: CryptoKey }> | undefined;

/** Tokens and secrets, encrypted with a key that the browser keeps and never gives out. */
export const protectedStore = inOrder({
  async get(name) {
    const { database, key } = await open();
    const stored = await answerOf<{ start: Uint8Array<ArrayBuffer>; sealed: ArrayBuffer } | undefined>(
      database.transaction('secrets').objectStore('secrets').get(name),
    );
    if (!stored) return null;
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: algorithm, iv: stored.start }, key, stored.sealed));
  },
  async set(name, text) {
    const { database, key } = await open();
    // GCM must not use a start value twice under one key, so each write draws a new one, even for
    // the same name.
    const start = crypto.getRandomValues(new Uint8Array(12));
    const sealed = await crypto.subtle.encrypt({ name: algorithm, iv: start }, key, new TextEncoder().encode(text));
    // The transaction opens only after the encryption, since IndexedDB ends one that has no
    // request pending.
    await answerOf(database.transaction('secrets', 'readwrite').objectStore('secrets').put({ start, sealed }, name));
  },
  async remove(name) {
    const { database } = await open();
    await answerOf(database.transaction('secrets', 'readwrite').objectStore('secrets').delete(name));
  },
});

function open() {
  // Calls made during the opening share its promise; a failed one is forgotten, so that the next
  // call tries again.
  opened ??= prepare().catch((failure) => {
    opened = undefined;
    throw failure;
  });
  return opened;
}

async function prepare() {
  const database = await openDatabase('protected', ['secrets', 'keys']);
  // Made before the transaction, which would not outlast the wait for it, and dropped if a key is
  // already stored.
  const fresh = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt']);
  // One transaction looks and stores, so that two windows opened at once agree on one key.
  const keys = database.transaction('keys', 'readwrite').objectStore('keys');
  const known = await answerOf<CryptoKey | undefined>(keys.get('key'));
  if (!known) await answerOf(keys.put(fresh, 'key'));
  return { database, key: known ?? fresh };
}
