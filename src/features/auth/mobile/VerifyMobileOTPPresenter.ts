/*
 * Sends the typed code, or asks for another one, for a number that is being added to the account.
 */
import { handleError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { alert } from '@/platform/alert';
import type { CodeConfirmation } from '../data/MobileLoginApiClient';
import { MobileLoginRepository } from '../data/MobileLoginRepository';

export interface VerifyMobileOTPView {
  onSuccess(): void;
}

export class VerifyMobileOTPPresenter extends Presenter<VerifyMobileOTPView> {
  private readonly repository = new MobileLoginRepository();

  confirmOtp({ req }: { req: CodeConfirmation }, refused: () => void) {
    // onSuccess is handed over as a bare function, so a view must not rely on "this" inside it.
    return this.send(() => this.repository.confirmOtp(req), this.view.onSuccess, {
      onError(error, retry) {
        refused();
        handleError(error, retry);
      },
    });
  }

  /**
   * Runs under the key 'resend' and without a loader, so the screen shows its own while
   * sendingKeys holds that key.
   */
  getContactOtpVerification(contact: string, done: () => void) {
    return this.send(() => this.repository.getContactOtpVerification(contact), done, {
      key: 'resend',
      loader: 'never',
      onError: ({ title, message }) => alert(title, message),
    });
  }
}
