import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { TokenAnswer } from '@/core/session/records';

/** Nothing that this carries may be logged. */
export class ChangePasswordApiClient extends BaseApiClient {
  getPath() {
    return 'iam/users/change-password';
  }

  changePassword(oldPassword: string, newPassword: string) {
    return this.post<TokenAnswer>('', { oldPassword, newPassword });
  }
}
