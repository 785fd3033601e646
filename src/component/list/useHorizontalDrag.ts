import { useState } from 'react';
import { Animated, PanResponder, Platform } from 'react-native';
import { useLatest } from '@/core/screen/useLatest';

interface HorizontalDrag {
  enabled?: boolean;
  onMove(distance: number): void;
  /** A quick flick has gone its way even if it was short. */
  onRelease(direction: -1 | 0 | 1): void;
  /** How far to drag before letting go counts. */
  threshold: number;
}

/** The handlers of a view that follows a finger or a mouse sideways and leaves vertical scrolling alone. */
export function useHorizontalDrag(drag: HorizontalDrag) {
  const latest = useLatest(drag);
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => latest().enabled !== false && Math.abs(dx) > 8 && Math.abs(dx) > 1.5 * Math.abs(dy),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dx }) => latest().onMove(dx),
      onPanResponderRelease(_, { dx, vx }) {
        if (Platform.OS === 'web') ignoreClick();
        const counts = Math.abs(dx) > latest().threshold || Math.abs(vx) > 0.3;
        latest().onRelease(counts ? (Math.sign(dx) as -1 | 0 | 1) : 0);
      },
      onPanResponderTerminate: () => latest().onRelease(0),
    }),
  );
  return responder.panHandlers;
}

/** A browser takes a drag that ends on the button where it began for a click. */
export function ignoreClick() {
  const ignore = (event: Event) => event.stopPropagation();
  document.addEventListener('click', ignore, true);
  setTimeout(() => document.removeEventListener('click', ignore, true));
}

export function slideTo(position: Animated.Value, toValue: number) {
  Animated.spring(position, { toValue, bounciness: 0, speed: 16, useNativeDriver: Platform.OS !== 'web' }).start();
}

/** Browsers would scroll the page or mark its text instead. */
export const draggable = { userSelect: 'none', touchAction: 'pan-y' } as const;
