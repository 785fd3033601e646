/*
 * Gives each mail operation its path below `crm/emails` and its body. Lists are read through find,
 * which joins conditions, limit and page into one address, while the writes post a body and allow
 * an empty answer. Connecting a mailbox goes through a second client with a path of its own, made
 * anew for each call.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { settings } from '@/core/settings';
import type { CommentBody, EmailSetup, ImapBody, LoggedMail, LoggedMailBody, SentMailBody, ThreadEntry, ThreadMessage } from './records';

const unread = { mayBeEmpty: true };

export class CrmEmailClient extends BaseApiClient {
  getPath() {
    return 'crm/emails';
  }

  getDealEmails(dealId: number, limit?: number, page?: number) {
    return this.find<ThreadEntry>('', { deal_id: dealId }, limit, page);
  }

  getDealLogs(dealId: number, limit?: number, page?: number) {
    return this.find<LoggedMail>('/log', { deal_id: dealId }, limit, page);
  }

  getThreadDetails(dealId: number, threadId: string) {
    return this.find<ThreadMessage>('/thread', { deal_id: dealId, thread_id: threadId });
  }

  /**
   * Uses the path of getDealLogs, narrowed by the log's id, so the answer is still a list and the
   * caller takes its first row.
   */
  getLogDetails(dealId: number, logId: number) {
    return this.find<LoggedMail>('/log', { deal_id: dealId, id: logId });
  }

  getSetUpInformation() {
    return this.get<EmailSetup | null>('/setup', { mayBeEmpty: true });
  }

  setUpGmail(code: string) {
    const body = { app_name: 'GOOGLE', code, state: settings.GMAIL_LINK_STATE, realm_id: 'GoogleEmailRealm' };
    return new MailboxSetupClient().post<unknown>('/oauth', body, unread);
  }

  setUpImap(body: ImapBody) {
    return new MailboxSetupClient().post<unknown>('', body, unread);
  }

  logEmail(body: LoggedMailBody) {
    return this.post<unknown>('/log', body, unread);
  }

  sendEmail(body: SentMailBody) {
    return this.post<unknown>('', body, unread);
  }

  addComment(body: CommentBody) {
    return this.post<unknown>('/log/comments', body, unread);
  }

  /** A thread's id comes from the mailbox, and may hold any sign. */
  private find<Row>(path: string, conditions: Record<string, string | number>, limit = 1000, page = 1) {
    // Each value is encoded by itself, so `a+b&c` goes out as `a%2Bb%26c` and can't end the query
    // early. A comma within a value becomes `%2C`, which keeps it apart from the commas that join
    // the conditions.
    const query = Object.entries(conditions).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
    return this.get<{ data?: Row[] | null }>(`${path}?query=${query.join(',')}&limit=${limit}&page=${page}`);
  }
}

/** Its requests carry a mailbox's password or Google's one-time code. */
class MailboxSetupClient extends BaseApiClient {
  protected readonly carriesProof = true;

  getPath() {
    return 'crm/emails/setup';
  }
}
