import { type CodeConfirmation, MobileLoginApiClient } from './MobileLoginApiClient';

export class MobileLoginRepository {
  private readonly client = new MobileLoginApiClient();

  getContactOtpVerification(contact: string) {
    return this.client.getContactOtpVerification(contact);
  }

  getEmailOtpVerification(email: string) {
    return this.client.getEmailOtpVerification(email);
  }

  confirmOtp(confirmation: CodeConfirmation) {
    return this.client.confirmOtp(confirmation);
  }
}
