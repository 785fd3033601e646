import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import type { Warehouse, WarehouseForm } from '@/features/product/data/Warehouse';
import { WarehouseRepository } from '../data/WarehouseRepository';
import { countryCodeOf, hasAddressChanged } from './warehouseValues';

export class WarehouseFormPresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new WarehouseRepository();

  create(form: WarehouseForm) {
    return this.send(() => this.repository.create(form), this.view.onSaved);
  }

  /** Asks first when the address has changed. What the form doesn't show of the stored address goes back as it came. */
  update({ id, location }: Warehouse, form: WarehouseForm) {
    const stored = location?.address?.[0];
    const address = { ...stored, ...form.address, country: countryCodeOf(form.address) };
    const save = () => this.send(() => this.repository.update(id, { ...form, address }), this.view.onSaved);
    if (!hasAddressChanged(stored, address)) return save();
    showAlertDialog('', strings('warehouse_change_address_warning'), strings('ok'), strings('cancel'), save);
  }
}
