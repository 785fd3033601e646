import { AppConstants } from '@/core/constants/AppConstants';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import type { ListParams } from './apiClients';
import { MRPRepository } from './MRPRepository';

export abstract class MRPListPresenter<Row, View extends object> extends ListPresenter<Row, { search: string }, Page<Row>, View> {
  protected readonly repository = new MRPRepository();
  protected readonly options: ListOptions = { fixedLimit: true, keepsRows: true, searchDelay: AppConstants.DebounceTimeout, onMoreError: 'silent' };
  /** The newest request for the first page. */
  protected firstPage!: Promise<Result<Page<Row>>>;

  protected abstract request(params: ListParams, showCached?: (page: Page<Row>) => void): Promise<Result<Page<Row>>>;

  getPage({ search, page }: { search: string } & PageQuery, showCached: (page: Page<Row>) => void) {
    if (page) return this.request({ search, pageNumber: page });
    this.firstPage = this.request({ search, pageNumber: 0 }, showCached);
    return this.firstPage;
  }

  /** After a change: the loader covers the old rows until the new ones are there. The list itself tells of a failure. */
  readonly reloadCovered = () => {
    this.reload();
    return this.send(() => this.firstPage, undefined, { key: 'reload', onError: 'silent' });
  };
}
