import { useEffect, useEffectEvent } from 'react';
import { appState } from '@/platform/appState';

/** Runs when the app comes back to the front, and hears how long it was away, in ms. A system dialog that covered it for a moment doesn't count. */
export function useReturnToApp(onReturn: (away: number) => unknown) {
  const handle = useEffectEvent((away: number) => void onReturn(away));
  useEffect(() => {
    let left: number | undefined;
    const subscription = appState.onChange((state) => {
      if (state === 'active' && left) handle(Date.now() - left);
      if (state !== 'inactive') left = state === 'background' ? Date.now() : undefined;
    });
    return () => subscription.remove();
  }, []);
}
