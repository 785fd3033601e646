/*
 * Sends the old and the new password in one post under the path from `getPath`, typed to answer
 * with tokens.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { TokenAnswer } from '@/core/session/records';

export class ChangePasswordApiClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getPath() {
    return 'iam/users/change-password';
  }

  changePassword(oldPassword: string, newPassword: string) {
    return this.post<TokenAnswer>('', { oldPassword, newPassword }, { mayBeEmpty: true });
  }
}
