import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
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

  fetchAssetGroups() {
    this.load(() => this.repository.fetchAssetGroups(), this.view.showGroups, { loader: 'never', onError: 'silent' });
  }
}
