/*
 * Gives three deals of each CRM a short correspondence and a logged message with comments. The
 * same written exchange serves each deal; sender and recipient are filled in from the deal's
 * contact and the user who is Admin. It reads deals and contacts that have to be there already,
 * and adds none itself. Ages are given in hours before now, so the mails always look recent.
 */
import { Crm } from '../engines/crm';
import { mailOf } from '../engines/crmMail';
import type { DemoRecords } from './records';

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

/** Thread, whether the customer wrote it, age in hours, subject, text. */
const exchange = [
  [
    'offer',
    false,
    120,
    'Our offer',
    '<p>Thank you for your time. We can offer:</p><ul><li>delivery within <b>five days</b></li><li>fixed prices for a year</li></ul>',
  ],
  ['offer', true, 96, 'Re: Our offer', '<p>That looks good. Could you start <i>next month</i>?</p>'],
  [
    'offer',
    true,
    26,
    'Re: Our offer',
    '<p>Our buyers agree. <b>Please send the contract</b> in line with <a href="https://mail.example/terms">our terms</a>.</p>',
  ],
  ['visit', true, 170, 'Visit on Thursday', '<p>Would ten o’clock suit you?</p>'],
] as const;

/** The first three deals have mails. Only the Indian owner has a mailbox. */
export const demoCrmEmail: DemoRecords = (engines, tenantIds) => {
  for (const business of ['india', 'unitedStates', 'unitedKingdom'] as const) {
    const crm = new Crm(engines, tenantIds[business]);
    const { mailboxes, messages, logs } = mailOf(engines, crm.tenantId);
    const owner = crm.users().find(({ role }) => role === 'Admin');
    // The Admin is the seller in all mails, so a business without one gets neither mails nor logs.
    if (!owner) continue;
    const seller = { name: `${owner.first_name} ${owner.last_name}`, email: `${owner.first_name.toLowerCase()}@sales.example` };
    if (business === 'india') mailboxes.add({ user_id: owner.id, email: seller.email, username: seller.name });

    // Takes the last three rows, the bottom one first. That these are the first deals made rests
    // on the list holding its newest rows at the top.
    for (const deal of crm.deals.rows.slice(-3).reverse()) {
      const customer = { name: crm.contacts.find(deal.contact_id)?.name, email: String(deal.email) };
      for (const [thread, received, age, subject, body] of exchange) {
        // A received mail goes from customer to seller, any other the opposite way.
        const [from, to] = received ? [customer, seller] : [seller, customer];
        // The number in message_id counts on across the deals, as it comes from the rows so far.
        // The deal's id in thread_id keeps the same exchange apart from one deal to the next.
        messages.add({
          deal_id: deal.id,
          message_id: `message-${messages.rows.length + 1}`,
          thread_id: `${thread}-${deal.id}`,
          sender_name: from.name,
          sender_email: from.email,
          recipient_emails: [to.email],
          subject,
          body,
          updated_at: hoursAgo(age),
        });
      }
      // Lies between the mails of 96 and 26 hours ago, with its comments 12 and 24 hours after it.
      logs.add({
        deal_id: deal.id,
        contact_name: customer.email,
        time: hoursAgo(72),
        body: '<p>Sent the <b>price list</b> from my phone.</p>',
        owner_id: owner.id,
        email_log_comments: [
          { comment: '<p>They compare it with two others.</p>', updated_at: hoursAgo(60) },
          { comment: '<p>We may give five per cent.</p>', updated_at: hoursAgo(48) },
        ],
      });
    }
  }
};
