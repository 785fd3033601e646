import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import type { Tax } from './Tax';
import { TaxApiClient } from './TaxApiClient';

/** The taxes, as forms read them. */
export class TaxesRepository extends BaseRepository {
  private readonly client = new TaxApiClient();

  getTaxDetailsForCodes(codes: string[]) {
    return this.client.getTaxByCode(codes);
  }

  getAllActiveTaxes(showCached?: (page: Page<Tax>) => void) {
    this.loadCache(CacheConstants.Taxes.AllTax, showCached);
    return this.client.getAllActiveTaxes();
  }
}
