/*
 * Runs the two requests of a merge: one asks for a code, the other hands it in. The view receives
 * the first request through `otpSent` and passes it back as `sentTo`, so both name the same
 * account.
 */
import { displayError } from '@/core/errors/showErrors';
import { openHome } from '@/core/navigation/navigation';
import { Presenter } from '@/core/screen/Presenter';
import { saveTokens } from '@/core/session/storedSession';
import type { MergeAccountRequest } from '../data/IamUserApiClient';
import { createMergeProcessReq, getOtpRequest, type OtherAccount } from './MADataProvider';
import { MARepository } from './MARepository';

const inAlert = { onError: displayError };

export class MAPresenter extends Presenter<{ otpSent(sentTo: MergeAccountRequest): void }> {
  private readonly repository = new MARepository();

  async generateOtp(other: OtherAccount) {
    // Awaited before `send`, because the same object is needed twice: for the request and for the
    // view.
    const sentTo = await getOtpRequest(other);
    return this.send(
      () => this.repository.mergeAccount(sentTo),
      () => this.view.otpSent(sentTo),
      inAlert,
    );
  }

  /** The session goes on with the merged account, whose organisations and rights are loaded anew. */
  processMerge(sentTo: MergeAccountRequest, OTP: string, makePrimary: boolean) {
    // Home opens only after the new tokens are stored, so it does not start with the old ones.
    return this.send(
      () => this.repository.processMerge(createMergeProcessReq(sentTo, OTP, makePrimary)),
      (tokens) => saveTokens(tokens).then(openHome),
      inAlert,
    );
  }
}
