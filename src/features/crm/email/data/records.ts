import type { CrmUser } from '@/features/crm/data/CrmContact';

export enum EmailType {
  /** A mail of the connected mailbox, part of a thread. */
  COMPOSE,
  /** A mail that was logged by hand. */
  LOG,
}

export enum EmailActionType {
  Comment,
  Reply,
  ReplyAll,
  Forward,
}

/** A mailbox is connected only where there is an `id`. */
export interface EmailSetup {
  id?: number | string | null;
  email?: string;
  username?: string;
}

interface Mail {
  subject?: string | null;
  /** HTML, which a stranger may have written. */
  body?: string | null;
  updated_at?: string | null;
}

export interface ThreadEntry extends Mail {
  thread_id: string;
  sender_name?: string | null;
  thread_count?: number | null;
}

export interface ThreadMessage extends Mail {
  message_id: string;
  thread_id: string;
  sender_name?: string | null;
  sender_email?: string | null;
  recipient_emails?: string[] | null;
}

export interface LoggedMail extends Mail {
  id: number;
  contact_name?: string | null;
  time?: string | null;
  email_log_comments?: { comment?: string | null; updated_at?: string | null }[] | null;
  owner_info?: Partial<CrmUser> | null;
}

export type DealMail = (ThreadEntry & { type: EmailType.COMPOSE }) | (LoggedMail & { type: EmailType.LOG });

export const timeOf = (mail: DealMail) => mail.updated_at || (mail.type === EmailType.LOG ? mail.time : undefined);

export interface ImapBody {
  type: 'SMTP';
  email: string;
  username: string;
  password: string;
  imap_server: string;
  imap_port: number;
  /** In spite of its name the server reads true as "allow a connection that isn't secure". */
  is_secure_connection: boolean;
  smtp_Server: string;
  smtp_port: number;
}

export interface SentMailBody {
  recipient_emails: string[];
  cc_emails: [];
  subject: string;
  /** Base64 of the HTML. */
  body: string;
  sender_email?: string;
  sender_name?: string;
  deal_id: number;
  reply_to_message_id?: string;
  thread_id?: string;
}

export interface LoggedMailBody {
  contact_name: string;
  time: string;
  /** Base64 of the HTML. */
  body: string;
  deal_id: number;
}

export interface CommentBody {
  /** The HTML itself. */
  comment: string;
  log_id: number;
}
