import { useSyncExternalStore } from 'react';

/** State that is kept outside of React. Only those who watch it are drawn again when it changes. */
export class Store<State extends object> {
  private readonly watchers = new Set<() => void>();

  constructor(private state: State) {}

  readonly get = () => this.state;

  set(patch: Partial<State>) {
    if ((Object.keys(patch) as (keyof State)[]).every((key) => Object.is(patch[key], this.state[key]))) return;
    this.state = { ...this.state, ...patch };
    for (const watcher of this.watchers) watcher();
  }

  readonly watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };
}

export const useStore = <State extends object>(store: Store<State>) => useSyncExternalStore(store.watch, store.get);
