export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  getMany(keys: string[]): Promise<(string | null)[]>;
  /** Ends when the text is stored; fails when it could not be. */
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

interface Backend {
  get(key: string): Promise<string | null> | string | null;
  set(key: string, text: string): Promise<void> | void;
  remove(key: string): Promise<void> | void;
}

/** A store whose requests take effect in the order in which they were made, also while an earlier one still runs. */
export function inOrder(backend: Backend): KeyValueStore {
  let last: Promise<unknown> = Promise.resolve();
  const next = <Value>(request: () => Promise<Value> | Value): Promise<Value> => {
    const answer = last.then(request);
    last = answer.catch(() => {});
    return answer;
  };
  return {
    get: (key) => next(() => backend.get(key)),
    getMany: (keys) => next(() => Promise.all(keys.map((key) => backend.get(key)))),
    set: (key, text) => next(() => backend.set(key, text)),
    remove: (key) => next(() => backend.remove(key)),
  };
}
