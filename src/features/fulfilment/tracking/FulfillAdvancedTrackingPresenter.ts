/*
 * Loads the numbers of a product and the product itself, and stores new numbers with it. Each load
 * hands its answer to the view; the entries go through wholeBatches first and are passed on with a
 * flag that says whether they are all there.
 */
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { AdvancedTrackingRepo } from '@/features/product/data/AdvancedTrackingRepo';
import type { Product } from '@/features/product/data/Product';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { wholeBatches } from './assignment';

interface TrackingView {
  showEntries(entries: TrackingEntry[], areAll: boolean): void;
  /**
   * Optional, since the scanner screen asks for the entries alone.
   */
  showProduct?(product?: Product | null): void;
}

export class FulfillAdvancedTrackingPresenter extends Presenter<TrackingView> {
  private readonly trackingRepository = new AdvancedTrackingRepo();
  private readonly productRepository = new ProductRepository();

  search(productCode: string) {
    this.load(
      () => this.trackingRepository.searchByProductCode(productCode, { mayLackContent: true }),
      ({ content, last }) => this.view.showEntries(wholeBatches(content), last),
      { key: 'entries' },
    );
  }

  /**
   * Runs without a loader and without an error message, so a view must cope with the product never
   * arriving.
   */
  getProductDetail(productCode: string) {
    this.load(
      () => this.productRepository.getProductsWithTaxAndAccount(productCode),
      (product) => this.view.showProduct?.(product),
      { key: 'product', loader: 'never', onError: 'silent' },
    );
  }

  /** Makes new numbers known to the product. The movement itself carries them too, so a failure holds nothing up. */
  addToProduct(productCode: string, entries: TrackingEntry[], then: () => void) {
    // Reads the stored product at the time of saving and sends it whole, with its tracking entries
    // replaced in the request by the ones passed in. Without a stored product no update is sent.
    const update = async () => {
      const { data: product } = await this.productRepository.getStoredProduct(productCode);
      if (!product) return answered(undefined);
      return answered(await this.productRepository.updateProduct({ id: product.id, request: { ...product, advancedTrackingMetaData: entries } }));
    };
    return this.send(update, then);
  }
}
