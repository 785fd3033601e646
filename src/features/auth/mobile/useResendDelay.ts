import { useEffect, useRef } from 'react';
import { useLatest } from '@/core/screen/useLatest';

const resendDelay = 60_000;

/** Tells when another code may be asked for: a minute after the screen has opened, and after each `start`. */
export function useResendDelay(onOver: () => void) {
  const newest = useLatest(onOver);
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());

  const start = () => void timers.current.add(setTimeout(() => newest()(), resendDelay));

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, for the code that the screen opens with
  useEffect(() => {
    const running = timers.current;
    start();
    return () => {
      for (const timer of running) clearTimeout(timer);
    };
  }, []);
  return start;
}
