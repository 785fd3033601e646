/*
 * Turns the params of the route into what the composer needs: a kind, a title, first values and a
 * request. The request works in two steps: it takes the finished draft and gives back a function,
 * which calls the repository once it is handed one. A reply or a forward gets its first values
 * from takenFrom. The form's check and the sending both use recipientsOf, so what was checked is
 * what goes out.
 */
import { combineDateTime } from '@/core/format/dates';
import { getBase64EncStr } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { EmailActionType, EmailType, type ThreadMessage } from '../data/records';
import type { EmailRequest } from '../SaveEmailPresenter';
import { withAddresses } from './addresses';

/**
 * Holds the fields of all kinds at once; each request reads just those its kind needs.
 */
export interface Draft {
  contacted: string;
  recipients: string[];
  /** What stands in the recipients' field and is no chip yet. */
  typed: string;
  subject: string;
  body: string;
  /** When a logged mail was sent. */
  at: Date;
}

interface Mode {
  kind: 'mail' | 'log' | 'comment';
  title: string;
  start: Partial<Draft>;
  request(draft: Draft): EmailRequest;
}

export const recipientsOf = ({ recipients, typed }: Draft) => withAddresses(recipients, typed);

/** What the composer is opened for: which fields it shows, how they start, and what it sends. */
export function modeOf(params: RouteParams<'NewEmailComponent'>): Mode {
  // Has to come first: a comment's params carry the type LOG as well, but no deal, and would
  // otherwise be taken for a new log.
  if (params.actionType === EmailActionType.Comment)
    return {
      kind: 'comment',
      title: strings('sales_add_comment'),
      start: {},
      request: (draft) => (repository) => repository.addComment({ comment: draft.body, log_id: params.message.id }),
    };

  const { deal } = params;
  if (params.type === EmailType.LOG)
    return {
      kind: 'log',
      title: strings('sales_log_email'),
      start: { contacted: deal.contact_info?.email ?? '' },
      request: (draft) => (repository) =>
        repository.logEmail({
          contact_name: draft.contacted,
          time: combineDateTime(undefined, draft.at),
          body: getBase64EncStr(draft.body),
          deal_id: deal.id,
        }),
    };

  const { emailSetup, actionType } = params;
  const first = params.message?.[0];
  // A forward is sent without the two ids that tie a reply to its thread.
  const repliesTo = actionType === EmailActionType.Forward ? undefined : first;
  return {
    kind: 'mail',
    title: strings('sales_create_email'),
    start: first ? takenFrom(first, actionType, emailSetup.email) : {},
    request: (draft) => (repository) =>
      repository.sendEmail({
        recipient_emails: recipientsOf(draft),
        cc_emails: [],
        subject: draft.subject,
        body: getBase64EncStr(draft.body),
        sender_email: emailSetup.email,
        sender_name: emailSetup.username,
        deal_id: deal.id,
        ...(repliesTo && { reply_to_message_id: repliesTo.message_id, thread_id: repliesTo.thread_id }),
      }),
  };
}

/** The answer to a mail of one's own goes on to those who got it. */
function takenFrom({ subject, body, sender_email, recipient_emails }: ThreadMessage, action?: EmailActionType, ownEmail?: string): Partial<Draft> {
  if (action === EmailActionType.Forward) return { subject: `Fw: ${subject ?? ''}`, body: body ?? '' };
  // Upper and lower case don't matter. Without a sender the mail counts as someone else's, even
  // when the own address is absent too.
  const isOwn = !!sender_email && sender_email.toLowerCase() === ownEmail?.toLowerCase();
  if (isOwn && action === EmailActionType.Reply && recipient_emails?.length)
    return { subject: `Re: ${subject ?? ''}`, body: body ?? '', recipients: recipient_emails };
  // From sender b to a and c, a reply to all goes to a, c and b, and a plain reply to b alone.
  const others = action === EmailActionType.ReplyAll ? (recipient_emails ?? []) : [];
  return { subject: `Re: ${subject ?? ''}`, body: body ?? '', recipients: [...new Set(sender_email ? [...others, sender_email] : others)] };
}
