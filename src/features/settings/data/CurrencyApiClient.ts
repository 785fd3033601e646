import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import type { CurrencyConfiguration } from '@/core/session/records';

/** A currency that an organisation can use. */
export type CurrencyEntry = Pick<CurrencyConfiguration, 'currencyCode' | 'currencyName' | 'currencySymbol'>;

/** The currencies of the organisation, and their rates. */
export class CurrencyApiClient extends BaseApiClient {
  getPath() {
    return 'multicurrency';
  }

  getCurrencyConfigurations(activeOnly = true) {
    const query = activeOnly ? typed('currencyStatus=ACTIVE') : '';
    return this.get<Page<CurrencyConfiguration>>(`/getCurrencyConfigurations?limit=1000&sort=currencyName&sortDir=asc&query=${query}`, {
      cacheAs: CacheConstants.Currency.Configuration,
    });
  }

  /** All currencies that the service knows. */
  getCountrySymbols() {
    return this.get<Page<CurrencyEntry>>('/getCurrencyEnum?start=0&limit=1000&sort=currencyName&sortDir=asc&SKIP_REQUEST_INTERCEPTOR=true');
  }
}
