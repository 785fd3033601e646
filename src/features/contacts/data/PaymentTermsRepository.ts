import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import type { PaymentTerm, PaymentTermBody } from './PaymentTerm';
import { PaymentTermsApiClient } from './PaymentTermsApiClient';

export class PaymentTermsRepository extends BaseRepository {
  private readonly client = new PaymentTermsApiClient();

  getPaymentTermsList(pageNumber?: number, cacheCallback?: (page: Page<PaymentTerm>) => void) {
    this.loadCache(CacheConstants.UOM.PaymentTerms, cacheCallback);
    return this.client.getPaymentTermsList(pageNumber);
  }

  /** For the picker, which filters the whole list itself. */
  search({ page }: { page?: number }) {
    return this.getPaymentTermsList(page);
  }

  getPaymentTermById(id: number | string) {
    return this.client.getPaymentTerm(id);
  }

  savePaymentTerm(term: PaymentTermBody) {
    return this.client.savePaymentTerm(term);
  }

  updatePaymentTerm(id: number, term: PaymentTermBody) {
    return this.client.updatePaymentTerm(id, term);
  }

  deletePaymentTerm(id: number) {
    return this.client.deletePaymentTerm(id);
  }
}
