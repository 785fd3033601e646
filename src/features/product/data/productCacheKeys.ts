/*
 * Builds the cache keys for products, HSN and SAC codes and natures of payment, so that writer and
 * reader agree on them.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';

const { getProducts, getHsnSacCodes } = CacheConstants.ProductApiClient;

// The clients write under these keys, and the repositories read them.

export function productsKey(active: boolean, extraQuery?: string | null, search = '', page = 0) {
  return cacheKey(getProducts + search, { active, extraQuery, page }, { plain: { active: true } });
}

export const hsnSacCodesKey = (kind: string, search = '', page = 0) => cacheKey(getHsnSacCodes, { kind, search, page }, { plain: { kind: 'hsn' } });

export const naturesOfPaymentKey = (search = '', page = 0) => cacheKey(CacheConstants.Taxes.NOIPayments, { search, page });
