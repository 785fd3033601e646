/*
 * Fetches the pages of a stock list, ten rows at a time. The question carries the kind of list and
 * an optional date range; the base class's paging adds limit and page. One presenter serves all
 * three lists, because the repository method is looked up by name in listDesigns.
 */
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import { StockManagementsRepository } from '../data/StockManagementsRepository';
import type { StockKind } from '../data/stockTypes';
import { listDesigns, type StockRow } from './listDesigns';

interface StockQuestion {
  moduleName: StockKind;
  range?: [start: Date, end: Date];
}

export class StockManagementListPresenter extends ListPresenter<StockRow, StockQuestion> {
  private readonly repository = new StockManagementsRepository();
  protected readonly options: ListOptions = { limit: 10 };

  getPage({ moduleName, range, limit, page }: StockQuestion & PageQuery, showCached: (page: Page<StockRow>) => void): Promise<Result<Page<StockRow>>> {
    // Both dates are sent or neither. The text starts with "&", so it can only follow other
    // parameters.
    const query = range ? `&fromDate=${getDateInDDMMYYYYFormat(range[0])}&toDate=${getDateInDDMMYYYYFormat(range[1])}` : '';
    return this.repository[listDesigns[moduleName].request](limit, page, query, showCached);
  }
}
