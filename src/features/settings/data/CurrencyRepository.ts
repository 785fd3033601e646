import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import type { CurrencyConfiguration } from '@/core/session/records';
import { CurrencyApiClient } from './CurrencyApiClient';

/** What presenters know of the organisation's currencies. */
export class CurrencyRepository extends BaseRepository {
  private readonly client = new CurrencyApiClient();

  getCurrencyConfigurations(activeOnly = true, showCached?: (page: Page<CurrencyConfiguration>) => void) {
    this.loadCache(CacheConstants.Currency.Configuration, showCached);
    return this.client.getCurrencyConfigurations(activeOnly);
  }

  getCountrySymbols() {
    return this.client.getCountrySymbols();
  }
}
