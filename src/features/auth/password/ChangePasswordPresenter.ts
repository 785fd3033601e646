import type { BaseException } from '@/core/errors/BaseException';
import { saveTokens } from '@/core/session/storedSession';
import { endSession } from '../data/endSession';
import { ChangePasswordRepo } from './ChangePasswordRepo';

export interface ChangePasswordView {
  showError(error: BaseException): void;
}

export class ChangePasswordPresenter {
  private readonly repository = new ChangePasswordRepo();

  constructor(private readonly view: ChangePasswordView) {}

  /** Whoever has a new password signs in with it. */
  async changePassword(oldPassword: string, newPassword: string) {
    const { success, data, error } = await this.repository.changePassword(oldPassword, newPassword);
    if (!success) return this.view.showError(error);
    // The old tokens may be refused by now, also by the sign-out.
    await saveTokens(data);
    await endSession();
  }
}
