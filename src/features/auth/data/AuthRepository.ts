import { AuthApiClient, type MobileSignUpRequest, type SocialRealm, type SocialService, type WebSignUpRequest } from './AuthApiClient';

/** What presenters know of the sign-in service. */
export class AuthRepository {
  private readonly client = new AuthApiClient();

  /** Asks for a one-time code. The service knows the number's owner, so it isn't told the names. */
  signIn(_firstName: string | undefined, _lastName: string | undefined, phoneNumber: string) {
    return this.client.mobileSignIn(phoneNumber);
  }

  verifyOtp(phoneNumber: string, session: unknown, code: string) {
    return this.client.verifyOTP(phoneNumber, session, code);
  }

  webSignUp(request: WebSignUpRequest) {
    return this.client.signUpWeb(request);
  }

  webSignIn(userName: string, password: string) {
    return this.client.signInWeb(userName, password);
  }

  deleteAccount(password: string, isSocialLogin: boolean) {
    return this.client.deleteAccount(password, isSocialLogin);
  }

  mfaSignIn(userName: string, password: string, mfaCode: string) {
    return this.client.signInMFA(userName, password, mfaCode);
  }

  callOtpViaEmail(email: string) {
    return this.client.callOtpViaEmail(email);
  }

  signInSocialLogin(code: string, appName: SocialService, realmId: SocialRealm, firstName: string, lastName: string) {
    return this.client.signInSocialLogin(code, appName, realmId, firstName, lastName);
  }

  forgotPassword(userName: string) {
    return this.client.forgotPassword(userName);
  }

  resetPassword(confirmationCode: string, password: string, userName: string) {
    return this.client.resetPassword(confirmationCode, password, userName);
  }

  regenerateEmailCode(email: string) {
    return this.client.regenerateEmailCode(email);
  }

  signOut() {
    return this.client.signOut();
  }

  verifyEmail(contact: string) {
    return this.client.verifyEmail(contact);
  }

  mobileSignUp(request: MobileSignUpRequest) {
    return this.client.mobileSignUp(request);
  }

  deleteTenant(tenantId: number, password: string) {
    return this.client.deleteTenant(tenantId, password);
  }
}
