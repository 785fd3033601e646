import { AppConstants } from '@/core/constants/AppConstants';
import { type BaseException, getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import type { Result, Success } from '@/core/network/result';
import { saveTokens } from '@/core/session/storedSession';
import { preferences } from '@/platform/preferences';
import type { SignInAnswer, SocialRealm, SocialService, WebSignUpRequest } from '../data/AuthApiClient';
import { AuthRepository } from '../data/AuthRepository';

type Failed = (error: BaseException) => void;
type SignedIn = (response: Success<SignInAnswer>) => void;

/** What the pages of the sign-in screen and the second factor ask for. Answers count also when the user has changed the page meanwhile. */
export class SignInPresenter {
  private readonly repository = new AuthRepository();

  signUp(request: WebSignUpRequest, done: () => void, failed: Failed) {
    return answer(this.repository.webSignUp(request), done, failed);
  }

  signIn(email: string, password: string, done: SignedIn, failed: Failed) {
    return answer(this.repository.webSignIn(email, password), done, failed);
  }

  mfaSignIn(email: string, password: string, code: string, done: SignedIn, failed: Failed) {
    return answer(this.repository.mfaSignIn(email, password, code), done, failed);
  }

  callOtpViaEmail(email: string, done: () => void, failed: Failed) {
    return answer(this.repository.callOtpViaEmail(email), done, failed);
  }

  signInSocialLogin(code: string, appName: SocialService, realmId: SocialRealm, firstName: string, lastName: string, done: SignedIn, failed: Failed) {
    const finish = async (response: Success<SignInAnswer>) => {
      await this.setSocialLoginStatus(true);
      await this.processSignInResponse(response, done, failed);
    };
    return answer(this.repository.signInSocialLogin(code, appName, realmId, firstName, lastName), finish, failed);
  }

  forgotPassword(email: string, done: () => void, failed: Failed) {
    return answer(this.repository.forgotPassword(email), done, failed);
  }

  regenerateEmailCode(email: string, done: () => void, failed: Failed) {
    return answer(this.repository.regenerateEmailCode(email), done, failed);
  }

  resetPassword(code: string, password: string, email: string, done: () => void, failed: Failed) {
    return answer(this.repository.resetPassword(code, password, email), done, failed);
  }

  /** Opens the session. An answer without tokens opens none, whatever its status was. */
  async processSignInResponse(response: Success<SignInAnswer>, done: SignedIn, failed?: Failed) {
    if (!response.data?.idToken) return failed?.(getFallbackErrorMessageByCode(-1));
    await saveTokens(response.data);
    done(response);
  }

  /** Whoever signs in through Google or Apple has no password here to change. */
  async setSocialLoginStatus(flag: boolean) {
    await preferences.set(AppConstants.LocalStorageKeys.SocialLoginStatus, String(flag)).catch(() => {});
  }
}

async function answer<Data>(request: Promise<Result<Data>>, done: (response: Success<Data>) => void | Promise<void>, failed: Failed) {
  const response = await request;
  await (response.success ? done(response) : failed(response.error));
}
