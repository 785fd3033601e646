/*
 * Signs the user in with Google for the mail scopes and turns each outcome into a `SignIn` value,
 * so that callers get an answer instead of an exception.
 */
import { strings } from '@/core/localisation/strings';
import { settings } from '@/core/settings';
import { signInServices } from '@/platform/signInServices';

/**
 * A failure whose `error` is null is one to keep quiet about: `linkGmail` shows an alert only
 * where there is an error.
 */
type SignIn = { success: true; data: string; error: null } | { success: false; data: null; error: { title: string; message: string } | null };

const scopes = ['profile', 'email', 'openid', ...['gmail.readonly', 'gmail.send', 'userinfo.profile'].map((name) => `https://www.googleapis.com/auth/${name}`)];

const failed = (message?: string): SignIn => ({ success: false, data: null, error: message ? { title: strings('Error'), message } : null });

export class GoogleSignInUtil {
  /** Answers the one-time code that the server trades for the mailbox. While another sign-in is under way there is nothing to tell. */
  async googleSignInForEmail(): Promise<SignIn> {
    try {
      const account = await signInServices.google({ webClientId: settings.GOOGLE_WEB_CLIENT_ID, iosClientId: settings.GOOGLE_IOS_CLIENT_ID, scopes });
      // An empty answer is taken as the user having cancelled, which is told like a failure.
      return account ? { success: true, data: account.serverAuthCode, error: null } : failed(strings('User Cancelled the Login Flow'));
    } catch (failure) {
      // Anything can be thrown, even null, which couldn't be taken apart without the empty object.
      const { code, message } = (failure ?? {}) as { code?: string; message?: string };
      if (code === 'ASYNC_OP_IN_PROGRESS') return failed();
      if (code === 'PLAY_SERVICES_NOT_AVAILABLE') return failed(strings('Play Services Not Available or Outdated'));
      return failed(JSON.stringify({ code, message }));
    }
  }
}
