/*
 * Loads one document's shipping record and saves edited cartons on top of the newest stored state.
 * `sendChange` gets the record as first loaded, the edited cartons by key, and the functions
 * `read` and `update`. Those two share `newest`: `read` sets it and `update` builds its payload
 * from it, so a colleague's change is kept only if the read comes first.
 */
import { displayError } from '@/core/errors/showErrors';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { ShipDetails, ShipmentPackage } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { isUnpacked, voidedMeanwhile } from '../data/voidedMeanwhile';

export const shownCartons = ({ shipmentPackages }: ShipDetails): ShipmentPackage[] =>
  (shipmentPackages ?? []).map((carton) => ({ ...carton, name: carton.label }));

/**
 * A carton without an id is known by its label, which must then be unique within the document.
 */
const keyOf = ({ id, label }: ShipmentPackage) => String(id ?? label);
const byId = (cartons: ShipmentPackage[]) => Object.fromEntries(cartons.map((carton) => [keyOf(carton), carton]));

interface ShipItemView {
  showRecord(record: ShipDetails): void;
  onSaved(): void;
}

export class ShipItemPresenter extends Presenter<ShipItemView> {
  private readonly repository = new PickPackShipRepo();

  getShipDataWith(documentType: string, documentCode: string) {
    this.load(() => this.repository.getShipDataWith(documentType, documentCode), this.view.showRecord, { onError: displayError });
  }

  /** A colleague may have shipped another carton meanwhile. */
  updateShipDocument(record: ShipDetails, cartons: ShipmentPackage[]) {
    let newest = record;
    const read = async () => {
      const found = await this.repository.getShipDataWith(record.documentType, record.documentCode);
      if (found.data?.documentCode !== record.documentCode) return mapped(found, () => undefined);
      newest = found.data;
      return found;
    };
    // The newest record decides which cartons exist and their order. With an entry for carton 2
    // alone, cartons 1 and 3 go back as last read.
    const merged = (changed: Record<string, ShipmentPackage>) => shownCartons(newest).map((carton) => changed[keyOf(carton)] ?? carton);
    const update = async (changed: Record<string, ShipmentPackage>) =>
      isUnpacked(record, newest) ? voidedMeanwhile(this.view.onSaved) : this.repository.updateShipDocument({ ...newest, shipmentPackages: merged(changed) });
    return this.sendChange({ stored: record, unchanged: (details) => byId(shownCartons(details)), changed: byId(cartons), read, update }, this.view.onSaved, {
      onError: displayError,
    });
  }
}
