import type { Engines } from './engines';

export interface Message {
  deal_id: number;
  message_id: string;
  thread_id: string;
  sender_name?: string;
  sender_email?: string;
  recipient_emails: string[];
  subject: string;
  body: string;
  updated_at: string;
}

interface Log {
  deal_id: number;
  contact_name: string;
  time: string;
  body: string;
  owner_id?: number;
  email_log_comments: { comment: string; updated_at: string; owner_id?: number }[];
}

/** The mails of one organisation's deals, and its people's mailboxes. No password is kept. */
export const mailOf = ({ records }: Engines, tenantId: number) => ({
  mailboxes: records.collection<{ user_id: number; email: string; username: string }>('mailboxes', tenantId),
  messages: records.collection<Message>('mailMessages', tenantId),
  logs: records.collection<Log>('mailLogs', tenantId),
});
