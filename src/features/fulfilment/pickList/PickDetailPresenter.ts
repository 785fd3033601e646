import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { AddingPresenter } from '../AddingPresenter';
import type { PickList } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { pickedIn, pickedOnto } from '../data/picking';

interface PickDetailView {
  savePickListResponse(): void;
  /** No answer came, and whoever goes back to look must not find the list as it was. */
  renewRow(): void;
  /** How the list stands by now, and with what the user has picked. */
  showPicked(opened: PickList, changed: PickList): void;
}

export class PickDetailPresenter extends AddingPresenter<PickDetailView> {
  private readonly repository = new PickPackShipRepo();

  savePickList(opened: PickList, changed: PickList) {
    const { repository, view } = this;
    const add = async (newest: PickList) => {
      const { merged, over } = pickedOnto(newest, opened, changed);
      if (over) {
        view.showPicked(newest, merged);
        return outdated(() => showMessage(strings('picked_beyond', { product: over.itemName, left: over.left })));
      }
      const saved = await repository.savePickList(merged);
      if (saved.error?.mayBeDone) view.renewRow();
      return saved;
    };
    const find = () => repository.findPickList(opened);
    const showStored = (newest: PickList) => view.showPicked(newest, newest);
    return this.sendAdded({ opened, find, enteredIn: pickedIn, showStored, add }, view.savePickListResponse);
  }
}
