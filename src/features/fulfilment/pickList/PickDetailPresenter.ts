import { Presenter } from '@/core/screen/Presenter';
import type { PickList } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

export class PickDetailPresenter extends Presenter<{ savePickListResponse(): void }> {
  private readonly repository = new PickPackShipRepo();

  savePickList(pickList: PickList) {
    return this.send(() => this.repository.savePickList(pickList), this.view.savePickListResponse);
  }
}
