/*
 * Offers the three calls of `MobileLoginApiClient` through `forwarded`.
 */
import { forwarded } from '@/core/network/forwarded';
import { MobileLoginApiClient } from './MobileLoginApiClient';

export class MobileLoginRepository {
  /**
   * Must stay the first field: the others read it as they are initialised, in order.
   */
  private readonly client = new MobileLoginApiClient();

  readonly getContactOtpVerification = forwarded(this.client, 'getContactOtpVerification');
  readonly getEmailOtpVerification = forwarded(this.client, 'getEmailOtpVerification');
  readonly confirmOtp = forwarded(this.client, 'confirmOtp');
}
