import { getTimeStamp } from '@/core/format/dates';
import { answered, type Result } from '@/core/network/result';
import { CrmEmailClient } from './CrmEmailClient';
import { type CommentBody, type DealMail, EmailType, type ImapBody, type LoggedMailBody, type SentMailBody, timeOf } from './records';

const stampOf = (mail: DealMail) => getTimeStamp(timeOf(mail) || 0) || 0;

/** Nothing of the mails is kept on the device. */
export class CRMEmailRepository {
  private readonly client = new CrmEmailClient();

  getSetupInfo() {
    return this.client.getSetUpInformation();
  }

  /** Threads and logged mails in one list, the newest first. When one can't be read, the other stands alone, unless that would look like no mails. */
  async getDealEmails(dealId: number): Promise<Result<DealMail[]>> {
    const threads = await this.client.getDealEmails(dealId);
    const logs = await this.client.getDealLogs(dealId);
    const mails: DealMail[] = [
      ...(threads.data?.data ?? []).map((thread): DealMail => ({ ...thread, type: EmailType.COMPOSE })),
      ...(logs.data?.data ?? []).map((log): DealMail => ({ ...log, type: EmailType.LOG })),
    ];
    if (!mails.length && !threads.success) return threads;
    if (!mails.length && !logs.success) return logs;
    return answered(mails.sort((one, other) => stampOf(other) - stampOf(one)));
  }

  /** Answers the new mailbox. */
  async setUpGmail(code: string) {
    const linked = await this.client.setUpGmail(code);
    return linked.success ? this.getSetupInfo() : linked;
  }

  setupImap(body: ImapBody) {
    return this.client.setUpImap(body);
  }

  logEmail(body: LoggedMailBody) {
    return this.client.logEmail(body);
  }

  sendEmail(body: SentMailBody) {
    return this.client.sendEmail(body);
  }

  addComment(body: CommentBody) {
    return this.client.addComment(body);
  }

  getThreadDetails(dealId: number, threadId: string) {
    return this.client.getThreadDetails(dealId, threadId);
  }

  getLogDetails(dealId: number, logId: number) {
    return this.client.getLogDetails(dealId, logId);
  }
}
