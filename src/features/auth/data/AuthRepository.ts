/*
 * Hands calls from presenters on to one private `AuthApiClient`, some of them under a different
 * name. The forwarded fields are set up when the repository is created; `signIn` is written out
 * because its parameters differ from those of the client's method.
 */
import { forwarded } from '@/core/network/forwarded';
import { AuthApiClient } from './AuthApiClient';

/** What presenters know of the sign-in service. */
export class AuthRepository {
  /**
   * Has to stay above the other fields: initialisers run from top to bottom, and each of those
   * below reads `this.client`.
   */
  private readonly client = new AuthApiClient();

  readonly verifyOtp = forwarded(this.client, 'verifyOTP');
  readonly webSignUp = forwarded(this.client, 'signUpWeb');
  readonly webSignIn = forwarded(this.client, 'signInWeb');
  readonly deleteAccount = forwarded(this.client, 'deleteAccount');
  readonly mfaSignIn = forwarded(this.client, 'signInMFA');
  readonly callOtpViaEmail = forwarded(this.client, 'callOtpViaEmail');
  readonly signInSocialLogin = forwarded(this.client, 'signInSocialLogin');
  readonly forgotPassword = forwarded(this.client, 'forgotPassword');
  readonly resetPassword = forwarded(this.client, 'resetPassword');
  readonly regenerateEmailCode = forwarded(this.client, 'regenerateEmailCode');
  readonly signOut = forwarded(this.client, 'signOut');
  readonly verifyEmail = forwarded(this.client, 'verifyEmail');
  readonly mobileSignUp = forwarded(this.client, 'mobileSignUp');
  readonly deleteTenant = forwarded(this.client, 'deleteTenant');

  /** Asks for a one-time code. The service knows the number's owner, so it isn't told the names. */
  signIn(_firstName: string | undefined, _lastName: string | undefined, phoneNumber: string) {
    // Only the number is passed on, and the answer holds the session that `verifyOtp` needs next.
    return this.client.mobileSignIn(phoneNumber);
  }
}
