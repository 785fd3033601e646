import { updating } from '@/core/errors/conflicts';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { ProductRepository } from '../data/ProductRepository';
import type { HsnSacBody } from '../data/productCodes';

interface View {
  showTaxes(taxes: Page<Tax>, cached: boolean): void;
  onSaved(body: HsnSacBody): void;
}

export class HsnSacCodesPresenter extends Presenter<View> {
  private readonly repository = new ProductRepository();

  getAllTaxes() {
    const today = getDateInYYYYMMDDFormat(new Date());
    this.load((showCached) => this.repository.getTaxes(today, showCached), this.view.showTaxes, { loader: 'never' });
  }

  save(body: HsnSacBody, isStored: boolean) {
    const saved = () => this.view.onSaved(body);
    if (!isStored) return this.send(() => this.repository.saveHsnSacData(body), saved, { creates: true });
    const update = updating(() => this.repository.updateHsnSacData(body));
    return this.send(update, saved);
  }
}
