import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { PickList } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { linesOf, pickedIn, withPicked } from '../data/picking';
import { voidedMeanwhile } from '../data/voidedMeanwhile';

interface PickDetailView {
  savePickListResponse(): void;
  /** How the list stands by now, and with what the user has picked. */
  showPicked(opened: PickList, changed: PickList): void;
}

export class PickDetailPresenter extends Presenter<PickDetailView> {
  private readonly repository = new PickPackShipRepo();

  /** Two people can pick one list, each their own products. */
  savePickList(opened: PickList, changed: PickList) {
    let newest = opened;
    const read = async () => {
      const found = await this.repository.findPickList(opened);
      if (!found.success) return found;
      if (!found.data) return voidedMeanwhile(this.view.savePickListResponse);
      newest = found.data;
      return answered(pickedIn(newest));
    };
    const update = (picked: Record<number, number>) => this.repository.savePickList(withPicked(picked, newest));
    const nameOf = (place: string) => linesOf(opened)[Number(place)]?.itemName;
    const onYielded = (picked: Record<number, number>) => this.view.showPicked(newest, withPicked(picked, newest));
    return this.sendChange({ opened: pickedIn(opened), changed: pickedIn(changed), read, update, nameOf, onYielded }, this.view.savePickListResponse);
  }
}
