import { conflict } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { CartonChanges, type CartonContents, overPacked, type Tried } from '../data/cartonChanges';
import { type Carton, heldIn, packRecordOf } from '../data/cartons';
import type { PPSDocument } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { voidedMeanwhile } from '../data/voidedMeanwhile';

interface PackItemView {
  showDocument(document: PPSDocument | undefined): void;
  /** What the user has packed, over the document. */
  showEntered(cartons: Carton[]): void;
  onSaved(): void;
}

export class PackItemScreenPresenter extends Presenter<PackItemView> {
  private readonly repository = new PickPackShipRepo();
  private readonly tried: Tried = { cartons: [], found: new Map() };

  getPackDetailsWith(documentType: string, documentCode: string) {
    this.load(() => this.repository.findPicked({ documentType, documentCode }), this.view.showDocument, { onError: displayError });
  }

  /** The first save creates the pack record, and later ones update it. A colleague may have packed meanwhile. */
  save(document: PPSDocument, cartons: Carton[]) {
    const changes = new CartonChanges(document, cartons, this.tried);
    let newest = document;
    const read = async () => {
      const found = await this.repository.findPicked(document);
      if (!found.success) return found;
      if (!found.data) return voidedMeanwhile(this.view.onSaved);
      newest = found.data;
      return answered(changes.read(newest));
    };
    const update = async (contents: CartonContents) => {
      const merged = changes.merged(contents);
      const over = overPacked(newest, merged);
      if (over) return conflict(strings('packed_beyond', { product: over.itemName, quantity: over.quantity, packed: heldIn(merged, over) }));
      this.tried.cartons = cartons.filter(({ id }) => !id);
      const record = packRecordOf(newest, merged);
      return newest.shipmentPackages?.length ? this.repository.updatePackDocument(record) : this.repository.savePackDocument(record);
    };
    const onYielded = (contents: CartonContents) => {
      const merged = changes.merged(contents);
      this.tried.cartons = [];
      this.tried.found.clear();
      this.view.showDocument(newest);
      this.view.showEntered(merged);
    };
    const nameOf = (field: string) => document.ppsDocumentItems?.find(({ id }) => String(id) === field)?.itemName;
    return this.sendChange({ opened: changes.opened, changed: changes.changed, read, update, nameOf, onYielded }, this.view.onSaved, { onError: displayError });
  }
}
