/*
 * Supplies the two campaign lists page by page. Each presenter asks the repository for a page and
 * turns the answer into rows and a mark for the last page. Both count pages from 1 and share one
 * page size, which goes into the request, the reckoning of the end and the ids of recipients
 * alike.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { CampaignRepository } from '../data/CampaignRepository';
import type { Campaign, CountedPage, CrmPage, EmailTracking } from '../data/records';

const limit = 10;
const options: ListOptions = { firstPage: 1, limit, fixedLimit: true };

/**
 * With 12 records, page 1 covers 10 and is not the last, page 2 covers 20 and is. An empty page
 * ends the list whatever the total says, and a missing total ends it after the first page.
 */
const pageOf = <Row>(rows: Row[], page: number, totalCount = 0) => ({ rows, last: !rows.length || page * limit >= totalCount });

export class CampaignListScreenPresenter extends ListPresenter<Campaign, object, CrmPage<Campaign>> {
  private readonly repository = new CampaignRepository();
  protected readonly options = options;

  getPage({ page }: PageQuery, showCached: (answer: CrmPage<Campaign>) => void) {
    return this.repository.getCampaignList(limit, page, showCached);
  }

  protected read({ data, paginationInfo }: CrmPage<Campaign>, { page }: PageQuery) {
    return pageOf(data ?? [], page, paginationInfo?.totalRecords);
  }
}

/** Its place in the list is its `id`: an address can be missing, or be there twice. */
export type Recipient = EmailTracking & { id: number };

export class ViewCampaignListScreenPresenter extends ListPresenter<Recipient, { campaignId: number }, CountedPage<EmailTracking>> {
  private readonly repository = new CampaignRepository();
  protected readonly options = options;

  getPage({ campaignId, page }: { campaignId: number } & PageQuery) {
    return this.repository.getViewCampaign(campaignId, limit, page);
  }

  protected read({ data, number_of_records }: CountedPage<EmailTracking>, { page }: PageQuery) {
    // The fourth row of page 2 gets (2 - 1) * 10 + 3 = 13.
    const recipients = (data ?? []).map((row, place) => ({ ...row, id: (page - 1) * limit + place }));
    return pageOf(recipients, page, number_of_records);
  }
}
