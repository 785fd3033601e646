import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { NetworkConstants, type SearchParams } from '@/features/contacts/data/NetworkConstants';
import type { NewTax } from '@/features/documents/data/tax/Tax';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import type { NewProduct, Product } from './Product';
import { ProductApiClient } from './ProductApiClient';
import { productsKey } from './productCacheKeys';
import type { DocumentPricesRequest } from './productLookUps';

export interface ProductSearch extends SearchParams<Page<Product>> {
  /** Narrows the active products, such as "type=TRACKED". */
  productTypeQuery?: string;
}

/** Products and their taxes, as the lines of documents need them. */
export class DocProductRepository extends BaseRepository {
  private readonly apiClient = new ProductApiClient();
  private readonly taxApiClient = new TaxApiClient();

  getProducts({ productTypeQuery, query = '', page, limit, cacheCallback }: ProductSearch) {
    this.loadCache(productsKey(true, productTypeQuery, query, page || NetworkConstants.defaultPage), cacheCallback);
    return this.apiClient.getProducts(true, productTypeQuery, query, page || NetworkConstants.defaultPage, limit || NetworkConstants.defaultLimit);
  }

  getProductsWithTaxAndAccount(code: string) {
    return this.apiClient.getProductWithTaxAndAccount(code);
  }

  updateProduct({ id, request }: { id: number; request: NewProduct }) {
    return this.apiClient.updateProduct(id, request);
  }

  getDocumentPrices(request: DocumentPricesRequest) {
    return this.apiClient.getDocumentPrices(request);
  }

  getTaxByCode(code: string) {
    return this.taxApiClient.getTaxByCode([code]);
  }

  getTaxesByType(query: string) {
    return this.taxApiClient.getTaxesByType(query);
  }

  createTax(tax: NewTax) {
    return this.taxApiClient.createTax(tax);
  }
}
