/*
 * Gives each of the three trading businesses the same twelve campaigns, with deliveries made up
 * from the email addresses of its own contacts. The contacts have to be in place first, since a
 * tenant without addresses gets campaigns with no deliveries.
 */
import { Crm } from '../engines/crm';
import { daysAgo } from '../engines/days';
import type { Delivery } from '../services/campaigns';
import type { DemoRecords } from './records';

/** Title, category, state, days since it was published, recipients. The oldest comes first. */
const campaigns = [
  ['Welcome to our newsletter', 'Newsletter', 'PUBLISH', 300, 4],
  ['Opening hours over the holidays', undefined, 'PUBLISH', 260, 5],
  ['Meet us at the trade fair', 'Events', 'PUBLISH', 210, 6],
  ['How did we do?', 'Survey', 'PUBLISH', 170, 3],
  ['Our new price list', 'Product news', 'PUBLISH', 130, 8],
  ['Bring a friend, and both of you save ten per cent', 'Offers', 'PUBLISH', 95, 7],
  ['Behind the scenes', 'Newsletter', 'PUBLISH', 60, 9],
  ['We miss you', 'Offers', 'PUBLISH', 35, 2],
  ['New in our range', 'Product news', 'PUBLISH', 18, 6],
  ['Thank you for a good year', 'Newsletter', 'PUBLISH', 6, 14],
  ['Open day', 'Events', 'PUBLISH_SCHEDULE', -9, 0],
  ['Ideas for next season', undefined, 'DRAFT', undefined, 0],
] as const;

/** Every third mail is still unread. */
function deliveryTo(email: string, place: number, age: number): Delivery {
  // Places 2, 5 and 8 are unread, so seven recipients leave two unread. The date and the count
  // both follow this flag and can't disagree.
  const read = place % 3 !== 2;
  return {
    contact_details: { email },
    sent_date: `${daysAgo(age)}T09:00:00.000Z`,
    read_date: read ? `${daysAgo(age - (place % 4))}T12:30:00.000Z` : null,
    read_count: read ? 1 + (place % 5) : 0,
  };
}

export const demoCampaigns: DemoRecords = (engines, tenantIds) => {
  for (const business of ['india', 'unitedStates', 'unitedKingdom'] as const) {
    const crm = new Crm(engines, tenantIds[business]);
    // Contacts without an email drop out here, so a campaign may reach fewer people than its row
    // asks for.
    const addresses = crm.contacts.rows.flatMap(({ email }) => (email ? String(email) : [])).reverse();
    for (const [title, category, publish_status, age, recipients] of campaigns) {
      // A negative age lies ahead: -9 schedules the open day nine days from now. The draft has no
      // age and so no publish date; its fallback of 0 is never used, as it has no recipients.
      crm.campaigns.add({
        title,
        catergory_detail: category ? { name: category } : null,
        publish_status,
        publish_dt: age === undefined ? null : `${daysAgo(age)}T09:00:00.000Z`,
        deliveries: addresses.slice(0, recipients).map((email, place) => deliveryTo(email, place, age ?? 0)),
      });
    }
  }
};
