import { type RefObject, useEffect } from 'react';
import { Platform, type View } from 'react-native';

/** A browser scrolls even a clipping frame to show what gets the focus. The sheet's handle would then be out of sight, with no way to scroll back. */
export function useUnscrolledFrame(area: RefObject<View | null>, handleTestID: string) {
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = area.current as unknown as HTMLElement;
    const putBack = ({ target }: Event) => {
      if (target instanceof HTMLElement && target.querySelector(`[data-testid="${handleTestID}"]`)) target.scrollTop = 0;
    };
    element.addEventListener('scroll', putBack, true);
    return () => element.removeEventListener('scroll', putBack, true);
  }, [area, handleTestID]);
}
