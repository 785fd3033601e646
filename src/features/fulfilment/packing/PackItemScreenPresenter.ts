/*
 * Loads a picked document and saves the user's cartons onto the newest stored state of it, so that
 * what others have packed meanwhile is kept. The document as it was opened goes along with the
 * save, because comparing it with the newest one tells what the user has added.
 */
import { conflict } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { AddingPresenter } from '../AddingPresenter';
import { cartonsOnto, overPacked } from '../data/cartonChanges';
import { type Carton, heldIn, packRecordOf } from '../data/cartons';
import type { PPSDocument } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { isUnpacked, voidedMeanwhile } from '../data/voidedMeanwhile';

interface PackItemView {
  showDocument(document: PPSDocument | undefined): void;
  onSaved(): void;
}

export class PackItemScreenPresenter extends AddingPresenter<PackItemView> {
  private readonly repository = new PickPackShipRepo();

  getPackDetailsWith(documentType: string, documentCode: string) {
    this.load(() => this.repository.findPicked({ documentType, documentCode }), this.view.showDocument, { onError: displayError });
  }

  save(opened: PPSDocument, cartons: Carton[]) {
    const { repository, view } = this;
    const add = async (newest: PPSDocument) => {
      // Has to come before the merge: cartons entered for a packing that has since been voided
      // must not be added to a new one. The screen then closes by the same way as after a save.
      if (isUnpacked(opened, newest)) return voidedMeanwhile(view.onSaved);
      const merged = cartonsOnto(newest, opened, cartons);
      const over = overPacked(newest, merged);
      // Each side can be within the limit and the sum still beyond it: 2 packed here and 1 by a
      // colleague make 3 of an item that has 2. Nothing is sent in that case.
      if (over) return conflict(strings('packed_beyond', { product: over.itemName, quantity: over.quantity, packed: heldIn(merged, over) }));
      const record = packRecordOf(newest, merged);
      // The first save creates the pack record.
      return newest.shipmentPackages?.length ? repository.updatePackDocument(record) : repository.savePackDocument(record);
    };
    const find = () => repository.findPicked(opened);
    const enteredIn = ({ shipmentPackages }: PPSDocument) => shipmentPackages;
    return this.sendAdded({ opened, find, enteredIn, showStored: view.showDocument, add }, view.onSaved, { onError: displayError });
  }
}
