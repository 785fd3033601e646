/*
 * Feeds the searchable, paged list of closings and decides where "add" leads. Apart from the rows,
 * it tells the view whether there is no closing at all, which getPage learns from the server and
 * refreshData takes back.
 */
import { displayError } from '@/core/errors/showErrors';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { ListedClosing } from '../data/yearClosing/closings';
import { FinancialYearLogRepository } from '../data/yearClosing/FinancialYearLogRepository';

interface LogView {
  /** Whether the server has said that there is no closing at all. Neither a cached copy nor a search can tell. */
  showHasNone(hasNone: boolean): void;
  openNewClosing(hasSettings: boolean, refreshData: () => void): void;
}

export class FinancialYearLogPresenter extends ListPresenter<ListedClosing, { search: string }, Page<ListedClosing>, LogView> {
  private readonly repository = new FinancialYearLogRepository();
  protected readonly options: ListOptions = { fixedLimit: true };

  async getPage({ search, page }: { search: string } & PageQuery, showCached: (page: Page<ListedClosing>) => void) {
    const result = await this.repository.getFinancialLogs(search, page, showCached);
    // Only the first page (page 0) without a search proves that nothing exists. A failed request
    // leaves the flag as it was.
    if (result.success && !search && !page) this.view.showHasNone(!result.data.content.length);
    return result;
  }

  /**
   * An arrow function, so that it can travel to other screens as a callback and still reach this
   * presenter.
   */
  readonly refreshData = () => {
    // A closing may just have been made, so the claim is dropped until the first page answers
    // again.
    this.view.showHasNone(false);
    this.reloadCovered();
  };

  /**
   * The settings are read anew at each tap; an id means that they are stored and a closing can be
   * made at once.
   */
  readonly add = () =>
    this.send(
      () => this.repository.reportsApiClient.getClosingSettings(),
      ({ id }) => this.view.openNewClosing(id != null, this.refreshData),
      { loader: 'never', onError: displayError },
    );
}
