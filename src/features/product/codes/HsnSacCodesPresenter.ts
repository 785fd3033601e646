/*
 * Loads the taxes that a code's rate can be chosen from, and saves the code.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { ProductRepository } from '../data/ProductRepository';
import type { HsnSacBody } from '../data/productCodes';

/**
 * `showTaxes` can run twice for one load, first with the cached copy and then with the answer;
 * `cached` tells which.
 */
interface View {
  showTaxes(taxes: Page<Tax>, cached: boolean): void;
  onSaved(body: HsnSacBody): void;
}

export class HsnSacCodesPresenter extends Presenter<View> {
  private readonly repository = new ProductRepository();

  getAllTaxes() {
    // The taxes are asked for by the current day, taken anew at each call.
    const today = getDateInYYYYMMDDFormat(new Date());
    this.load((showCached) => this.repository.getTaxes(today, showCached), this.view.showTaxes, { loader: 'never' });
  }

  save(body: HsnSacBody, isStored: boolean) {
    const save = () => (isStored ? this.repository.updateHsnSacData(body) : this.repository.saveHsnSacData(body));
    // The view gets the body that was sent, not the service's answer: the list needs its kind and
    // code.
    return this.send<unknown>(save, () => this.view.onSaved(body), { creates: !isStored });
  }
}
