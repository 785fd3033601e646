/*
 * Reads the campaigns, and the e-mail tracking of a single campaign, in pages with the latest
 * changes first. The list's cache key is the same for every page, so `isFirstPage` lets only an
 * answer that reports itself as page 1 be kept.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { isFirstPage, newestPage } from './queries';
import type { Campaign, CountedPage, CrmPage, EmailTracking } from './records';

export class CampaignApiClient extends BaseApiClient {
  getPath() {
    return 'crm/campaign';
  }

  getCampaignList(limit: number, page: number) {
    return this.getByQuery<CrmPage<Campaign>>(queryOf(newestPage(limit, page)), { cacheAs: CacheConstants.CrmClient.getCampaigns, cacheIf: isFirstPage });
  }

  viewCampaign(limit: number, page: number, campaignId: number) {
    return this.get<CountedPage<EmailTracking>>(`/email-tracking${queryOf({ campaign_id: campaignId, ...newestPage(limit, page) })}`);
  }
}
