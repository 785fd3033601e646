/*
 * Keeps the caller's mailbox settings, the mails of deals and the mails logged by hand. The rows
 * live in the tenant's mail store, while the Crm engine confirms that a deal exists and supplies
 * the owners' details. Both mail lists and the log go through one filter made from the query's
 * conditions. A mail is accepted once the caller has a mailbox, and bodies arrive as base64 and
 * are stored decoded.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { Crm } from '../engines/crm';
import { type Message, mailOf } from '../engines/crmMail';
import { readConditions } from '../engines/query';
import { found, Refusal } from '../engines/refusal';

/**
 * Lets fields be read by a name known at run time. It is a mere cast, so values may still be
 * numbers, and readers wrap them in String.
 */
type Texts = Partial<Record<string, string>>;

/**
 * Missing text becomes an empty string; "aGk=" becomes "hi".
 */
const decoded = (text = '') => Buffer.from(text, 'base64').toString();
const now = () => new Date().toISOString();

/**
 * Refuses with the first missing name, in the order given. Undefined, null and empty text count as
 * missing; 0 and false do not, since their text is not empty.
 */
function needs(body: object, ...names: string[]) {
  const missing = names.find((name) => !String((body as Texts)[name] ?? ''));
  if (missing) throw new Refusal(400, `${missing} is required.`);
}

/** Mailboxes, a deal's threads, and the mails that are logged by hand. */
export const crmEmailService: Service = (api, engines) => {
  const crmOf = (c: ApiContext) => new Crm(engines, c.var.caller.tenantId);
  const mail = (c: ApiContext) => mailOf(engines, c.var.caller.tenantId);
  const userOf = (c: ApiContext) => c.var.caller.person.id;
  const mailboxOf = (c: ApiContext) => mail(c).mailboxes.rows.find(({ user_id }) => user_id === userOf(c));
  // Refuses an unknown deal and returns the id as the deal holds it, whatever form was sent.
  const dealId = (c: ApiContext, id?: number | string) => found(crmOf(c).deals.find(id), 'This deal does not exist.').id;
  // A row must meet all conditions, by exact text: a deal_id of 5 equals "5". With no conditions
  // all rows pass.
  const asked = <Row extends object>(c: ApiContext, rows: Row[]) => {
    const conditions = readConditions(c.req.query('query'));
    return rows.filter((row) => conditions.every(({ name, value }) => String((row as Texts)[name]) === value));
  };
  // ISO times sort correctly as text, and equal times fall back to the higher id. The sort is in
  // place, but on the new array from asked.
  const newestFirst = (c: ApiContext) =>
    asked(c, mail(c).messages.rows).sort((one, other) => other.updated_at.localeCompare(one.updated_at) || other.id - one.id);

  api.get('/v1/crm/emails/setup', (c) => c.json(mailboxOf(c) ?? {}));

  api.post('/v1/crm/emails/setup', (c) => {
    const body = bodyOf<{ email: string; username: string }>(c);
    // These are the body's keys letter by letter, including the capital in smtp_Server.
    needs(body, 'type', 'email', 'username', 'password', 'imap_server', 'imap_port', 'smtp_Server', 'smtp_port');
    return c.json(mail(c).mailboxes.add({ user_id: userOf(c), email: body.email, username: body.username }));
  });

  api.post('/v1/crm/emails/setup/oauth', (c) => {
    needs(bodyOf(c), 'app_name', 'code', 'state', 'realm_id');
    const { firstName } = c.var.caller.person;
    return c.json(mail(c).mailboxes.add({ user_id: userOf(c), email: `${firstName.toLowerCase()}@gmail.example`, username: firstName }));
  });

  api.get('/v1/crm/emails', (c) => {
    const threads = new Map<string, Message & { thread_count: number }>();
    // As the newest mail comes first, the first one met represents its thread, and the Map keeps
    // that order. Mails of threads A, B, A give A with a count of 2, then B with 1. The spread
    // copy keeps thread_count off the stored message.
    for (const message of newestFirst(c)) {
      const thread = threads.get(message.thread_id);
      if (thread) thread.thread_count++;
      else threads.set(message.thread_id, { ...message, thread_count: 1 });
    }
    return c.json({ data: [...threads.values()] });
  });

  api.get('/v1/crm/emails/thread', (c) => c.json({ data: newestFirst(c) }));

  api.post('/v1/crm/emails', (c) => {
    if (!mailboxOf(c)) throw new Refusal(400, 'Connect a mailbox first.');
    const sent = bodyOf<Omit<Message, 'thread_id'> & { thread_id?: string }>(c);
    needs(sent, 'recipient_emails', 'subject', 'body');
    const { messages } = mail(c);
    // Taken before the mail is added: with 4 mails stored, the new one is message-5, and it opens
    // thread-5 unless a thread_id was sent.
    const number = messages.rows.length + 1;
    const ids = { deal_id: dealId(c, sent.deal_id), message_id: `message-${number}`, thread_id: sent.thread_id ?? `thread-${number}` };
    // What follows the spread overrides what was sent, so the checked deal id and the decoded body
    // are the ones stored.
    return c.json(messages.add({ ...sent, ...ids, body: decoded(sent.body), updated_at: now() }));
  });

  api.get('/v1/crm/emails/log', (c) => {
    const crm = crmOf(c);
    return c.json({ data: asked(c, mail(c).logs.rows).map((log) => ({ ...log, owner_info: crm.usersWith([log.owner_id])[0] })) });
  });

  api.post('/v1/crm/emails/log', (c) => {
    const sent = bodyOf<{ contact_name: string; time: string; body: string; deal_id: number }>(c);
    needs(sent, 'contact_name', 'time', 'body');
    // The list of comments starts empty because the comment route spreads it.
    return c.json(mail(c).logs.add({ ...sent, deal_id: dealId(c, sent.deal_id), body: decoded(sent.body), owner_id: userOf(c), email_log_comments: [] }));
  });

  api.post('/v1/crm/emails/log/comments', (c) => {
    const sent = bodyOf<{ comment: string; log_id: number }>(c);
    needs(sent, 'comment');
    const { logs } = mail(c);
    const log = found(logs.find(sent.log_id), 'This logged e-mail does not exist.');
    const comment = { comment: sent.comment, updated_at: now(), owner_id: userOf(c) };
    logs.replace(log.id, { ...log, email_log_comments: [...log.email_log_comments, comment] });
    return c.json(comment);
  });
};
