import { useState } from 'react';
import { PanResponder } from 'react-native';
import { useLatest } from '@/core/screen/useLatest';

/** The handlers of a view that is pulled down to close what it belongs to. */
export function useSwipeDown(close: () => void) {
  const latest = useLatest(close);
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 8 && dy > 1.5 * Math.abs(dx),
      onPanResponderRelease: (_, { dy, vy }) => (dy > 60 || vy > 0.3) && latest()(),
    }),
  );
  return responder.panHandlers;
}
