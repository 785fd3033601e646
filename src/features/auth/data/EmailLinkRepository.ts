import { EmailLinkApiClient } from './EmailLinkApiClient';

export class EmailLinkRepository {
  private readonly client = new EmailLinkApiClient();

  getOtpVerification(body: object) {
    return this.client.getOtpVerification(body);
  }

  resendOtpForVerification() {
    return this.client.resendOtpForVerification();
  }

  sendForVerification(code: string, password: string) {
    return this.client.sendForVerification(code, password);
  }
}
