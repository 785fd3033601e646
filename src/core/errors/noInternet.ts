import { alertGate } from '@/platform/alert';

type Show = (retry?: () => void) => void;

let overlay: Show | undefined;

/** The overlay that tells of a missing connection takes its calls here. Returns what ends that. */
export function registerNoInternet(show: Show) {
  overlay = show;
  return () => {
    if (overlay === show) overlay = undefined;
  };
}

export const showNoInternet: Show = (retry) => {
  if (alertGate.lets()) overlay?.(retry);
};
