/*
 * Loads the natures of payment and hands them to the view, from the cache first where a copy is
 * there, then from the service.
 */
import { Presenter } from '@/core/screen/Presenter';
import { ProductRepository } from '../data/ProductRepository';
import type { NatureOfPayment } from '../data/productCodes';

export class NatureOfPaymentsPresenter extends Presenter<{ showNatures(natures: NatureOfPayment[]): void }> {
  private readonly repository = new ProductRepository();

  getNatureOfPayments() {
    this.load((showCached) => this.repository.getNatureOfPayment(showCached), this.view.showNatures);
  }
}
