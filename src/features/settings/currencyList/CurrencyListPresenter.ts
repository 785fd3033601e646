/*
 * Loads the currencies through the mode it was given, and sends changes of their status and of the
 * automatic update. Results reach the screen through the view's two callbacks and the list
 * handling of the base class.
 */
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

  /**
   * The search looks at both, so "usd" finds the US Dollar as "dollar" does.
   */
  protected searchedTexts({ currencyName, currencyCode }: ListedCurrency) {
    return [currencyName, currencyCode];
  }

  getAutoFX() {
    // The service's isActive becomes autoUpdate, and an empty frequency becomes DAILY, so the view
    // gets a complete setting.
    const read = async () =>
      mapped(await this.repository.getAutoFX(), ({ isActive, updateFrequency }) => ({ autoUpdate: !!isActive, updateFrequency: updateFrequency || 'DAILY' }));
    this.load(read, this.view.showAutoFX, { loader: 'never' });
  }

  updateAutoFX(setting: AutoFX) {
    // Shown before the request goes out, so the switch follows the tap at once.
    this.view.showAutoFX(setting);
    return this.send(() => this.repository.updateAutoFX(setting), undefined, { key: 'autoFX' });
  }

  /** Activates those that are inactive, and deactivates the others. */
  updateAllCurrencyStatus(currencies: ListedCurrency[]) {
    const changes = currencies.map(
      ({ currencyCode, currencyStatus }): CurrencyStatusChange => ({ currencyCode, currencyStatus: currencyStatus === 'INACTIVE' ? 'ACTIVE' : 'INACTIVE' }),
    );
    // Runs once the change has succeeded; after a refusal the ticks stay. They are cleared before
    // reloading because they were chosen by the old status.
    const finish = () => {
      this.view.onStatusChanged();
      this.reload();
    };
    return this.send(() => this.repository.updateAllCurrencyStatus(changes), finish);
  }
}
