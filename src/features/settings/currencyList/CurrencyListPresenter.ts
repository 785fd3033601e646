import { ListPresenter } from '@/core/lists/ListPresenter';
import type { Page } from '@/core/lists/PagedList';
import { mapped } from '@/core/network/result';
import type { AutoFX, CurrencyStatusChange } from '../data/CurrencyApiClient';
import { CurrencyRepository } from '../data/CurrencyRepository';
import type { CurrencyListMode, ListedCurrency } from './currencyListModes';

export interface CurrencyListView {
  showAutoFX(setting: AutoFX): void;
  onStatusChanged(): void;
}

export class CurrencyListPresenter extends ListPresenter<ListedCurrency, { search: string }, Page<ListedCurrency>, CurrencyListView> {
  private readonly repository = new CurrencyRepository();
  private stored?: AutoFX;
  protected readonly options = { limit: 1000, fixedLimit: true };

  constructor(
    view: CurrencyListView,
    private readonly mode: CurrencyListMode,
  ) {
    super(view);
  }

  getPage(_: unknown, showCached: (page: Page<ListedCurrency>) => void) {
    return this.mode.load(showCached);
  }

  /** The requests have no page: a second one would bring the same rows. */
  protected read({ content }: Page<ListedCurrency>) {
    return { rows: content ?? [], last: true };
  }

  protected searchedTexts({ currencyName, currencyCode }: ListedCurrency) {
    return [currencyName, currencyCode];
  }

  getAutoFX() {
    this.load(() => this.readAutoFX(), this.takeAutoFX, { key: 'autoFX', loader: 'never' });
  }

  updateAutoFX(changed: AutoFX) {
    const { stored: opened = changed, takeAutoFX } = this;
    this.view.showAutoFX(changed);
    const update = (setting: AutoFX) => this.repository.updateAutoFX(setting);
    const change = { opened, changed, read: () => this.readAutoFX(), update, onYielded: takeAutoFX };
    return this.sendChange(change, (_, sent) => takeAutoFX(sent), { key: 'autoFX' });
  }

  private readonly takeAutoFX = (setting: AutoFX) => {
    this.stored = setting;
    this.view.showAutoFX(setting);
  };

  private async readAutoFX() {
    return mapped(await this.repository.getAutoFX(), ({ isActive, updateFrequency }) => ({
      autoUpdate: !!isActive,
      updateFrequency: updateFrequency || 'DAILY',
    }));
  }

  /** Activates those that are inactive, and deactivates the others. */
  updateAllCurrencyStatus(currencies: ListedCurrency[]) {
    const changes = currencies.map(
      ({ currencyCode, currencyStatus }): CurrencyStatusChange => ({ currencyCode, currencyStatus: currencyStatus === 'INACTIVE' ? 'ACTIVE' : 'INACTIVE' }),
    );
    const finish = () => {
      this.view.onStatusChanged();
      this.reload();
    };
    return this.send(() => this.repository.updateAllCurrencyStatus(changes), finish);
  }
}
