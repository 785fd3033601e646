/*
 * Gathers what the stock forms need by joining several calls into one result. `withProducts` pairs
 * a request for stock, either free or held, with the products and today's prices;
 * `getCountedStock` pairs held quantities with serial numbers. The calls of a group run at once,
 * and a failure is returned as it came in place of partial data.
 */
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { roundQuantity } from '@/core/format/quantity';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import { StockManagementApiClient } from './StockManagementApiClient';
import type { PricedProduct } from './StockProductEntry';
import type { ProductBrief, Valuation } from './stockRecords';

/** The products whose stock is kept, each at its valuation, else at 0. */
export function getProductList(products: ProductBrief[], valuation?: Valuation[] | null): PricedProduct[] {
  // If a product code occurs twice, the later price counts.
  const prices = new Map((valuation || []).map(({ productCode, unitPrice }) => [productCode, unitPrice]));
  // With a valuation of 2.5 for A and none for B, A gets 2.5 and B gets 0. Products of type
  // NONTRACKED are dropped, priced or not.
  return products.filter(({ type }) => type !== 'NONTRACKED').map((product) => ({ ...product, unitPrice: prices.get(product.pid) ?? 0 }));
}

/**
 * Both records are keyed by product code.
 */
export interface CountedStock {
  quantities: Record<string, number>;
  serials: Record<string, TrackingEntry[]>;
}

/** What the stock forms load. They save through its `apiClient`. */
export class StockTransfersRepository {
  readonly apiClient = new StockManagementApiClient();
  private readonly productApiClient = new ProductApiClient();
  private readonly warehouseClient = new WarehouseApiClient();

  /** What is free in every warehouse. */
  getWarehouseAndProducts() {
    return this.withProducts(this.getFreeStock());
  }

  /** What one warehouse holds; the page is empty when that is nothing. */
  getWarehouseAndProductsCycleCount(warehouseCode: string) {
    return this.withProducts(this.getHeldStock(warehouseCode));
  }

  /** What a warehouse holds, and its serial numbers of these products. */
  async getCountedStock(warehouseCode: string, serialProducts: string[]): Promise<Result<CountedStock>> {
    // `Promise.all` keeps the order of its input: the first answer is the held stock, and the rest
    // line up with `serialProducts`.
    const [held, ...tracked] = await Promise.all([
      this.getHeldStock(warehouseCode),
      ...serialProducts.map((productCode) => this.productApiClient.getAdvanceTrackingData(productCode)),
    ]);
    if (!held.success) return held;
    const serials: CountedStock['serials'] = {};
    // `place` is thus the index of the product that was asked about: the answer at 0 belongs to
    // `serialProducts[0]`.
    for (const [place, answer] of tracked.entries()) {
      // One product's failure fails the whole count, so a missing answer can't pass for a product
      // without serials.
      if (!answer.success) return answer;
      // A product that isn't listed for this warehouse gets an empty list.
      serials[serialProducts[place] ?? ''] = answer.data.find(({ code }) => code === warehouseCode)?.advancedTrackingMeta ?? [];
    }
    // Only one warehouse was asked for, so the first entry is the one. No entry gives empty
    // quantities.
    return answered({ quantities: held.data.content?.[0]?.productAvailableQuantity ?? {}, serials });
  }

  /**
   * An empty `productCodes` and search name no product; the warehouse code is what narrows the
   * request.
   */
  private getHeldStock(warehouseCode: string) {
    return this.productApiClient.getWarehouseListCycleCount({ productCodes: [], search: '', page: 0, limit: 1000, warehouseCodes: [warehouseCode] });
  }

  /** The stock service doesn't know what is reserved. Who may not ask for that can move stock all the same. */
  async getFreeStock() {
    const [held, told] = await Promise.all([this.apiClient.getWarehouseList(), this.warehouseClient.getWarehouseProducts()]);
    // A refusal becomes an answer without data, and all stock then counts as free. Other failures
    // still end the method below.
    const known = noneIfRefused(told, undefined);
    if (!held.success) return held;
    if (!known.success) return known;
    const warehouses = held.data.warehouses.map((warehouse) => {
      const reserved = known.data?.warehouses?.find(({ code }) => code === warehouse.code)?.productReservedQuantity ?? {};
      // With 10 held and 3 reserved, 7 is free. A product without a reservation keeps its
      // quantity.
      const free = Object.entries(warehouse.productAvailableQuantity ?? {}).map(([code, quantity]) => [code, roundQuantity(quantity - (reserved[code] ?? 0))]);
      // A warehouse without quantities keeps its null or undefined instead of getting an empty
      // record.
      return { ...warehouse, productAvailableQuantity: warehouse.productAvailableQuantity && Object.fromEntries(free) };
    });
    return answered({ warehouses });
  }

  /**
   * The request comes in already started, so it runs alongside the two calls made here. If several
   * fail, the stock's failure is returned first, then that of the products, then that of the
   * prices.
   */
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
