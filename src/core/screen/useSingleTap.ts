import { useState } from 'react';
import { preventDoubleTap } from './preventDoubleTap';
import { useLatest } from './useLatest';

/** A button's handler that one tap runs once; it always runs the newest handler of the screen, with the arguments of the tap that counted. */
export function useSingleTap<Values extends unknown[]>(handler: (...values: Values) => void, window?: number) {
  const latest = useLatest(handler);
  const [tap] = useState(() => guarded((...values: Values) => latest()(...values), window));
  return tap;
}

function guarded<Values extends unknown[]>(handler: (...values: Values) => void, window?: number) {
  let tapped: Values;
  const tap = preventDoubleTap(() => handler(...tapped), window);
  return (...values: Values) => {
    tapped = values;
    tap();
  };
}
