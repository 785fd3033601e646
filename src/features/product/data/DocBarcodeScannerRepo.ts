import { BaseRepository } from '@/core/cache/BaseRepository';
import { forwarded } from '@/core/network/forwarded';
import { ProductApiClient } from './ProductApiClient';

/** Finds the product of a scanned code. */
export class DocBarcodeScannerRepo extends BaseRepository {
  private readonly client = new ProductApiClient();

  /** The products with this code; one alone has the names of its taxes and accounts. `query` begins with "&". */
  readonly getProductDetailByBarcode = forwarded(this.client, 'getProductDetailsByBarcode');
  readonly getProductWithTaxAndAccount = forwarded(this.client, 'getProductWithTaxAndAccount');
  /** All products with this code, as they are stored. */
  readonly getProductWithBarcode = forwarded(this.client, 'getProductWithBarcode');
}
