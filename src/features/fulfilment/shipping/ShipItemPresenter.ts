import type { BaseException } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import type { ShipDetails } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

const onError = ({ title, message }: BaseException) => showApiError(title, message);

export class ShipItemPresenter extends Presenter<{ showRecord(record: ShipDetails): void; onSaved(): void }> {
  private readonly repository = new PickPackShipRepo();

  getShipDataWith(documentType: string, documentCode: string) {
    this.load(() => this.repository.getShipDataWith(documentType, documentCode), this.view.showRecord, { onError });
  }

  updateShipDocument(record: ShipDetails) {
    return this.send(() => this.repository.updateShipDocument(record), this.view.onSaved, { onError });
  }
}
