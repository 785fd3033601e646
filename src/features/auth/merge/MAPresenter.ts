import type { BaseException } from '@/core/errors/BaseException';
import { openHome } from '@/core/navigation/navigation';
import { saveTokens } from '@/core/session/storedSession';
import { createMergeProcessReq, getOtpRequest, type OtherAccount } from './MADataProvider';
import { MARepository } from './MARepository';

export interface MergeView {
  otpSent(): void;
  showError(error: BaseException): void;
}

export class MAPresenter {
  private readonly repository = new MARepository();

  constructor(private readonly view: MergeView) {}

  async generateOtp(other: OtherAccount) {
    const { success, error } = await this.repository.mergeAccount(getOtpRequest(other));
    if (success) this.view.otpSent();
    else this.view.showError(error);
  }

  /** The session goes on with the merged account, whose organisations and rights are loaded anew. */
  async processMerge(other: OtherAccount, OTP: string, makePrimary: boolean) {
    const { success, data, error } = await this.repository.processMerge(createMergeProcessReq(other, OTP, makePrimary));
    if (!success) return this.view.showError(error);
    await saveTokens(data);
    openHome();
  }
}
