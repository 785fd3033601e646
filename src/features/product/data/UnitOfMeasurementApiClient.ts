/*
 * Lists, adds, changes and deletes units of measurement below `products/uom`. Only the list is
 * given a cache key.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';

export interface UnitOfMeasurement {
  /** A built-in unit can be neither changed nor deleted. */
  isSystemGenerated?: boolean;
  id: number;
  name: string;
  description?: string | null;
}

export type UnitBody = Pick<UnitOfMeasurement, 'name' | 'description'>;

/** The units in which the organisation counts its products. */
export class UnitOfMeasurementApiClient extends BaseApiClient {
  getPath() {
    return 'products/uom';
  }

  getUOMList(page: number) {
    // There is one key for the list, without a page number, so only page 0 may be stored: page 1
    // under the same key would replace the start of the list with its continuation.
    const cacheAs = page === 0 ? CacheConstants.UOM.UOM : undefined;
    return this.get<Page<UnitOfMeasurement>>(`/search?search&limit=1000&sort=&sortDir=asc&pageNumber=${page}`, { cacheAs });
  }

  saveUOM(unit: UnitBody) {
    return this.post<UnitOfMeasurement>('', unit);
  }

  updateUOM(id: number, unit: UnitBody) {
    return this.put<unknown>(`/${id}`, unit, { mayBeEmpty: true });
  }

  deleteUOM(id: number) {
    return this.remove<unknown>(`/${id}`);
  }
}
