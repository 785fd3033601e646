/*
 * Forwards the two merge requests to the API client, which must be created before them.
 */
import { forwarded } from '@/core/network/forwarded';
import { IamUserApiClient } from '../data/IamUserApiClient';

export class MARepository {
  private readonly client = new IamUserApiClient();

  readonly mergeAccount = forwarded(this.client, 'mergeAccount');
  readonly processMerge = forwarded(this.client, 'processMerge');
}
