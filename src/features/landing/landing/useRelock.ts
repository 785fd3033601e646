import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { lockGate } from '@/platform/lockGate';
import { BiometricLockScreen } from '../biometricLock/BiometricLockScreen';

/** Locks the app when it comes back from the background. A system dialog that covered it for a moment doesn't count. */
export function useRelock() {
  useEffect(() => {
    let isAway = appState.current() === 'background';
    const subscription = appState.onChange((state) => {
      if (state === 'background') {
        isAway = true;
        lockGate.close('background');
      } else if (state === 'active' && isAway) {
        isAway = false;
        void BiometricLockScreen.lockScreen().finally(() => isAway || lockGate.open('background'));
      }
    });
    return () => {
      subscription.remove();
      lockGate.open('background');
    };
  }, []);
}
