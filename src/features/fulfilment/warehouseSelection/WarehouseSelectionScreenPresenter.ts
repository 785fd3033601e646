/*
 * Loads the warehouses through the repository and hands them to the view's
 * `showWarehouseProductList`, which must also accept being given nothing.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { WarehouseProducts } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

export class WarehouseSelectionScreenPresenter extends Presenter<{ showWarehouseProductList(warehouses?: WarehouseProducts[]): void }> {
  getWarehouseProducts() {
    this.load(() => new PickPackShipRepo().getWarehouseProducts(), this.view.showWarehouseProductList);
  }
}
