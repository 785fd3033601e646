import { useEffect, useRef, useState } from 'react';
import { PanResponder } from 'react-native';

/** The handlers of a view that is pulled down to close what it belongs to. */
export function useSwipeDown(close: () => void) {
  const newest = useRef(close);
  useEffect(() => {
    newest.current = close;
  });
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 8 && dy > 1.5 * Math.abs(dx),
      onPanResponderRelease: (_, { dy, vy }) => (dy > 60 || vy > 0.3) && newest.current(),
    }),
  );
  return responder.panHandlers;
}
