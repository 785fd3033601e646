/*
 * Reads and changes warehouses below `inventories/warehouses`, and asks what stock they hold.
 * Forms go through `bodyOf` before they are sent.
 */
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import type { Warehouse, WarehouseForm, WarehouseStock } from './Warehouse';

const unread = { mayBeEmpty: true };

/**
 * The form holds one address, but the server's record keeps a list below `location`, so it is
 * wrapped. Fields not named here aren't sent.
 */
function bodyOf({ address, name, warehouseRowInfos, warehouseRackInfos, warehouseBinInfos }: WarehouseForm) {
  return { location: { address: [address] }, name, warehouseRowInfos, warehouseRackInfos, warehouseBinInfos };
}

export class WarehouseApiClient extends BaseApiClient {
  getPath() {
    return 'inventories/warehouses';
  }

  /** The inactive ones too. */
  getList() {
    return this.get<Warehouse[]>('', { list: true });
  }

  getAllActiveWarehouses() {
    return this.get<Page<Warehouse>>('/search?query=active=true&limit=500', { needs: 'content' });
  }

  getWarehouseProducts() {
    return this.get<{ warehouses: WarehouseStock[] }>('/warehouse-products');
  }

  /**
   * It posts because the codes go in the body, yet it changes nothing; `looksUp` marks it as a
   * read.
   */
  getWarehousesByProducts(productCodes: string[]) {
    return this.post<{ warehouses: WarehouseStock[] }>('/warehouse-products', productCodes, { looksUp: true });
  }

  create(warehouse: WarehouseForm) {
    return this.post<Warehouse | null>('', bodyOf(warehouse), unread);
  }

  update(id: number, warehouse: WarehouseForm) {
    return this.put<unknown>(`/${id}`, bodyOf(warehouse), unread);
  }

  updateStatus(id: number, { active, primary }: Pick<Warehouse, 'active' | 'primary'>) {
    // `?.toString()` keeps false apart from undefined: `{ active: false }` gives the text 'false'
    // for `active` and no value for `primary`.
    const query = buildQueryParam([
      { key: 'active', value: active?.toString() },
      { key: 'primary', value: primary?.toString() },
    ]);
    return this.patch<unknown>(`/${id}${query}`, undefined, unread);
  }

  delete(id: number) {
    return this.remove<unknown>(`/${id}`);
  }
}
