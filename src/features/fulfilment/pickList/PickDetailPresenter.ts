import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { PickList } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { linesOf, pickedIn, withPicked } from '../data/picking';

export class PickDetailPresenter extends Presenter<{ savePickListResponse(): void }> {
  private readonly repository = new PickPackShipRepo();

  /** Two people can pick one list, each their own products. */
  savePickList(opened: PickList, changed: PickList) {
    let newest = opened;
    const read = async () => {
      const found = await this.repository.findPickList(opened);
      if (!found.success) return found;
      newest = found.data ?? opened;
      return answered(pickedIn(newest));
    };
    const update = (picked: Record<number, number>) => this.repository.savePickList(withPicked(picked, newest));
    const nameOf = (place: string) => linesOf(opened)[Number(place)]?.itemName;
    return this.sendChange({ opened: pickedIn(opened), changed: pickedIn(changed), read, update, nameOf }, this.view.savePickListResponse);
  }
}
