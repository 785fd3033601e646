import type { BaseException } from '@/core/errors/BaseException';
import type { CodeConfirmation } from '../data/MobileLoginApiClient';
import { MobileLoginRepository } from '../data/MobileLoginRepository';

export interface VerifyMobileOTPView {
  onSuccess(): void;
  onError(error: BaseException, retry: () => void): void;
}

export class VerifyMobileOTPPresenter {
  private readonly repository = new MobileLoginRepository();

  constructor(private readonly view: VerifyMobileOTPView) {}

  async confirmOtp(request: { req: CodeConfirmation }) {
    const { success, error } = await this.repository.confirmOtp(request.req);
    if (success) this.view.onSuccess();
    else this.view.onError(error, () => this.confirmOtp(request));
  }

  async getContactOtpVerification(contact: string, callback: (success: boolean, error: BaseException | null, data: unknown) => void) {
    const { success, error, data } = await this.repository.getContactOtpVerification(contact);
    callback(success, error, data);
  }
}
