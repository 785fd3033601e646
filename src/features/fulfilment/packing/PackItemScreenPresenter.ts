import type { BaseException } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { type Carton, cartonsOf, packRecordOf } from '../data/cartons';
import type { DocumentRef, PPSDocument } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

interface PackItemView {
  showDocument(document: PPSDocument | undefined): void;
  onSaved(): void;
}

const onError = ({ title, message }: BaseException) => showApiError(title, message);

export class PackItemScreenPresenter extends Presenter<PackItemView> {
  private readonly repository = new PickPackShipRepo();

  getPackDetailsWith(documentType: string, documentCode: string) {
    this.load(() => this.find({ documentType, documentCode }), this.view.showDocument, { onError });
  }

  /** The first save creates the pack record, and later ones update it. A colleague may have packed meanwhile. */
  save(document: PPSDocument, cartons: Carton[]) {
    let newest = document;
    const read = async () => {
      const found = await this.find(document);
      if (!found.success) return found;
      newest = found.data ?? document;
      return answered({ cartons: cartonsOf(newest) });
    };
    const update = (body: { cartons: Carton[] }) => {
      const record = packRecordOf(newest, body.cartons);
      return newest.shipmentPackages?.length ? this.repository.updatePackDocument(record) : this.repository.savePackDocument(record);
    };
    return this.sendChange({ opened: { cartons: cartonsOf(document) }, changed: { cartons }, read, update }, this.view.onSaved, { onError });
  }

  /** The service searches by text: "SO-1" finds "SO-10" too. */
  private async find({ documentType, documentCode }: DocumentRef): Promise<Result<PPSDocument | undefined>> {
    const found = await this.repository.getPackDetailsWith(documentType, documentCode);
    if (!found.success) return found;
    return answered(found.data.content?.find((document) => document.documentCode === documentCode && document.documentType === documentType));
  }
}
