import { TokenManager } from './TokenManager';

/**
 * Remembers who is signed in, and where; the function that it gives tells whether that is still so. What a service answers
 * late, to a user who has left or switched the organisation, must not count for whoever is there now.
 */
export function rememberSession() {
  const session = TokenManager.shared();
  const idToken = session.getToken();
  return () => session.isForSession(idToken);
}
