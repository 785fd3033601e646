import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { openSignIn } from '@/core/navigation/navigation';
import { dropLeftovers } from '@/core/session/leftovers';
import { clearAuthData } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { alertGate } from '@/platform/alert';
import { AuthRepository } from './AuthRepository';

const patience = 5000;

/**
 * The end of every session: nothing of the user stays on the device, whatever the server says, and the sign-in page
 * opens. An account that was just deleted has no session left on the server to sign out of.
 */
export async function endSession({ accountDeleted = false } = {}) {
  // What other requests still ask for is refused as soon as the server has ended the session.
  alertGate.holdOthers();
  if (!accountDeleted) await Promise.race([new AuthRepository().signOut(), new Promise((resolve) => setTimeout(resolve, patience))]);
  await clearAuthData();
  dropLeftovers('user');
  MixPanelManager.shared().forgetIdentity();
  // The web pages' cookies hold the id token. The user needn't wait until they are off the disk.
  TokenManager.shared()
    .removeCookies()
    .catch(() => {});
  openSignIn({ email: '', from401: false });
}
