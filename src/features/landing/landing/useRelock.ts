import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { lockGate } from '@/platform/lockGate';
import { BiometricLockScreen } from '../biometricLock/BiometricLockScreen';

/** Locks the app when it comes back from the background. A system dialog that covered it for a moment doesn't count. */
export function useRelock() {
  useEffect(() => {
    let before = appState.current();
    const subscription = appState.onChange((state) => {
      const returns = before.includes('background') && state === 'active';
      before = state;
      if (state === 'background') lockGate.close('background');
      if (returns) void BiometricLockScreen.lockScreen().finally(() => before === 'active' && lockGate.open('background'));
    });
    return () => {
      subscription.remove();
      lockGate.open('background');
    };
  }, []);
}
