import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { displayError, handleError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import type { MobileSignUpRequest } from '../data/AuthApiClient';
import { AuthRepository } from '../data/AuthRepository';

export interface LoginView {
  /** The answer belongs to the code, and is sent back with it. */
  onOtpGenerated(phoneNumber: string, sessionCode: unknown): void;
  /** Nobody is known by this number. */
  onSigninFailed(phoneNumber: string): void;
}

export class LoginPresenter extends Presenter<LoginView> {
  private readonly repository = new AuthRepository();
  /** The number that has just been signed up. */
  private registered?: string;

  /** Has a one-time code sent to the number. */
  singIn(firstName: string, lastName: string, phoneNumber: string) {
    return this.send(
      () => this.repository.signIn(firstName, lastName, phoneNumber),
      (sessionCode) => this.view.onOtpGenerated(phoneNumber, sessionCode),
      {
        onError: (error, retry) => {
          // Neither impatience, nor a missing connection, nor a new account is a reason to sign up.
          if (error.code === 429 || error.code === NETWORK_NOT_AVAILABLE || this.registered === phoneNumber) handleError(error, retry);
          else this.view.onSigninFailed(phoneNumber);
        },
      },
    );
  }

  async signUp(request: MobileSignUpRequest) {
    const done = await this.send(() => this.repository.mobileSignUp(request), undefined, { onError: displayError });
    if (done) this.registered = request.contact;
    return done;
  }
}
