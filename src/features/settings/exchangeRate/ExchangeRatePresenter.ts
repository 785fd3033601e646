import { Presenter } from '@/core/screen/Presenter';
import { CurrencyRepository } from '../data/CurrencyRepository';

export class ExchangeRatePresenter extends Presenter {
  private readonly repository = new CurrencyRepository();

  /** `worth` is what one unit of the currency is worth in the organisation's own; the service keeps it the other way round. */
  updateExchangeRate(currencyCode: string, worth: number, onSaved: () => void) {
    return this.send(() => this.repository.updateExchangeRate({ currencyCode, exchangeRate: 1 / worth }), onSaved);
  }
}
