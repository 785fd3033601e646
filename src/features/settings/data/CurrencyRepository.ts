import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import type { CurrencyConfiguration } from '@/core/session/records';
import { type AutoFX, CurrencyApiClient, type CurrencyStatusChange, type ExchangeRateChange } from './CurrencyApiClient';

/** What presenters know of the organisation's currencies. */
export class CurrencyRepository extends BaseRepository {
  private readonly client = new CurrencyApiClient();

  getCurrencyConfigurations(activeOnly = true, showCached?: (page: Page<CurrencyConfiguration>) => void) {
    this.loadCache(CacheConstants.Currency.Configuration, showCached);
    return this.client.getCurrencyConfigurations(activeOnly);
  }

  getCurrencyByCode(code: string) {
    return this.client.getCurrencyByCode(code);
  }

  updateExchangeRate(change: ExchangeRateChange) {
    return this.client.updateExchangeRate(change);
  }

  updateAllCurrencyStatus(changes: CurrencyStatusChange[]) {
    return this.client.updateAllCurrencyStatus(changes);
  }

  getAutoFX() {
    return this.client.getAutoFX();
  }

  updateAutoFX(setting: AutoFX) {
    return this.client.updateAutoFX(setting);
  }

  getCountrySymbols() {
    return this.client.getCountrySymbols();
  }
}
