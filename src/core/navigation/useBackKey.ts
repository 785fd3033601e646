import { useEffect } from 'react';
import { device } from '@/platform/device';
import { navigationRef } from './navigation';

/** The back key closes the newest screen, unless something on it closes first. */
export function useBackKey() {
  useEffect(() => {
    const key = device.onBack(() => {
      if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
      navigationRef.goBack();
      return true;
    });
    return () => key.remove();
  }, []);
}
