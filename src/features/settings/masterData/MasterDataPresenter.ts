/*
 * Joins a design to the paged list: pages are asked of the design, and deletions and changes of
 * status share one path that sends the request and then renews the list. A change that the design
 * doesn't offer is passed over without a request.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import type { MasterDataDesign, MasterDataQuestion } from './MasterDataDesign';

export class MasterDataPresenter<Row> extends ListPresenter<Row> {
  protected readonly options: ListOptions;

  constructor(
    view: object,
    private readonly design: MasterDataDesign<Row>,
  ) {
    super(view);
    // The last two settings stand after the spread, so they hold for every design.
    this.options = { ...design.options, fixedLimit: true, onMoreError: 'silent' };
    const { search } = design;
    if (typeof search === 'function') this.searchedTexts = search;
  }

  getPage(question: MasterDataQuestion, showCached: (page: Page<Row>) => void) {
    return this.design.getPage(question, showCached);
  }

  remove(row: Row) {
    const { deletion } = this.design;
    if (deletion) this.change(row, () => deletion.request(row));
  }

  changeStatus(row: Row, active: boolean) {
    const { changeStatus } = this.design;
    if (changeStatus) this.change(row, () => changeStatus(row, active));
  }

  /** `row` is the one that was edited, if any. */
  changed(row?: Row) {
    const { keyOf } = this.design;
    // Rows are compared by key, not as objects. Without a row the test matches none of those held.
    this.renew((held) => !!row && keyOf(held) === keyOf(row));
  }

  private change(row: Row, request: () => Promise<Result<unknown>>) {
    void this.send(request, () => this.changed(row), { onError: this.design.onRefused });
  }
}
