import { useEffect, useState } from 'react';

/** The seconds that are left of a time which starts once `running` is true. */
export function useCountdown(seconds: number, running: boolean) {
  const [remaining, show] = useState(seconds);
  useEffect(() => {
    if (!running) return;
    // Reckoned from the clock, since no timer runs while the app is in the background.
    const end = Date.now() + 1000 * seconds;
    const timer = setInterval(() => {
      const left = Math.max(Math.round((end - Date.now()) / 1000), 0);
      show(left);
      if (left === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [seconds, running]);
  return remaining;
}
