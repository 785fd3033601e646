import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import type { CurrencyConfiguration } from '@/core/session/records';

/** A currency that an organisation can use. */
export type CurrencyEntry = Pick<CurrencyConfiguration, 'currencyCode' | 'currencyName' | 'currencySymbol'>;

/** `exchangeRate` is in units of the currency for one of the organisation's own. */
export interface ExchangeRateChange {
  currencyCode: string;
  exchangeRate: number;
}

export type CurrencyStatusChange = Required<Pick<CurrencyConfiguration, 'currencyCode' | 'currencyStatus'>>;

/** Whether the service updates the rates itself, and how often. It answers with `isActive` for `autoUpdate`. */
export interface AutoFX {
  autoUpdate: boolean;
  updateFrequency: string;
}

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

  /** Without a rate where none has been set. */
  getCurrencyByCode(code: string) {
    return this.get<CurrencyConfiguration>(`/getCurrencyConfig?currencyCode=${typed(code)}`, { needs: 'currencyCode' });
  }

  updateExchangeRate(change: ExchangeRateChange) {
    return this.put('/updateExchangeRate', change, { mayBeEmpty: true });
  }

  updateAllCurrencyStatus(changes: CurrencyStatusChange[]) {
    return this.put('/bulkUpdateCurrencyStatus', changes, { mayBeEmpty: true });
  }

  getAutoFX() {
    return this.get<{ isActive: boolean; updateFrequency: string }>('/getCurrencySyncConfig');
  }

  updateAutoFX(setting: AutoFX) {
    return this.put('/updateCurrencySyncConfig', setting, { mayBeEmpty: true });
  }

  /** All currencies that the service knows. */
  getCountrySymbols() {
    return this.get<Page<CurrencyEntry>>('/getCurrencyEnum?start=0&limit=1000&sort=currencyName&sortDir=asc&SKIP_REQUEST_INTERCEPTOR=true');
  }
}
