/*
 * Passes the calls about warehouses on to `WarehouseApiClient`. The two status methods share
 * `updateStatus`, each sending just the field it changes.
 */
import { forwarded } from '@/core/network/forwarded';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';

/** What the warehouses' list and form ask. Nothing is cached. */
export class WarehouseRepository {
  /**
   * Must stay above the forwarded fields: initialisers run in order, and they read it.
   */
  private readonly apiClient = new WarehouseApiClient();

  readonly getList = forwarded(this.apiClient, 'getList');
  readonly getStock = forwarded(this.apiClient, 'getWarehouseProducts');
  readonly create = forwarded(this.apiClient, 'create');
  readonly update = forwarded(this.apiClient, 'update');
  readonly delete = forwarded(this.apiClient, 'delete');

  updateActiveStatus(id: number, active: boolean) {
    return this.apiClient.updateStatus(id, { active });
  }

  /**
   * Sends only true; there is no counterpart here that takes the mark away.
   */
  makePrimary(id: number) {
    return this.apiClient.updateStatus(id, { primary: true });
  }
}
