import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';

export interface CodeConfirmation {
  confirmationCode: string;
  /** False for a mobile number. */
  isEmail: boolean;
  /** The address or number that the code was sent to. */
  userName: string;
}

/** Adds an e-mail address or a mobile number to the account of whoever is signed in, once a code that was sent there comes back. */
export class MobileLoginApiClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getPath() {
    return 'iam/users/';
  }

  getContactOtpVerification(contact: string) {
    return this.get<unknown>(`generateverifycontactotp?email=${typed(contact)}`, { mayBeEmpty: true });
  }

  getEmailOtpVerification(email: string) {
    return this.get<unknown>(`generateverifyemailotp?email=${typed(email)}`, { mayBeEmpty: true });
  }

  confirmOtp(confirmation: CodeConfirmation) {
    return this.post<unknown>('confirmotp', confirmation, { mayBeEmpty: true });
  }
}
