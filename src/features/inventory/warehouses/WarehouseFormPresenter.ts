import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { storageLevels } from '@/features/product/data/rowRackBin';
import type { Warehouse, WarehouseForm } from '@/features/product/data/Warehouse';
import { WarehouseRepository } from '../data/WarehouseRepository';
import { hasAddressChanged, startValues, warehouseBody, withPlacesOnce } from './warehouseValues';

export class WarehouseFormPresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new WarehouseRepository();

  create(form: WarehouseForm) {
    return this.send(() => this.repository.create(form), this.view.onSaved, { creates: true });
  }

  /** Asks first when the address has changed. */
  update(stored: Warehouse, form: WarehouseForm) {
    const { id, location } = stored;
    const unchanged = (warehouse: Warehouse) => warehouseBody(warehouse, startValues(warehouse));
    const changed = warehouseBody(stored, form);
    const read = async () =>
      mapped(await this.repository.getList(), (warehouses) => {
        const newest = warehouses.find((warehouse) => warehouse.id === id);
        return newest && unchanged(newest);
      });
    const update = (body: WarehouseForm) => this.repository.update(id, withPlacesOnce(body));
    const lists = storageLevels.map(({ list }) => list);
    const save = () => this.sendChange({ opened: unchanged(stored), changed, read, update, lists }, this.view.onSaved);
    if (!hasAddressChanged(location?.address?.[0], changed.address)) return save();
    showAlertDialog('', strings('warehouse_change_address_warning'), strings('ok'), strings('cancel'), save);
  }
}
