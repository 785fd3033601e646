/*
 * Loads what a material's substitutes need in two steps: first the product summaries, then the
 * tracking records of those products. The products are shown before the second load starts, so the
 * view must manage without tracking records for a while.
 */
import { Presenter } from '@/core/screen/Presenter';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { ProductShortInfo as Summary } from '@/features/product/data/productLookUps';
import { MRPRepository } from '../data/MRPRepository';
import { getTrackingRecords } from '../data/offers';
import type { ProductShortInfo, TrackingRecord } from '../data/records';

interface View {
  showProducts(products: Summary[]): void;
  showTracking(records: TrackingRecord[]): void;
}

export class SubstituteMaterialPresenter extends Presenter<View> {
  private readonly repository = new MRPRepository();
  private readonly products = new ProductRepository();

  getProductsShortInfo(material: ProductShortInfo | undefined, quantity: number) {
    const asked = material?.bomProductSubstitutesDetails?.map(({ productId }) => ({ productCode: productId, quantity }));
    // Without substitutes nothing is requested and the view is never called.
    if (!asked?.length) return;
    this.load(
      () => this.products.getProductShortInfo(asked),
      (products) => {
        this.view.showProducts(products);
        // `showTracking` is handed over unbound, so it can't rely on `this`.
        this.load(() => getTrackingRecords(this.repository, products), this.view.showTracking);
      },
      { key: 'products' },
    );
  }
}
