import { getBase64EncStr } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { BaseApiClient, type RequestOptions } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import type { TokenAnswer } from '@/core/session/records';
import { settings } from '@/core/settings';

export interface MobileSignUpRequest {
  firstName: string;
  lastName: string;
  organizationName: string;
  /** Dial code and number in one. */
  contact: string;
}

export interface WebSignUpRequest {
  emailId: string;
  firstName: string;
  lastName: string;
  password: string;
  organizationName: string;
  isBookkeeper: boolean;
  source: string;
}

/** With `mfaenabled` the sign-in is not finished, and its tokens, if any, don't count. */
export type SignInAnswer = TokenAnswer & { mfaenabled?: boolean };

export type SocialService = 'GOOGLE' | 'APPLE';
export type SocialRealm = 'GoogleRealm' | 'AppleRealm';

/** The suite's sign-in service. */
export class AuthApiClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getApiVersion() {
    return '';
  }

  getPath() {
    return 'auth';
  }

  mobileSignUp(request: MobileSignUpRequest) {
    return this.post('/mobilesignup', request, { mayBeEmpty: true });
  }

  /** The whole answer is the session that `verifyOTP` wants back. */
  mobileSignIn(phoneNumber: string) {
    return this.post('/mobilesignin', { phoneNumber }, { messages: { 429: strings('wait_one_minute') } });
  }

  verifyOTP(phoneNumber: string, session: unknown, verificationCode: string) {
    return this.post<SignInAnswer>('/mobileverifysignin', { phoneNumber, session, verificationCode }, { needs: 'idToken' });
  }

  signUpWeb(request: WebSignUpRequest) {
    const fixed = { shouldSendEmail: true, isEmailVerified: false, bookkeeperPays: false, isMobile: true, source: 'MOBILE' };
    return this.post('v1/iam/auth/sign-up/web', { ...request, ...fixed }, this.onMainBase({ mayBeEmpty: true }));
  }

  signInSocialLogin(code: string, appName: SocialService, realmId: SocialRealm, firstName: string, lastName: string) {
    const state = Number(settings.SOCIAL_SIGN_IN_STATE);
    return this.post<SignInAnswer>('v1/iam/auth/mobile/social', { appName, code, realmId, state, firstName, lastName }, this.onMainBase({ needs: 'idToken' }));
  }

  signInWeb(userName: string, password: string) {
    return this.post<SignInAnswer>('v1/iam/auth/sign-in/web/sign-in', { userName, password, isMobile: true, isMfaReady: true }, this.onMainBase());
  }

  signInMFA(userName: string, password: string, mfaCode: string) {
    return this.post<SignInAnswer>('v1/iam/auth/sign-in/web/mfa-signin', { userName, password, mfaCode }, this.onMainBase({ needs: 'idToken' }));
  }

  callOtpViaEmail(email: string) {
    return this.post('v1/iam/auth/send-otp-mail', { email }, this.onMainBase({ mayBeEmpty: true }));
  }

  forgotPassword(userName: string) {
    return this.post('v1/iam/auth/password/forgot', { userName }, this.onMainBase({ mayBeEmpty: true }));
  }

  resetPassword(confirmationCode: string, password: string, userName: string) {
    return this.post('v1/iam/auth/password/confirm', { confirmationCode, password, userName }, this.onMainBase({ mayBeEmpty: true }));
  }

  regenerateEmailCode(email: string) {
    return this.get(`v1/iam/auth/email/regenerate?email=${typed(email)}`, this.onMainBase({ mayBeEmpty: true }));
  }

  /** Whoever signs out needs no warning that the session has ended. */
  signOut() {
    return this.get('v1/iam/auth/logout', this.onMainBase({ always: true, endsSession: false, mayBeEmpty: true }));
  }

  /** A non-empty answer means that somebody is known by this address; an error 404 that nobody is. */
  verifyEmail(contact: string) {
    return this.post<unknown>('/checkcontact', { contact }, { mayBeEmpty: true });
  }

  deleteAccount(password: string, isSocialLogin: boolean) {
    const proof = isSocialLogin ? '' : `&password=${inQuery(password)}`;
    return this.remove(
      `v1/iam/users/account/?accountDeleteReason=Deleted%20From%20Mobile${proof}&isSocialLogin=${isSocialLogin}`,
      undefined,
      this.onMainBase({ always: true, refusesMissing: true }),
    );
  }

  /** Answers the tokens for the organisation that the user lands in. */
  deleteTenant(tenantId: number, password: string) {
    return this.remove<{ authenticationResultType: TokenAnswer }>(
      `v1/iam/users/tenant/${tenantId}?password=${inQuery(password)}`,
      undefined,
      this.onMainBase({ always: true, refusesMissing: true }),
    );
  }

  private onMainBase(options?: RequestOptions): RequestOptions {
    return { base: this.getBaseUrl(), ...options };
  }
}

/** A "+" in an address would be read as a blank; the server takes every other character of Base64 as it is. */
function inQuery(password: string) {
  return getBase64EncStr(password).replaceAll('+', '%2B');
}
