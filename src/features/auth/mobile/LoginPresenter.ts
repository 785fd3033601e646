import type { BaseException } from '@/core/errors/BaseException';
import type { MobileSignUpRequest } from '../data/AuthApiClient';
import { AuthRepository } from '../data/AuthRepository';

export interface LoginView {
  /** The answer belongs to the code, and is sent back with it. */
  onOtpGenerated(sessionCode: unknown): void;
  onOtpTryAgain(error: BaseException): void;
  onSigninFailed(error: BaseException, retry: () => void): void;
}

export class LoginPresenter {
  private readonly repository = new AuthRepository();

  constructor(private readonly view: LoginView) {}

  /** Has a one-time code sent to the number. */
  async singIn(firstName: string, lastName: string, phoneNumber: string) {
    const { success, data, error } = await this.repository.signIn(firstName, lastName, phoneNumber);
    if (success) this.view.onOtpGenerated(data);
    else if (error.code === 429) this.view.onOtpTryAgain(error);
    else this.view.onSigninFailed(error, () => this.singIn(firstName, lastName, phoneNumber));
  }

  async signUp(request: MobileSignUpRequest, done: () => void, failed: (error: BaseException) => void) {
    const { success, error } = await this.repository.mobileSignUp(request);
    if (success) done();
    else failed(error);
  }
}
