import type { WarehouseForm } from '@/features/product/data/Warehouse';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';

/** What the warehouses' list and form ask. Nothing is cached. */
export class WarehouseRepository {
  private readonly apiClient = new WarehouseApiClient();

  getList() {
    return this.apiClient.getList();
  }

  create(form: WarehouseForm) {
    return this.apiClient.create(form);
  }

  update(id: number, form: WarehouseForm) {
    return this.apiClient.update(id, form);
  }

  updateActiveStatus(id: number, active: boolean) {
    return this.apiClient.updateStatus(id, { active });
  }

  makePrimary(id: number) {
    return this.apiClient.updateStatus(id, { primary: true });
  }

  delete(id: number) {
    return this.apiClient.delete(id);
  }
}
