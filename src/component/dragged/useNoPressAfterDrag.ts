import { useEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';

const slack = 8;

/** What is dragged with a mouse stays under it, so a browser takes the drag for a click too. Answers the ref of the view in which it shall not. */
export function useNoPressAfterDrag() {
  const area = useRef<View>(null);
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = area.current as unknown as HTMLElement;
    let start: MouseEvent | undefined;
    const down = (event: MouseEvent) => {
      start = event;
    };
    const click = (event: MouseEvent) => {
      if (start && event.detail > 0 && Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY) > slack) event.stopPropagation();
      start = undefined;
    };
    element.addEventListener('pointerdown', down, true);
    element.addEventListener('click', click, true);
    return () => {
      element.removeEventListener('pointerdown', down, true);
      element.removeEventListener('click', click, true);
    };
  }, []);
  return area;
}
