import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { findInPages } from '@/core/lists/findInPages';
import type { Page } from '@/core/lists/PagedList';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { ProductRepository } from '../data/ProductRepository';
import type { HsnSacBody, HsnSacCode } from '../data/productCodes';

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

  save(body: HsnSacBody, stored?: HsnSacCode) {
    const { filterType, data } = body;
    if (!stored) {
      return this.send(
        () => this.repository.saveHsnSacData(body),
        () => this.view.onSaved(body),
        { creates: true },
      );
    }
    const { code } = stored;
    const dataOf = ({ description, gstRate }: HsnSacCode) => ({ code, description, gstRate });
    const read = async () =>
      mapped(
        await findInPages(
          (page) => this.repository.getHSNSacCodes({ filterType, query: code, page }),
          (other) => other.code === code,
        ),
        (newest) => newest && dataOf(newest),
      );
    const update = (changed: HsnSacBody['data']) => this.repository.updateHsnSacData({ filterType, data: changed });
    return this.sendChange({ opened: dataOf(stored), changed: data, read, update }, (_, sent) => this.view.onSaved({ filterType, data: sent }));
  }
}
