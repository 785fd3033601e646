import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { BiometricLockScreen } from '../biometricLock/BiometricLockScreen';

/** Locks the app when it comes back from the background. A system dialog that covered it for a moment doesn't count. */
export function useRelock() {
  useEffect(() => {
    let before = appState.current();
    const subscription = appState.onChange((state) => {
      if (before.includes('background') && state === 'active') BiometricLockScreen.lockScreen();
      before = state;
    });
    return () => subscription.remove();
  }, []);
}
