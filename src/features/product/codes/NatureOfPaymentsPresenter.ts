import { handleError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { ProductRepository } from '../data/ProductRepository';
import type { NatureOfPayment } from '../data/productCodes';

export class NatureOfPaymentsPresenter extends Presenter<{ showNatures(natures: NatureOfPayment[]): void }> {
  private readonly repository = new ProductRepository();

  /** Nothing loads the list a second time but opening it anew. */
  getNatureOfPayments() {
    this.load((showCached) => this.repository.getNatureOfPayment(showCached), this.view.showNatures, { onError: (error) => handleError(error, () => {}) });
  }
}
