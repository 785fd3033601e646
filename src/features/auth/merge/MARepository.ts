import { IamUserApiClient, type MergeAccountRequest, type ProcessMergeRequest } from '../data/IamUserApiClient';

export class MARepository {
  private readonly client = new IamUserApiClient();

  mergeAccount(body: MergeAccountRequest) {
    return this.client.mergeAccount(body);
  }

  processMerge(body: ProcessMergeRequest) {
    return this.client.processMerge(body);
  }
}
