import { toAmount } from '@/core/format/quantity';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { WarehouseProduct } from '../data/StockProductEntry';

/** Of two choices only the later one counts, however slow the earlier one's price is. Until it has come, the line still holds its former product. */
const newestChoice = { key: 'product', loader: 'never', needed: true, refusable: false } as const;

/** Gives one line its product. */
export class InventoryAuditPresenter extends Presenter<{ takeProduct(product: WarehouseProduct): void }> {
  private readonly repository = new ProductRepository();

  choose(product: WarehouseProduct) {
    this.load(async () => answered(product), this.view.takeProduct, newestChoice);
  }

  /** Stock comes in at its purchase price. */
  chooseAtPurchasePrice(product: WarehouseProduct) {
    this.load(
      () => this.repository.getProductDetailsForStock([product.documentSequenceCode]),
      ([found]) => this.view.takeProduct({ ...product, unitPrice: toAmount(found?.purchasePrice) || product.unitPrice }),
      newestChoice,
    );
  }
}
