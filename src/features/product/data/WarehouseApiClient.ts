import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import type { Warehouse, WarehouseForm, WarehouseStock } from './Warehouse';

function bodyOf({ address, name, warehouseRowInfos, warehouseRackInfos, warehouseBinInfos }: WarehouseForm) {
  return { location: { address: [address] }, name, warehouseRowInfos, warehouseRackInfos, warehouseBinInfos };
}

export class WarehouseApiClient extends BaseApiClient {
  getPath() {
    return 'inventories/warehouses';
  }

  /** The inactive ones too. */
  getList() {
    return this.get<Warehouse[]>('');
  }

  getAllActiveWarehouses() {
    return this.get<Page<Warehouse>>('/search?query=active=true&limit=500');
  }

  getWarehouseProducts() {
    return this.get<{ warehouses: WarehouseStock[] }>('/warehouse-products');
  }

  create(warehouse: WarehouseForm) {
    return this.post<Warehouse>('', bodyOf(warehouse));
  }

  update(id: number, warehouse: WarehouseForm) {
    return this.put<Warehouse>(`/${id}`, bodyOf(warehouse));
  }

  updateStatus(id: number, { active, primary }: Pick<Warehouse, 'active' | 'primary'>) {
    const query = buildQueryParam([
      { key: 'active', value: active?.toString() },
      { key: 'primary', value: primary?.toString() },
    ]);
    return this.patch<unknown>(`/${id}${query}`);
  }

  delete(id: number) {
    return this.remove<unknown>(`/${id}`);
  }
}
