import { displayError } from '@/core/errors/showErrors';
import { openHome } from '@/core/navigation/navigation';
import { Presenter } from '@/core/screen/Presenter';
import { saveTokens } from '@/core/session/storedSession';
import { createMergeProcessReq, getOtpRequest, type OtherAccount } from './MADataProvider';
import { MARepository } from './MARepository';

const inAlert = { onError: displayError };

export class MAPresenter extends Presenter<{ otpSent(): void }> {
  private readonly repository = new MARepository();

  generateOtp(other: OtherAccount) {
    return this.send(() => this.repository.mergeAccount(getOtpRequest(other)), this.view.otpSent, inAlert);
  }

  /** The session goes on with the merged account, whose organisations and rights are loaded anew. */
  processMerge(other: OtherAccount, OTP: string, makePrimary: boolean) {
    return this.send(
      () => this.repository.processMerge(createMergeProcessReq(other, OTP, makePrimary)),
      (tokens) => saveTokens(tokens).then(openHome),
      inAlert,
    );
  }
}
