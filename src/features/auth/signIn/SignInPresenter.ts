import { AppConstants } from '@/core/constants/AppConstants';
import { parseHttpError } from '@/core/errors/httpErrors';
import { displayError } from '@/core/errors/showErrors';
import { openRoute } from '@/core/navigation/navigation';
import { Presenter } from '@/core/screen/Presenter';
import { saveTokens } from '@/core/session/storedSession';
import { alert } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import type { SignInAnswer, SocialRealm, SocialService, WebSignUpRequest } from '../data/AuthApiClient';
import { AuthRepository } from '../data/AuthRepository';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { confirmForBiometrics } from './confirmForBiometrics';
import { reportEmailSignIn } from './signInEvents';

/** These pages tell of a missing connection in an alert too: their button is the way to try again. */
const inAlert = { onError: displayError };

/** What the pages of the sign-in screen and the second factor ask for. Answers count also when the user has changed the page meanwhile. */
export class SignInPresenter extends Presenter {
  private readonly repository = new AuthRepository();

  signUp(request: WebSignUpRequest, done: () => void) {
    return this.send(() => this.repository.webSignUp(request), done, inAlert);
  }

  /** Opens the session, or asks for the second factor. */
  signIn(email: string, password: string) {
    const goOn = async (answer: SignInAnswer) => {
      reportEmailSignIn(email);
      if (!answer.mfaenabled) return this.processSignInResponse(answer, false);
      const accounts = await TwoFAUtils.loadTwoFAList();
      openRoute('TwoFAOTPScreen', { email, password, token: accounts && TwoFAUtils.getTokenFromList(accounts, email) });
    };
    return this.send(() => this.repository.webSignIn(email, password), goOn, inAlert);
  }

  mfaSignIn(email: string, password: string, code: string) {
    return this.send(
      () => this.repository.mfaSignIn(email, password, code),
      (answer) => this.processSignInResponse(answer, false),
      inAlert,
    );
  }

  callOtpViaEmail(email: string, done: () => void) {
    return this.send(() => this.repository.callOtpViaEmail(email), done, inAlert);
  }

  signInSocialLogin(code: string, appName: SocialService, realmId: SocialRealm, firstName: string, lastName: string) {
    return this.send(
      () => this.repository.signInSocialLogin(code, appName, realmId, firstName, lastName),
      (answer) => this.processSignInResponse(answer, true),
      inAlert,
    );
  }

  forgotPassword(email: string, done: () => void) {
    return this.send(() => this.repository.forgotPassword(email), done, inAlert);
  }

  regenerateEmailCode(email: string, done: () => void) {
    return this.send(() => this.repository.regenerateEmailCode(email), done, inAlert);
  }

  resetPassword(code: string, password: string, email: string, done: () => void) {
    return this.send(() => this.repository.resetPassword(code, password, email), done, { onError: ({ title, message }) => alert(title, message) });
  }

  /** Opens the session. An answer without tokens opens none, whatever its status was. */
  private async processSignInResponse(answer: SignInAnswer, isSocialLogin: boolean) {
    if (!answer.idToken) return parseHttpError();
    await this.setSocialLoginStatus(isSocialLogin);
    await saveTokens(answer);
    await confirmForBiometrics();
  }

  /** Whoever signs in through Google or Apple has no password here to change. */
  private async setSocialLoginStatus(flag: boolean) {
    await preferences.set(AppConstants.LocalStorageKeys.SocialLoginStatus, String(flag)).catch(() => {});
  }
}
