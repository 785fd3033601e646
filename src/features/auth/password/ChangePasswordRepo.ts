/*
 * Offers the client's `changePassword` under the same name, which spares the presenter a client of
 * its own.
 */
import { forwarded } from '@/core/network/forwarded';
import { ChangePasswordApiClient } from './ChangePasswordApiClient';

export class ChangePasswordRepo {
  /**
   * Must stay above `changePassword`, whose initialiser already reads it.
   */
  private readonly client = new ChangePasswordApiClient();

  readonly changePassword = forwarded(this.client, 'changePassword');
}
