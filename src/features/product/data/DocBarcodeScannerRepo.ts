import { BaseRepository } from '@/core/cache/BaseRepository';
import { strings } from '@/core/localisation/strings';
import { forwarded } from '@/core/network/forwarded';
import { mapped, noneIfMissing, type Result } from '@/core/network/result';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { ProductApiClient } from './ProductApiClient';

/** Finds the product of a scanned code. */
export class DocBarcodeScannerRepo extends BaseRepository {
  private readonly client = new ProductApiClient();

  /** The products with this code; one alone has the names of its taxes and accounts. `query` begins with "&". */
  readonly getProductDetailByBarcode = forwarded(this.client, 'getProductDetailsByBarcode');
  readonly getProductWithTaxAndAccount = forwarded(this.client, 'getProductWithTaxAndAccount');
  /** All listed products with this code, as they are stored. */
  readonly getProductWithBarcode = forwarded(this.client, 'getProductWithBarcode');

  /** Why no product can be created with a code that a scan didn't find. Nothing if one can. */
  async whyUnknown(barcode: string): Promise<Result<string | undefined>> {
    const found = noneIfMissing(await this.client.getAllWithBarcode(barcode), []);
    const none = hasPermissionFor(PERMISSIONS_BY_MODULE.PRODUCTS.CREATE) ? undefined : strings('no_products_search');
    return mapped(found, ([product]) => (product ? strings('barcode_not_offered', { product: product.name }) : none));
  }
}
