import { CurrencyUtils } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { CurrencyConfiguration } from '@/core/session/records';
import { CurrencyRepository } from '../data/CurrencyRepository';

type Rated = Pick<CurrencyConfiguration, 'currencyExchangeRate'>;

/** What one unit of the currency is worth in the organisation's own; the service keeps it the other way round. */
export const worthOf = ({ currencyExchangeRate: rate }: Rated) => (rate ? CurrencyUtils.rateInField(rate) : '');

export class ExchangeRatePresenter extends Presenter {
  private readonly repository = new CurrencyRepository();

  updateExchangeRate(opened: CurrencyConfiguration, worth: number, onSaved: () => void) {
    const { currencyCode } = opened;
    const bodyOf = (currency: Rated) => ({ worth: worthOf(currency) });
    const read = async () => mapped(await this.repository.getCurrencyByCode(currencyCode), bodyOf);
    const update = (body: { worth: string }) => this.repository.updateExchangeRate({ currencyCode, exchangeRate: 1 / Number(body.worth) });
    const changed = bodyOf({ currencyExchangeRate: 1 / worth });
    return this.sendChange({ opened: bodyOf(opened), changed, read, update, nameOf: () => strings('exchange_rate') }, onSaved);
  }
}
