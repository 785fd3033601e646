import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { isInternetAvailable } from '@/core/network/requests';
import { type Failure, failed } from '@/core/network/result';
import { settings } from '@/core/settings';

export class IntroductionScreenApiClient extends BaseApiClient {
  /** Tells the public web site of a first start. It is no part of the suite, so it gets no token, and nobody waits for its answer. */
  async getMobileFirstTime(): Promise<Failure | undefined> {
    if (!isInternetAvailable()) return failed(getFallbackErrorMessageByCode(NETWORK_NOT_AVAILABLE));
    fetch(`${settings.WEBSITE_URL}/?device=mob_start`, { headers: { Accept: 'application/json' } }).catch(() => {});
  }
}
