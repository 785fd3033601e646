/*
 * Posts the steps of linking an e-mail address and a password on paths below `iam/users/email/`.
 * The bodies of the answers go untyped, and each call allows for an empty one.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';

/** Links an e-mail address together with a password to sign in with. */
export class EmailLinkApiClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getPath() {
    return 'iam/users/email/';
  }

  getOtpVerification(body: object) {
    return this.post<unknown>('link', body, { mayBeEmpty: true });
  }

  resendOtpForVerification() {
    return this.post<unknown>('regenerate', undefined, { mayBeEmpty: true });
  }

  sendForVerification(confirmationCode: string, password: string) {
    return this.post<unknown>('verify', { confirmationCode, password }, { mayBeEmpty: true });
  }
}
