/*
 * Passes one request on to the API client; `client` stands first because fields are initialised in
 * order.
 */
import { forwarded } from '@/core/network/forwarded';
import { IntroductionScreenApiClient } from './IntroductionScreenApiClient';

export class IntroductionScreenRepository {
  private readonly client = new IntroductionScreenApiClient();

  readonly getMobileFirstTime = forwarded(this.client, 'getMobileFirstTime');
}
