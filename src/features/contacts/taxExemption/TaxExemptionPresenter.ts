/*
 * Fetches the tax exemption reasons found under a path by running the repository request through
 * the inherited load, with the view's refreshList as the receiver.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { ExemptionReason } from '../data/TaxExemptionReasonAPIClient';
import { TaxExemptionRepository } from '../data/TaxExemptionRepository';

export class TaxExemptionPresenter extends Presenter<{ refreshList(reasons: ExemptionReason[]): void }> {
  private readonly repository = new TaxExemptionRepository();

  getTaxExemptionList(path: string) {
    this.load(() => this.repository.getTaxExemptionList(path), this.view.refreshList);
  }
}
