import { AppConstants } from '@/core/constants/AppConstants';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import { Store } from '@/core/screen/Store';
import type { ListParams } from './apiClients';
import { MRPRepository } from './MRPRepository';

/** Work orders and job cards go back to the server whole, so their lists know whether the rows on view are the server's. */
export abstract class MRPListPresenter<Row, View extends object> extends ListPresenter<Row, { search: string }, Page<Row>, View> {
  readonly server = new Store({ hasAnswered: false });
  protected readonly repository = new MRPRepository();
  protected readonly options: ListOptions = { fixedLimit: true, keepsRows: true, searchDelay: AppConstants.DebounceTimeout, onMoreError: 'silent' };
  /** The newest request for the first page. */
  protected firstPage!: Promise<Result<Page<Row>>>;

  protected abstract request(params: ListParams, showCached?: (page: Page<Row>) => void): Promise<Result<Page<Row>>>;

  async getPage({ search, page }: { search: string } & PageQuery, showCached: (page: Page<Row>) => void) {
    if (page) return this.request({ search, pageNumber: page });
    this.server.set({ hasAnswered: false });
    const asked = this.request({ search, pageNumber: 0 }, showCached);
    this.firstPage = asked;
    const result = await asked;
    if (asked === this.firstPage) this.server.set({ hasAnswered: result.success });
    return result;
  }

  /** After a change: the loader covers the old rows until the new ones are there. The list itself tells of a failure. */
  readonly reloadCovered = () => {
    this.refresh();
    return this.send(() => this.firstPage, undefined, { key: 'reload', onError: 'silent' });
  };
}
