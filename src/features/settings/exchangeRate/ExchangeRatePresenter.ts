import { CurrencyUtils } from '@/core/format/money';
import { Presenter } from '@/core/screen/Presenter';
import type { CurrencyConfiguration } from '@/core/session/records';
import { CurrencyRepository } from '../data/CurrencyRepository';

/** What one unit of the currency is worth in the organisation's own; the service keeps it the other way round. */
export const worthOf = ({ currencyExchangeRate: rate }: Pick<CurrencyConfiguration, 'currencyExchangeRate'>) => (rate ? CurrencyUtils.rateInField(rate) : '');

export class ExchangeRatePresenter extends Presenter {
  private readonly repository = new CurrencyRepository();

  updateExchangeRate({ currencyCode }: CurrencyConfiguration, worth: number, onSaved: () => void) {
    return this.send(() => this.repository.updateExchangeRate({ currencyCode, exchangeRate: 1 / worth }), onSaved, { creates: false });
  }
}
