import { useEffect, useState } from 'react';
import { HttpClientManager } from '@/core/network/HttpClientManager';
import { TokenManager } from '@/core/session/TokenManager';

const minute = 60_000;
/** Longer timers run out at once. */
const longest = 24 * 60 * minute;

/** How long until the id token should be renewed. One that doesn't say when it runs out stays as it is. */
function timeLeft() {
  const { exp = Number.POSITIVE_INFINITY } = TokenManager.shared().getIdTokenDecoded();
  return exp * 1000 - minute - Date.now();
}

/**
 * Web pages know the user by the id token in their cookie, and go to the sign-in page once it has run out. Requests of the
 * app renew it when they are refused; this renews it in time for the pages. False until the first page can open.
 */
export function useRenewedSession() {
  const [isReady, setReady] = useState(() => timeLeft() > 0);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    let isOpen = true;
    const wait = () => {
      const left = timeLeft();
      timer = setTimeout(renew, left > 0 ? Math.min(left, longest) : minute);
    };
    const renew = async () => {
      // Without a connection the next try may do better.
      if (timeLeft() <= 0)
        await HttpClientManager.getInstance()
          .refreshToken(null)
          .catch(() => {});
      if (!isOpen) return;
      setReady(true);
      wait();
    };
    if (timeLeft() > 0) wait();
    else void renew();
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, []);
  return isReady;
}
