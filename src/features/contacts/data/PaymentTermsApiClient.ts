/*
 * Reads and writes payment terms under a path without a country, unlike contacts. The list is
 * asked for with up to 1000 rows at once, and is cached when no page or page 0 is named. Changes
 * and deletions name their term by an id in the query.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { NetworkConstants } from './NetworkConstants';
import type { PaymentTerm, PaymentTermBody } from './PaymentTerm';

export class PaymentTermsApiClient extends BaseApiClient {
  getPath() {
    return 'contacts/paymentTerms';
  }

  getPaymentTermsList(pageNumber?: number) {
    // Compared with undefined because page 0 must still be sent; a plain truth test would drop it.
    const query = `?limit=${NetworkConstants.pageLimitMaxEnough}&sort=&sortDir=asc${pageNumber === undefined ? '' : `&pageNumber=${pageNumber}`}`;
    return this.get<Page<PaymentTerm>>(query, { cacheAs: pageNumber ? undefined : CacheConstants.UOM.PaymentTerms });
  }

  /** The term is the page's first row. Never ask without an id: that would find just any term. */
  getPaymentTerm(id: number | string) {
    return this.get<Page<PaymentTerm>>(`?query=id=${id}`);
  }

  savePaymentTerm({ termName, termDays }: PaymentTermBody) {
    return this.post<PaymentTerm>('', { termName, termDays });
  }

  updatePaymentTerm(id: number, { termName, termDays }: PaymentTermBody) {
    return this.put<PaymentTerm>(`?id=${id}`, { termName, termDays });
  }

  deletePaymentTerm(id: number) {
    return this.remove<unknown>(`?id=${id}`);
  }
}
