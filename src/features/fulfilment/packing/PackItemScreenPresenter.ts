import { conflict, outdated } from '@/core/errors/conflicts';
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { cartonsOnto, overPacked } from '../data/cartonChanges';
import { type Carton, heldIn, packRecordOf } from '../data/cartons';
import type { PPSDocument } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { toldIfVoided } from '../data/toldIfVoided';

interface PackItemView {
  showDocument(document: PPSDocument | undefined): void;
  onSaved(): void;
}

export class PackItemScreenPresenter extends Presenter<PackItemView> {
  private readonly repository = new PickPackShipRepo();
  private isUnheard = false;

  getPackDetailsWith(documentType: string, documentCode: string) {
    this.load(() => this.repository.findPicked({ documentType, documentCode }), this.view.showDocument, { onError: displayError });
  }

  /** The first save creates the pack record, and later ones update it. What a colleague has packed meanwhile stays. */
  save(opened: PPSDocument, cartons: Carton[]) {
    const request = async () => {
      const found = noneIfRefused(await this.repository.findPicked(opened), undefined);
      if (!found.success) return found;
      const newest = found.data ?? opened;
      if (this.isUnheard && !isSameInput(newest.shipmentPackages, opened.shipmentPackages)) {
        this.isUnheard = false;
        this.view.showDocument(newest);
        return outdated(() => showMessage(strings('shown_as_stored')));
      }
      const merged = cartonsOnto(newest, opened, cartons);
      const over = overPacked(newest, merged);
      if (over) return conflict(strings('packed_beyond', { product: over.itemName, quantity: over.quantity, packed: heldIn(merged, over) }));
      const record = packRecordOf(newest, merged);
      const answer = await (newest.shipmentPackages?.length ? this.repository.updatePackDocument(record) : this.repository.savePackDocument(record));
      this.isUnheard = !!answer.error?.mayBeDone;
      return toldIfVoided(answer, this.view.onSaved);
    };
    return this.send(request, this.view.onSaved, { onError: displayError });
  }
}
