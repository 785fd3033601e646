import { useEffect, useState } from 'react';
import { HttpFailure } from '@/core/network/HttpClient';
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
 * app renew it when they are refused; this renews it in time for the page. Undefined until the page can open; 'old' after
 * a renewal without an answer: the page can then ask for a sign-in although the session goes on.
 */
export function useRenewedSession() {
  const [session, setSession] = useState<'good' | 'old' | undefined>(() => (timeLeft() > 0 ? 'good' : undefined));
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    let isOpen = true;
    const wait = () => {
      const left = timeLeft();
      timer = setTimeout(renew, left > 0 ? Math.min(left, longest) : minute);
    };
    const renew = async () => {
      const renewed = timeLeft() > 0 || (await isAnswered(HttpClientManager.getInstance().refreshToken(null)));
      if (!isOpen) return;
      setSession(renewed ? 'good' : 'old');
      wait();
    };
    if (timeLeft() > 0) wait();
    else void renew();
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, []);
  return session;
}

/** A refusal is an answer too: the page may then lead to the sign-in. */
function isAnswered(renewal: Promise<unknown>) {
  return renewal.then(
    () => true,
    (failure) => failure instanceof HttpFailure && failure.response?.status === 401,
  );
}
