/*
 * Brings together the product and tax clients for documents. The product search can show a cached
 * page before the service answers; the other calls go straight to a client.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { NetworkConstants, type SearchParams } from '@/features/contacts/data/NetworkConstants';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import type { NewProduct, Product } from './Product';
import { ProductApiClient } from './ProductApiClient';
import { productsKey } from './productCacheKeys';

/**
 * The search text, page and limit come from `SearchParams`, and may be left out.
 */
export interface ProductSearch extends SearchParams<Page<Product>> {
  /** Narrows the active products, such as "type=TRACKED". */
  productTypeQuery?: string;
}

/** Products and their taxes, as the lines of documents need them. */
export class DocProductRepository extends BaseRepository {
  /**
   * Both clients have to be created before the fields below, which take their methods from them.
   */
  private readonly apiClient = new ProductApiClient();
  private readonly taxApiClient = new TaxApiClient();

  readonly getProductsWithTaxAndAccount = forwarded(this.apiClient, 'getProductWithTaxAndAccount');
  readonly getDocumentPrices = forwarded(this.apiClient, 'getDocumentPrices');
  readonly getTaxesByType = forwarded(this.taxApiClient, 'getTaxesByType');
  readonly createTax = forwarded(this.taxApiClient, 'createTax');

  getProducts({ productTypeQuery, query = '', page, limit, cacheCallback }: ProductSearch) {
    // Key and request use the same filter, text and page, so a cached page isn't shown for another
    // search. `||` makes page 0 the default page too, like a missing one.
    this.loadCache(productsKey(true, productTypeQuery, query, page || NetworkConstants.defaultPage), cacheCallback);
    return this.apiClient.findProducts(true, productTypeQuery, query, page || NetworkConstants.defaultPage, limit || NetworkConstants.defaultLimit);
  }

  updateProduct({ id, request }: { id: number; request: NewProduct }) {
    return this.apiClient.updateProduct(id, request);
  }

  /**
   * The client takes a list of codes, so a single one is wrapped: "A" is sent as ["A"].
   */
  getTaxByCode(code: string) {
    return this.taxApiClient.getTaxByCode([code]);
  }
}
