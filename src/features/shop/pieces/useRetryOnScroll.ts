import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** A further page that has failed is asked for again when the user scrolls towards the end. A list that only changes its length asks nothing. */
export function useRetryOnScroll({ failed, next }: { failed?: 'rows' | 'more'; next(): void }) {
  const before = useRef(0);
  return ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const onwards = contentOffset.y > before.current;
    before.current = contentOffset.y;
    if (failed === 'more' && onwards && contentSize.height - contentOffset.y < layoutMeasurement.height * 1.7) next();
  };
}
