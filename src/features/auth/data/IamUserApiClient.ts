import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { IamUser, TokenAnswer } from '@/core/session/records';

/** Names the account to merge by one of the two. */
export type MergeAccountRequest = { email: string } | { contact: string };
export type ProcessMergeRequest = MergeAccountRequest & { otp: string; makePrimary: boolean; isMobile: true };

/** The users of the identity service. */
export class IamUserApiClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getPath() {
    return 'iam/users/';
  }

  createUser(body: { password?: string }) {
    return this.post<unknown>('tenants/module-roles', body, { mayBeEmpty: true, secret: body.password });
  }

  /** Sends a one-time code to the other account. */
  mergeAccount(body: MergeAccountRequest) {
    return this.post('email/merge', body, { mayBeEmpty: true });
  }

  processMerge(body: ProcessMergeRequest) {
    return this.post<TokenAnswer>('email/merge/process', body, { needs: 'idToken' });
  }

  /** The app works without this record, so a refusal must not end the session. */
  getIAMUserDetails(id: string | number) {
    return this.get<IamUser>(String(id), { endsSession: false });
  }
}
