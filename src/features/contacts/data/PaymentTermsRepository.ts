/*
 * Offers the payment terms to its callers: the list call can also pass a cached page to a
 * callback, while single terms are read, made, changed and deleted through the client.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import type { PaymentTerm } from './PaymentTerm';
import { PaymentTermsApiClient } from './PaymentTermsApiClient';

export class PaymentTermsRepository extends BaseRepository {
  /**
   * Has to come before the forwarded fields, which read it while the instance is being built.
   */
  private readonly client = new PaymentTermsApiClient();

  readonly getPaymentTermById = forwarded(this.client, 'getPaymentTerm');
  readonly savePaymentTerm = forwarded(this.client, 'savePaymentTerm');
  readonly updatePaymentTerm = forwarded(this.client, 'updatePaymentTerm');
  readonly deletePaymentTerm = forwarded(this.client, 'deletePaymentTerm');

  getPaymentTermsList(pageNumber?: number, cacheCallback?: (page: Page<PaymentTerm>) => void) {
    this.loadCache(CacheConstants.UOM.PaymentTerms, cacheCallback);
    return this.client.getPaymentTermsList(pageNumber);
  }

  /** For the picker, which filters the whole list itself. */
  search({ page }: { page?: number }) {
    // No callback is handed on, so the caller gets only the returned answer.
    return this.getPaymentTermsList(page);
  }
}
