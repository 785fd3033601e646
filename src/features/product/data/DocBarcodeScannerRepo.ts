import { BaseRepository } from '@/core/cache/BaseRepository';
import { ProductApiClient } from './ProductApiClient';

/** Finds the product of a scanned code. */
export class DocBarcodeScannerRepo extends BaseRepository {
  private readonly client = new ProductApiClient();

  /** The first product with this code, with the names of its taxes and accounts. `query` begins with "&". */
  getProductDetailByBarcode(barcode: string, query?: string) {
    return this.client.getProductDetailsByBarcode(barcode, query);
  }

  getProductWithTaxAndAccount(productId: string) {
    return this.client.getProductWithTaxAndAccount(productId);
  }

  /** All products with this code, as they are stored. */
  getProductWithBarcode(barcode: string) {
    return this.client.getProductWithBarcode(barcode);
  }
}
