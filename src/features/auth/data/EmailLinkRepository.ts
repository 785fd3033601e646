/*
 * Offers the three calls of `EmailLinkApiClient` through `forwarded`.
 */
import { forwarded } from '@/core/network/forwarded';
import { EmailLinkApiClient } from './EmailLinkApiClient';

export class EmailLinkRepository {
  /**
   * Must stay above the fields below, which read it while the object is built.
   */
  private readonly client = new EmailLinkApiClient();

  readonly getOtpVerification = forwarded(this.client, 'getOtpVerification');
  readonly resendOtpForVerification = forwarded(this.client, 'resendOtpForVerification');
  readonly sendForVerification = forwarded(this.client, 'sendForVerification');
}
