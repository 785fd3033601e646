import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { CurrencyConfiguration } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { CurrencyApiClient } from './CurrencyApiClient';

/** What presenters know of the organisation's currencies. */
export class CurrencyRepository extends BaseRepository {
  private readonly client = new CurrencyApiClient();

  readonly getCurrencyByCode = forwarded(this.client, 'getCurrencyByCode');
  readonly updateExchangeRate = forwarded(this.client, 'updateExchangeRate');
  readonly updateAllCurrencyStatus = forwarded(this.client, 'updateAllCurrencyStatus');
  readonly getAutoFX = forwarded(this.client, 'getAutoFX');
  readonly updateAutoFX = forwarded(this.client, 'updateAutoFX');
  readonly getCountrySymbols = forwarded(this.client, 'getCountrySymbols');

  getCurrencyConfigurations(activeOnly = true, showCached?: (page: Page<CurrencyConfiguration>) => void) {
    this.loadCache(CacheConstants.Currency.Configuration, showCached);
    return this.client.getCurrencyConfigurations(activeOnly);
  }

  /** Keeps the active currencies, whose symbols and rates all screens read, for the session. A failure leaves those that were held. */
  async loadCurrencies(): Promise<Result<unknown>> {
    const isSameSession = rememberSession();
    const answer = await this.client.getCurrencyConfigurations();
    if (answer.success && isSameSession()) CurrencyManager.getCurrencyInstance().setCurrencyConfig(answer.data.content ?? []);
    return answer;
  }

  /** The home loads them without a word when that fails, so whoever lists them asks first. Who books at their rates loads today's. */
  async confirmCurrencies(): Promise<Result<unknown>> {
    return CurrencyManager.getCurrencyInstance().currencyConfig().length ? answered(null) : this.loadCurrencies();
  }
}
