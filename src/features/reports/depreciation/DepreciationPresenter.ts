/*
 * Loads the depreciation schedule page by page and can gather the ids of all its assets for a
 * posting or a roll-back. For that it starts from the rows the list already holds and reads only
 * what is still lacking.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { readPages } from '@/core/lists/readPages';
import { answered, type Result } from '@/core/network/result';
import { schedulePageSize } from '../data/fixedAssets/FixedAssetApiClient';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, ScheduleRow } from '../data/fixedAssets/fixedAssets';

export interface ScheduleQuestion {
  year: string;
  /** All groups without it. */
  assetGroupIds?: number[];
}

export class DepreciationPresenter extends ListPresenter<ScheduleRow, ScheduleQuestion, Page<ScheduleRow>, { showGroups(page: Page<AssetGroup>): void }> {
  private readonly repository = new FixedAssetRepository();
  protected readonly options: ListOptions = { fixedLimit: true };

  getPage({ year, assetGroupIds, page }: ScheduleQuestion & PageQuery) {
    return this.repository.fetchDepreciationList(year, assetGroupIds, page);
  }

  /** Hands on the assets of the year and groups on view, also of the pages that nobody has scrolled to. */
  withAllAssets(then: (assetIds: number[]) => void) {
    // The ids are dropped if the presenter has been closed meanwhile; otherwise a screen that was
    // left could still navigate.
    return this.send(
      () => this.askForAllAssets(),
      (assetIds) => this.isOpen && then(assetIds),
    );
  }

  private async askForAllAssets(): Promise<Result<number[]>> {
    const { rows, question, answer, waiting } = this.list.get();
    // While a new question is waiting, the rows still belong to the old one, so none of them may
    // be counted.
    const isOnView = !!answer && waiting !== 'question';
    const assetIds = new Set(isOnView ? rows.map(({ assetId }) => assetId) : []);
    if (isOnView && answer.last) return answered([...assetIds]);
    // Counts the full pages already held. Were the page size 20, 45 ids would give 2, and reading
    // would skip two pages. The partly held page is read again, and the set swallows its
    // duplicates.
    const known = Math.floor(assetIds.size / schedulePageSize);
    const failure = await readPages(
      (page) => this.repository.fetchDepreciationList(question.year, question.assetGroupIds, known + page),
      ({ content, last }) => {
        for (const { assetId } of content) assetIds.add(assetId);
        // An empty page also ends the reading, even if it is not marked as the last.
        return last || !content.length;
      },
    );
    // A page that fails makes the whole result a failure, so a partial list of ids is never handed
    // on.
    return failure ?? answered([...assetIds]);
  }

  fetchAssetGroups() {
    this.load(() => this.repository.fetchAssetGroups(), this.view.showGroups, { loader: 'never', onError: 'silent' });
  }
}
