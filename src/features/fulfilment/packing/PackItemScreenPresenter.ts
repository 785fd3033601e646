import type { BaseException } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { type Carton, packRecordOf } from '../data/cartons';
import type { PPSDocument } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

interface PackItemView {
  showDocument(document: PPSDocument | undefined): void;
  onSaved(): void;
}

const onError = ({ title, message }: BaseException) => showApiError(title, message);

export class PackItemScreenPresenter extends Presenter<PackItemView> {
  private readonly repository = new PickPackShipRepo();

  /** The service searches by text: "SO-1" finds "SO-10" too. */
  getPackDetailsWith(documentType: string, documentCode: string) {
    const isAsked = (document: PPSDocument) => document.documentCode === documentCode && document.documentType === documentType;
    this.load(
      () => this.repository.getPackDetailsWith(documentType, documentCode),
      ({ content }) => this.view.showDocument(content?.find(isAsked)),
      { key: 'document', onError },
    );
  }

  /** The first save creates the pack record, and later ones update it. */
  save(document: PPSDocument, cartons: Carton[]) {
    const body = packRecordOf(document, cartons);
    const request = () => (document.shipmentPackages?.length ? this.repository.updatePackDocument(body) : this.repository.savePackDocument(body));
    return this.send(request, this.view.onSaved, { onError });
  }
}
