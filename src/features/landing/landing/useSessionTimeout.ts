import { useEffect } from 'react';
import { on } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { openSignIn } from '@/core/navigation/navigation';
import { removeStoredIdToken } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { alert, alertGate } from '@/platform/alert';

/** Says once that the session has ended, however many requests were refused together, and leads to the sign-in page. */
export function useSessionTimeout() {
  useEffect(() => {
    const listener = on('Logout401', () => {
      // Whoever signs out is on the way to the sign-in page already.
      if (!alertGate.lets()) return;
      listener.remove();
      alertGate.holdOthers();
      void show401AlertDialog();
    });
    return () => listener.remove();
  }, []);
}

async function show401AlertDialog() {
  const session = TokenManager.shared();
  session.removeCookies().catch(() => {});
  await removeStoredIdToken();
  const signInAgain = () => openSignIn({ email: session.getZelkUser()?.email ?? undefined, from401: true });
  alert(strings('session_timeout'), strings('logged_out'), [{ text: strings('ok'), onPress: signInAgain }], { endsSession: true });
}
