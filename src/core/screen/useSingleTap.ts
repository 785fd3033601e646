import { useEffect, useRef, useState } from 'react';
import { preventDoubleTap } from './preventDoubleTap';

/** A button's handler that one tap runs once; it always runs the newest handler of the screen, with the arguments of the tap that counted. */
export function useSingleTap<Values extends unknown[]>(handler: (...values: Values) => void, window?: number) {
  const newest = useRef(handler);
  useEffect(() => {
    newest.current = handler;
  });
  const [tap] = useState(() => {
    let tapped: Values;
    const guarded = preventDoubleTap(() => newest.current(...tapped), window);
    return (...values: Values) => {
      tapped = values;
      guarded();
    };
  });
  return tap;
}
