import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { ProductBOMApiClient } from './ProductBOMApiClient';
import { type UnitOfMeasurement, UnitOfMeasurementApiClient } from './UnitOfMeasurementApiClient';

export class UnitOfMeasurementRepository extends BaseRepository {
  private readonly measurementApiClient = new UnitOfMeasurementApiClient();

  readonly saveUOM = forwarded(this.measurementApiClient, 'saveUOM');
  readonly updateUOM = forwarded(this.measurementApiClient, 'updateUOM');
  readonly deleteUOM = forwarded(this.measurementApiClient, 'deleteUOM');

  getUOMList(page: number, showCached?: (page: Page<UnitOfMeasurement>) => void) {
    // The list of active units is kept under the same key, as `data`.
    const show = (cached: Partial<Page<UnitOfMeasurement>> & { data?: UnitOfMeasurement[] }) =>
      showCached?.({ last: true, ...cached, content: cached.content ?? cached.data ?? [] });
    this.loadCache(CacheConstants.UOM.UOM, showCached && show);
    return this.measurementApiClient.getUOMList(page);
  }

  /** Those that a product can be given. The cached copy is that of either list. */
  getActiveUnits(showCached?: (units: Page<UnitOfMeasurement> | { data: UnitOfMeasurement[] }) => void) {
    this.loadCache(CacheConstants.UOM.UOM, showCached);
    return new ProductBOMApiClient().getUOMData();
  }
}
