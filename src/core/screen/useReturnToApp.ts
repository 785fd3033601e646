import { useEffect, useEffectEvent } from 'react';
import { appState } from '@/platform/appState';

/** Runs when the app comes back to the front. A system dialog that covered it for a moment doesn't count. */
export function useReturnToApp(onReturn: () => unknown) {
  const handle = useEffectEvent(() => void onReturn());
  useEffect(() => {
    let isAway = false;
    const subscription = appState.onChange((state) => {
      if (state === 'active' && isAway) handle();
      if (state !== 'inactive') isAway = state === 'background';
    });
    return () => subscription.remove();
  }, []);
}
