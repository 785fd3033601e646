import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import type { PickList } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { pickedIn, pickedOnto } from '../data/picking';
import { toldIfVoided } from '../data/toldIfVoided';

interface PickDetailView {
  savePickListResponse(): void;
  /** How the list stands by now, and with what the user has picked. */
  showPicked(opened: PickList, changed: PickList): void;
}

export class PickDetailPresenter extends Presenter<PickDetailView> {
  private readonly repository = new PickPackShipRepo();
  private isUnheard = false;

  /** Two people can pick one list: what each has picked adds up. */
  savePickList(opened: PickList, changed: PickList) {
    const request = async () => {
      const found = noneIfRefused(await this.repository.findPickList(opened), undefined);
      if (!found.success) return found;
      const newest = found.data ?? opened;
      if (this.isUnheard && !isSameInput(pickedIn(newest), pickedIn(opened))) {
        this.isUnheard = false;
        this.view.showPicked(newest, newest);
        return outdated(() => showMessage(strings('shown_as_stored')));
      }
      const { merged, over } = pickedOnto(newest, opened, changed);
      if (over) {
        this.view.showPicked(newest, merged);
        return outdated(() => showMessage(strings('picked_beyond', { product: over.itemName, left: over.left })));
      }
      const answer = await this.repository.savePickList(merged);
      this.isUnheard = !!answer.error?.mayBeDone;
      return toldIfVoided(answer, this.view.savePickListResponse);
    };
    return this.send(request, this.view.savePickListResponse);
  }
}
