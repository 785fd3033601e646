/*
 * Reads and changes deals, and the pipelines that are served under the same path.
 * `updatePipelineWithData` and `updateDealWithData` send the same kind of request to the same
 * address, so only the body tells them apart, while a full edit goes to the deal's own id.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { newestPage } from './queries';
import type { CountedPage, Deal, DealBody, DealClosing, Named, Pipeline, Rows, StageMove } from './records';

const unread = { mayBeEmpty: true };

export class DealApiClient extends BaseApiClient {
  getPath() {
    return 'crm/deals';
  }

  getDashboardDealCount() {
    return this.get<{ won_deal?: number | string | null; lost_deal?: number | string | null }[]>('/dashboard/deal_counts', { list: true });
  }

  getPipeline(page?: number, pageSize?: number) {
    // Without arguments this asks for 100 rows of page 1, and `||` makes a 0 do the same. The sort
    // field is spelt `updatedAt` here, not `updated_at` as by default.
    const query = queryOf({ show_closed_deals: 'true', ...newestPage(pageSize || 100, page || 1, 'updatedAt') });
    return this.get<Pipeline[]>(`/pipelines${query}`, { list: true, cacheAs: CacheConstants.CrmClient.getPipeline });
  }

  getPipelineById(id: number) {
    return this.get<Pipeline>(`/pipelines/${id}`, { needs: 'id' });
  }

  getPipelineStage(id: number) {
    // The stages come inside the pipeline, so callers get all of it and read `stages`.
    return this.getPipelineById(id);
  }

  getPipelineList() {
    return this.get<Named[]>('/pipelines/short-info', { list: true });
  }

  updatePipelineWithData(body: StageMove) {
    return this.patch<unknown>('', body, unread);
  }

  /** A success need not hold a deal: look for its `id`. */
  getDealById(id: number) {
    return this.get<Partial<Deal> | null>(`/${id}`, { mayBeEmpty: true });
  }

  saveNewDeal(deal: DealBody) {
    return this.post<unknown>('', deal, unread);
  }

  updateExistingDeal(id: number, deal: DealBody) {
    return this.put<unknown>(`/${id}`, deal, unread);
  }

  /** The server reads the page's number from `pageSize`. */
  getDealsByContactId(contactId: number, page: number) {
    // Page 3 is sent as `limit=10` and `pageSize=3`; a row count in `pageSize`, as in the other
    // lists, would ask for page 10.
    return this.getByQuery<CountedPage<Deal>>(queryOf({ contact_id: contactId, limit: 10, pageSize: page, sort_field: 'created_at', sort_order: 'asc' }));
  }

  getListOfDeals() {
    return this.get<Rows<Deal>>('');
  }

  updateDealWithData(body: DealClosing) {
    return this.patch<unknown>('', body, unread);
  }

  deleteDeal(id: number) {
    return this.remove<unknown>(`/${id}`);
  }
}
