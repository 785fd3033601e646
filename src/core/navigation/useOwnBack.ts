import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/core/screen/useLatest';
import { device } from '@/platform/device';

export type Screen = Pick<NavigationProp<ParamListBase>, 'setOptions' | 'isFocused' | 'getParent'>;

/** How many parts of a screen want its back at the moment. */
const wanted = new WeakMap<Screen, number>();

function count(screen: Screen, more: 1 | -1) {
  const holders = (wanted.get(screen) ?? 0) + more;
  wanted.set(screen, holders);
  screen.setOptions({ gestureEnabled: !holders });
  // The first screen of a nested stack is swiped away with the stack.
  const outer: Screen | undefined = screen.getParent();
  if (outer) count(outer, more);
}

/** While `active`, the iPhone's swipe doesn't close the screen: it would pass by what `ScreenFrame`'s `onBack` does, or asks. */
export function useHeldSwipe(active: boolean) {
  const screen = useContext(NavigationContext);
  useEffect(() => {
    if (!active || !screen) return;
    count(screen, 1);
    return () => count(screen, -1);
  }, [active, screen]);
}

/**
 * While `active`, the device's back does what the screen says in place of closing it: turn a page back, or nothing while
 * it waits. The way out of a screen is `ScreenFrame`'s `onBack`.
 */
export function useOwnBack(active: boolean, back: () => void) {
  const screen = useContext(NavigationContext);
  const latest = useLatest(back);
  useHeldSwipe(active);
  useEffect(() => {
    if (!active || !screen) return;
    const key = device.onBack(() => {
      if (!screen.isFocused()) return false;
      latest()();
      return true;
    });
    return () => key.remove();
  }, [active, screen, latest]);
}
