/*
 * Holds the requests for fixed assets, their groups and the depreciation schedule, all sent to a
 * base URL of their own. Depreciation is posted or rolled back in two steps over the same range: a
 * preview request shows what would happen, and a second request carries it out. Lists come in
 * pages.
 */
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import { settings } from '@/core/settings';
import type { AssetGroup, AssetGroupBody, DepreciationRange, FixedAsset, FixedAssetBody, PostedGroup, RolledBackGroup, ScheduleRow } from './fixedAssets';

const paged = { needs: 'content' };
const unread = { mayBeEmpty: true };
const preview = { mayBeEmpty: true, looksUp: true } as const;

/** The fixed assets' own service. Nothing of it is cached. */
export const schedulePageSize = 10;

export class FixedAssetApiClient extends BaseApiClient {
  getBaseUrl() {
    return settings.FIXED_ASSET_URL;
  }

  getPath() {
    return 'asset-integration/';
  }

  /**
   * Group ids are joined by commas, so [3, 5] is sent as "3,5".
   */
  fetchDepreciationList(year: string, assetGroupIds: number[] | undefined, page: number) {
    const query = buildQueryParam([
      { key: 'year', value: year },
      { key: 'limit', value: String(schedulePageSize) },
      { key: 'page', value: String(page) },
      { key: 'assetGroupIds', value: assetGroupIds?.join(',') },
    ]);
    return this.get<Page<ScheduleRow>>(`depreciation-schedule/${query}`, paged);
  }

  fetchPostPreview(request: DepreciationRange) {
    return this.post<{ postDepreciations?: PostedGroup[] | null } | null>('depreciation-schedule/post-preview', request, preview);
  }

  /**
   * Despite its name this does the posting; fetchPostPreview is the one that merely asks.
   */
  postPreview(request: DepreciationRange) {
    return this.post('depreciation-schedule/post', request, unread);
  }

  fetchRollBackPreview(request: DepreciationRange) {
    return this.post<{ rollBackDepreciations?: RolledBackGroup[] | null } | null>('depreciation-schedule/rollback-preview', request, preview);
  }

  postRollBack(request: DepreciationRange) {
    return this.post('depreciation-schedule/rollback', request, unread);
  }

  /**
   * Gets the groups in a single page, so at most 500 of them.
   */
  fetchAssetGroups() {
    return this.get<Page<AssetGroup>>('group/?limit=500&page=0', paged);
  }

  fetchAssetGroupList(search: string, page: number) {
    return this.get<Page<AssetGroup>>(`group/?search=${typed(search)}&limit=10&page=${page}`, paged);
  }

  checkName(name: string) {
    return this.get<Page<AssetGroup>>(`group/?query=name=${typed(name)}`, paged);
  }

  createGroupAsset(group: AssetGroupBody) {
    return this.post('group', group, unread);
  }

  /**
   * The id is optional in the body type but forms the path here, so it must be set. The same holds
   * for updateFixedAsset.
   */
  updateGroupAsset(group: AssetGroupBody) {
    return this.put(`group/${group.id}`, group, unread);
  }

  /**
   * The new status travels in the query, and the body is empty.
   */
  updateAssetGroupStatus(id: number, active: boolean) {
    return this.patch(`group/status/${id}?active=${active}`, {}, unread);
  }

  /**
   * Deletes the group itself, not just its status.
   */
  deleteAssetGroupStatus(id: number) {
    return this.remove(`group/${id}`);
  }

  fetchFixedAssetList(search: string, page: number) {
    return this.get<Page<FixedAsset>>(`?search=${typed(search)}&limit=10&page=${page}`, paged);
  }

  /**
   * The empty path addresses the assets directly under getPath, whereas groups have 'group' below
   * it.
   */
  createFixedAssets(asset: FixedAssetBody) {
    return this.post('', asset, unread);
  }

  updateFixedAsset(asset: FixedAssetBody) {
    return this.put(String(asset.id), asset, unread);
  }

  deleteFixedAsset(id: number) {
    return this.remove(String(id));
  }
}
