import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useLatest } from '@/core/screen/useLatest';
import { device } from '@/platform/device';

/** While `active`, the device's back does what the screen says in place of closing it: turn a page back, or nothing while it waits. */
export function useOwnBack(active: boolean, back: () => void) {
  const navigation = useNavigation();
  const latest = useLatest(back);
  useEffect(() => {
    if (!active) return;
    navigation.setOptions({ gestureEnabled: false });
    const key = device.onBack(() => {
      if (!navigation.isFocused()) return false;
      latest()();
      return true;
    });
    return () => {
      key.remove();
      navigation.setOptions({ gestureEnabled: true });
    };
  }, [active, navigation, latest]);
}

/** The device's back waits while something is sent: whoever opened the screen must learn how it ended. */
export const useBackAfterSending = (sending: boolean) => useOwnBack(sending, () => {});
