import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/core/screen/useLatest';
import { device } from '@/platform/device';

type Screen = Pick<NavigationProp<ParamListBase>, 'setOptions' | 'isFocused'>;

/** How many parts of a screen want its back at the moment. */
const wanted = new WeakMap<Screen, number>();

function holdGesture(screen: Screen, more: 1 | -1) {
  const holders = (wanted.get(screen) ?? 0) + more;
  wanted.set(screen, holders);
  screen.setOptions({ gestureEnabled: !holders });
}

/** While `active`, the device's back does what the screen says in place of closing it: turn a page back, or nothing while it waits. */
export function useOwnBack(active: boolean, back: () => void) {
  const screen = useContext(NavigationContext);
  const latest = useLatest(back);
  useEffect(() => {
    if (!active || !screen) return;
    holdGesture(screen, 1);
    const key = device.onBack(() => {
      if (!screen.isFocused()) return false;
      latest()();
      return true;
    });
    return () => {
      key.remove();
      holdGesture(screen, -1);
    };
  }, [active, screen, latest]);
}
