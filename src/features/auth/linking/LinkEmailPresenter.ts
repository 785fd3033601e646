import type { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import { EmailLinkRepository } from '../data/EmailLinkRepository';
import type { CodeConfirmation } from '../data/MobileLoginApiClient';
import { MobileLoginRepository } from '../data/MobileLoginRepository';

type Callback = (success: boolean, error: BaseException | null, data: unknown) => void;

export class LinkEmailPresenter {
  private readonly links = new EmailLinkRepository();
  private readonly codes = new MobileLoginRepository();

  getOtpForVerification(body: object, callback: Callback) {
    return answer(this.links.getOtpVerification(body), callback);
  }

  sendForVerification(code: string, password: string, callback: Callback) {
    return answer(this.links.sendForVerification(code, password), callback);
  }

  getContactOtpVerification(phoneNumber: string, callback: Callback) {
    return answer(this.codes.getContactOtpVerification(phoneNumber), callback);
  }

  getEmailOtpVerification(email: string, callback: Callback) {
    return answer(this.codes.getEmailOtpVerification(email), callback);
  }

  confirmOtp(confirmation: CodeConfirmation, callback: Callback) {
    return answer(this.codes.confirmOtp(confirmation), callback);
  }
}

async function answer(request: Promise<Result<unknown>>, callback: Callback) {
  const { success, error, data } = await request;
  callback(success, error, data);
}
