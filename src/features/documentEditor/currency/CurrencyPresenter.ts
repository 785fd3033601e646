import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { CurrencyConfiguration } from '@/core/session/records';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';

export class CurrencyPresenter extends Presenter<{ showCurrencies(currencies: CurrencyConfiguration[]): void }> {
  private readonly repository = new CurrencyRepository();

  /** The rate can be typed without the list, so a failure interrupts nobody. */
  getCurrencyConfigurations() {
    this.load<Page<CurrencyConfiguration>>(
      (showCached) => this.repository.getCurrencyConfigurations(true, showCached),
      // The settings keep their list of all currencies under the same key.
      ({ content }) => this.view.showCurrencies((content ?? []).filter(({ currencyStatus }) => currencyStatus !== 'INACTIVE')),
      { key: 'currencies', onError: 'silent' },
    );
  }
}
