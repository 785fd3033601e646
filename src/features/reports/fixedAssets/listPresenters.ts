/*
 * Feeds the paged, searchable lists of asset groups and fixed assets. Changes go to the server
 * first, and the base presenter's reloadCovered is the handler for their answer, so no row is
 * edited in place here.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, FixedAsset } from '../data/fixedAssets/fixedAssets';

type Question = { search: string } & PageQuery;

/**
 * One object serves both presenters, so a change here alters both lists.
 */
const options: ListOptions = { fixedLimit: true, searchDelay: 0 };

export class AssetGroupPresenter extends ListPresenter<AssetGroup> {
  private readonly repository = new FixedAssetRepository();
  protected readonly options = options;

  /**
   * Of the query, just the search text and the page go on to the repository.
   */
  getPage({ search, page }: Question) {
    return this.repository.fetchAssetGroupList(search, page);
  }

  updateAssetGroupStatus(id: number, active: boolean) {
    return this.send(() => this.repository.updateAssetGroupStatus(id, active), this.reloadCovered);
  }

  deleteAssetGroup(id: number) {
    return this.send(() => this.repository.deleteAssetGroupStatus(id), this.reloadCovered);
  }
}

export class FixedAssetListPresenter extends ListPresenter<FixedAsset> {
  private readonly repository = new FixedAssetRepository();
  protected readonly options = options;

  getPage({ search, page }: Question) {
    return this.repository.fetchFixedAssetList(search, page);
  }

  deleteFixedAsset(id: number) {
    return this.send(() => this.repository.deleteFixedAsset(id), this.reloadCovered);
  }
}
