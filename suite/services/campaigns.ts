/*
 * Lists a tenant's campaigns with their mail counts, and pages through the deliveries of a single
 * campaign. The deliveries are kept inside the campaign record, so the counts are worked out on
 * each request and cannot drift from them.
 */
import type { Service } from '../api';
import { Crm } from '../engines/crm';
import { countedPageOf, crmPageOf } from '../engines/query';
import { found } from '../engines/refusal';
import type { Fields } from '../engines/store';

/** What became of a campaign's mail to one person. */
export interface Delivery {
  contact_details: { email: string };
  sent_date: string;
  read_date: string | null;
  read_count: number;
}

const deliveriesOf = (campaign: Fields) => (campaign.deliveries ?? []) as Delivery[];

/** The counts of a campaign are those of its deliveries. */
function campaignView(campaign: Fields) {
  const { deliveries: _, ...own } = campaign;
  const sent = deliveriesOf(campaign);
  // Deliveries with a read_count of 0, 1 and 4 give email_sent 3 and email_read 2: people who read
  // are counted, not readings. Counts already stored in the record are overridden.
  return { ...own, email_sent: sent.length, email_read: sent.filter(({ read_count }) => read_count > 0).length };
}

export const campaignsService: Service = (api, engines) => {
  api.get('/v1/crm/campaign', (c) => c.json(crmPageOf(new Crm(engines, c.var.caller.tenantId).campaigns.rows.map(campaignView), c.req.query())));

  api.get('/v1/crm/campaign/email-tracking', (c) => {
    const campaign = new Crm(engines, c.var.caller.tenantId).campaigns.find(c.req.query('campaign_id'));
    return c.json(countedPageOf(deliveriesOf(found(campaign, 'This campaign does not exist.')), c.req.query()));
  });
};
