/*
 * Saves a warehouse, either as a new record or as an edit of a stored one. An edit can pass two
 * questions before its request goes out: first about goods at storage places that are taken out,
 * then about a changed address. Each question is handed the next step as a callback, so the
 * request is built up front but sent last.
 */
import { askToConfirm } from '@/core/errors/askToConfirm';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { StoragePlace, Warehouse, WarehouseForm, WarehouseStock } from '@/features/product/data/Warehouse';
import { WarehouseRepository } from '../data/WarehouseRepository';
import { hasAddressChanged, placesWithGoods, removedPlaces, warehouseBody } from './warehouseValues';

export class WarehouseFormPresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new WarehouseRepository();

  create(form: WarehouseForm) {
    return this.send(() => this.repository.create(form), this.view.onSaved, { creates: true });
  }

  /** Asks first when the address has changed, or when goods lie at a place that is taken out. */
  update(stored: Warehouse, form: WarehouseForm) {
    const { id, location } = stored;
    const changed = warehouseBody(stored, form);
    const save = () => this.send(() => this.repository.update(id, changed), this.view.onSaved, { creates: false });
    const confirmAddress = () => {
      // A warehouse with no stored address counts as changed, so adding the first one asks as
      // well.
      if (!hasAddressChanged(location?.address?.[0], changed.address)) return save();
      showAlertDialog('', strings('warehouse_change_address_warning'), strings('ok'), strings('cancel'), save);
    };
    const removed = removedPlaces(stored, form);
    // The stock is fetched only when a place is removed; other edits go straight to the address
    // check.
    return removed.length ? this.confirmRemoval(removed, confirmAddress) : confirmAddress();
  }

  private confirmRemoval(removed: StoragePlace[], goOn: () => unknown) {
    const request = async () => noneIfRefused(await this.repository.getStock(), undefined);
    const ask = (stock?: { warehouses: WarehouseStock[] }) => {
      const places = placesWithGoods(removed, stock?.warehouses ?? []).map(({ name }) => name);
      // A missing stock list counts as an empty one: no place holds goods and the edit goes on.
      if (!places.length) return goOn();
      askToConfirm({ title: strings('warehouse_edit_title'), message: strings('places_hold_goods', { places: places.join(', ') }), onYes: goOn });
    };
    return this.send(request, ask, { key: 'stock' });
  }
}
