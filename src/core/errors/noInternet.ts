import { alertGate } from '@/platform/alert';

/**
 * The overlay keeps the last retry only, and those that are `owed`: they send what would otherwise be lost. If the user
 * closes it instead of trying again, each of those has its `onGivenUp` called.
 */
type Show = (retry?: () => void, owed?: boolean, onGivenUp?: () => void) => void;

let overlay: Show | undefined;

/** The overlay that tells of a missing connection takes its calls here. Returns what ends that. */
export function registerNoInternet(show: Show) {
  overlay = show;
  return () => {
    if (overlay === show) overlay = undefined;
  };
}

export const showNoInternet: Show = (...call) => {
  if (alertGate.lets()) overlay?.(...call);
};
