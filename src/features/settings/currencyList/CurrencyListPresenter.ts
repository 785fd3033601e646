import type { BaseException } from '@/core/errors/BaseException';
import type { CurrencyEntry } from '../data/CurrencyApiClient';
import { CurrencyRepository } from '../data/CurrencyRepository';

export interface CurrencyListView {
  showCurrencies(currencies: CurrencyEntry[]): void;
  showError(error: BaseException, retry: () => void): void;
}

export class CurrencyListPresenter {
  private readonly repository = new CurrencyRepository();

  constructor(private readonly view: CurrencyListView) {}

  /** All currencies that the service knows. */
  async getCountrySymbols() {
    const { success, data, error } = await this.repository.getCountrySymbols();
    if (success) this.view.showCurrencies(data.content ?? []);
    else this.view.showError(error, () => this.getCountrySymbols());
  }
}
