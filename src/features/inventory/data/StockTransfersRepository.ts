import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import type { Result } from '@/core/network/result';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { StockManagementApiClient } from './StockManagementApiClient';
import type { PricedProduct } from './StockProductEntry';
import type { ProductBrief, Valuation } from './stockRecords';

/** The products whose stock is kept, each at its valuation, else at 0. */
export function getProductList(products: ProductBrief[], valuation?: Valuation[] | null): PricedProduct[] {
  const prices = new Map((valuation || []).map(({ productCode, unitPrice }) => [productCode, unitPrice]));
  return products.filter(({ type }) => type !== 'NONTRACKED').map((product) => ({ ...product, unitPrice: prices.get(product.pid) ?? 0 }));
}

/** What the stock forms load. They save through its `apiClient`. */
export class StockTransfersRepository {
  readonly apiClient = new StockManagementApiClient();
  private readonly productApiClient = new ProductApiClient();

  /** What every warehouse holds. */
  getWarehouseAndProducts() {
    return this.withProducts(this.apiClient.getWarehouseList());
  }

  /** What one warehouse holds; the page is empty when that is nothing. */
  getWarehouseAndProductsCycleCount(warehouseCode: string) {
    return this.withProducts(
      this.productApiClient.getWarehouseListCycleCount({ productCodes: [], search: '', page: 0, limit: 1000, warehouseCodes: [warehouseCode] }),
    );
  }

  private async withProducts<Held>(request: Promise<Result<Held>>): Promise<Result<{ held: Held; products: PricedProduct[] }>> {
    const [held, brief, valuation] = await Promise.all([
      request,
      this.apiClient.getProductBrief(),
      this.apiClient.getProductValuation(getDateInDDMMYYYYFormat(new Date())),
    ]);
    if (!held.success) return held;
    if (!brief.success) return brief;
    if (!valuation.success) return valuation;
    return { ...held, data: { held: held.data, products: getProductList(brief.data, valuation.data) } };
  }
}
