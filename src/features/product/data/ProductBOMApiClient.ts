import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import type { UnitOfMeasurement } from './UnitOfMeasurementApiClient';

function assembly(productCode: string, warehouseCode?: string | null, quantity?: number) {
  return buildQueryParam([
    { key: 'productCode', value: typed(productCode) },
    { key: 'warehouseCode', value: typed(warehouseCode ?? '') },
    { key: 'quantity', value: quantity?.toString() },
  ]);
}

/** The active units, and the assembly of products from their components. */
export class ProductBOMApiClient extends BaseApiClient {
  getPath() {
    return 'products';
  }

  /** The settings keep their page of units under the same key: readers take `content`, else `data`. */
  getUOMData() {
    return this.get<UnitOfMeasurement[]>('/uom/active', { list: true, cacheAs: CacheConstants.UOM.UOM, cacheForm: (data) => ({ data }) });
  }

  /** How many can be built in the warehouse. */
  getBomAssembleCount(productCode: string, warehouseCode?: string | null) {
    return this.get<number>(`/assemble/quantity${assembly(productCode, warehouseCode)}`);
  }

  processBomAssemble(productCode: string, warehouseCode: string, quantity: number) {
    return this.post<unknown>(`/assemble${assembly(productCode, warehouseCode, quantity)}`, '', { mayBeEmpty: true });
  }
}
