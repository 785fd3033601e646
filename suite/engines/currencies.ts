import type { Store } from './store';

export interface Currency {
  currencyCode: string;
  currencyName: string;
  currencySymbol: string;
  /** Units of it for one of the organisation's own; 0 while nobody has set a rate. */
  currencyExchangeRate: number;
  exchangeRateDate?: string;
  currencyStatus: 'ACTIVE' | 'INACTIVE';
  code: string;
}

export const currenciesOf = (records: Store, tenantId: number) => records.collection<Currency>('currencies', tenantId);

/** A rate with the day on which it was set: today. */
export const datedRate = (currencyExchangeRate: number) => ({
  currencyExchangeRate,
  ...(currencyExchangeRate > 0 && { exchangeRateDate: new Date().toISOString() }),
});
