/*
 * Puts the stored first page in front of the campaign requests: the callback is for that copy, the
 * returned promise for the server's answer.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { forwarded } from '@/core/network/forwarded';
import { CampaignApiClient } from './CampaignApiClient';
import type { Campaign, CrmPage } from './records';

export class CampaignRepository extends BaseRepository {
  private readonly client = new CampaignApiClient();

  readonly getDashboardCount = forwarded(this.client, 'getCampaignList');

  getCampaignList(limit: number, page: number, cacheCallback?: (page: CrmPage<Campaign>) => void) {
    // The key holds no page number, so on page 2 the callback would get the rows of page 1.
    if (page === 1) this.loadCache(CacheConstants.CrmClient.getCampaigns, cacheCallback);
    return this.client.getCampaignList(limit, page);
  }

  getViewCampaign(campaignId: number, limit: number, page: number) {
    return this.client.viewCampaign(limit, page, campaignId);
  }
}
