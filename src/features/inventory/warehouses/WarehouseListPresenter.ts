/*
 * Loads the warehouses and changes single ones by their id. A change is not patched into the rows:
 * once it succeeds, the list is loaded again.
 */
import { ListPresenter } from '@/core/lists/ListPresenter';
import type { Warehouse } from '@/features/product/data/Warehouse';
import { WarehouseRepository } from '../data/WarehouseRepository';

export class WarehouseListPresenter extends ListPresenter<Warehouse, object, Warehouse[]> {
  private readonly repository = new WarehouseRepository();

  getPage() {
    return this.repository.getList();
  }

  makePrimary({ id }: Warehouse) {
    void this.send(() => this.repository.makePrimary(id), this.reload);
  }

  updateActiveStatus({ id }: Warehouse, active: boolean) {
    void this.send(() => this.repository.updateActiveStatus(id, active), this.reload);
  }

  deleteWarehouse({ id }: Warehouse) {
    void this.send(() => this.repository.delete(id), this.reload);
  }

  /** The old record must not be offered for another edit meanwhile. */
  readonly onUpdated = () => {
    // As an arrow property, onUpdated keeps its this when the edit screen calls it on its own.
    this.changeRows(() => []);
    this.ask();
  };
}
