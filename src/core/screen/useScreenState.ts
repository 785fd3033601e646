import { useRef, useState } from 'react';

/**
 * What a screen shows. `update` merges a patch, redraws and returns the new state, so that the request that follows
 * uses what was just set. What builds on the old state passes a function: two quick answers would otherwise lose one.
 */
export function useScreenState<State extends object>(initial: () => State) {
  const [state, show] = useState(initial);
  const latest = useRef(state);
  const [update] = useState(() => <Key extends keyof State>(patch: Pick<State, Key> | ((latest: State) => Pick<State, Key>)): State => {
    latest.current = { ...latest.current, ...(typeof patch === 'function' ? patch(latest.current) : patch) };
    show(latest.current);
    return latest.current;
  });
  return [state, update] as const;
}
