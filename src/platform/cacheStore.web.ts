/*
 * Keeps the texts of each named cache in a browser database of that name, with a single table.
 * Every operation is one request in a transaction of its own.
 */
import type { CacheStore } from './cacheStore';
import { answerOf, openDatabase } from './indexedDatabase';

const table = 'texts';

/** The browser's plain storage refuses a few megabytes; its database doesn't, and keeps requests in their order. */
export function cacheStore(name: string): CacheStore {
  let opened: Promise<IDBDatabase> | undefined;
  const ask = async <Value>(mode: IDBTransactionMode, question: (texts: IDBObjectStore) => IDBRequest<Value>) => {
    // Opened at the first request; the promise is kept, so requests made at the same time share
    // one opening.
    opened ??= openDatabase(name, [table]);
    return answerOf(question((await opened).transaction(table, mode).objectStore(table)));
  };
  return {
    // The database answers undefined for an unknown key, where callers expect null.
    get: async (key) => (await ask<string | undefined>('readonly', (texts) => texts.get(key))) ?? null,
    set: async (key, text) => void (await ask('readwrite', (texts) => texts.put(text, key))),
    remove: async (keys) => void (await Promise.all(keys.map((key) => ask('readwrite', (texts) => texts.delete(key))))),
    keys: async () => (await ask('readonly', (texts) => texts.getAllKeys())) as string[],
    clear: () => ask('readwrite', (texts) => texts.clear()),
  };
}
