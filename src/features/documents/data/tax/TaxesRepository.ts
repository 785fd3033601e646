/*
 * Gives callers the active taxes and the lookup by code, adding a cached first answer to the list.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import type { Tax } from './Tax';
import { TaxApiClient } from './TaxApiClient';

export class TaxesRepository extends BaseRepository {
  private readonly client = new TaxApiClient();

  readonly getTaxDetailsForCodes = forwarded(this.client, 'getTaxByCode');

  getAllActiveTaxes(onCached?: (page: Page<Tax>) => void) {
    // Must use the key under which the client caches this list, or onCached would get another list
    // or none.
    this.loadCache(CacheConstants.Taxes.AllTax, onCached);
    return this.client.getAllActiveTaxes();
  }
}
