import { useEffect, useState } from 'react';
import { settings } from '@/core/settings';
import { networkTime } from '@/platform/networkTime';

/** The time that others have too, moving on every second; undefined until it is known. */
export function useNetworkClock() {
  const [time, show] = useState<number>();
  useEffect(() => {
    let timer: ReturnType<typeof setInterval>;
    let closed = false;
    void networkTime.now(settings.NETWORK_TIME_URL).then((now) => {
      if (closed) return;
      // Reckoned from the device's clock, which also goes on while the app sleeps.
      const ahead = now - Date.now();
      const tick = () => show(Date.now() + ahead);
      timer = setInterval(tick, 1000);
      tick();
    });
    return () => {
      closed = true;
      clearInterval(timer);
    };
  }, []);
  return time;
}
