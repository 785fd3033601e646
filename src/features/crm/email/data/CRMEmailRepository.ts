import { getTimeStamp } from '@/core/format/dates';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { CrmEmailClient } from './CrmEmailClient';
import { type DealMail, EmailType, timeOf } from './records';

const stampOf = (mail: DealMail) => getTimeStamp(timeOf(mail) || 0) || 0;

/** Nothing of the mails is kept on the device. */
export class CRMEmailRepository {
  private readonly client = new CrmEmailClient();

  readonly getSetupInfo = forwarded(this.client, 'getSetUpInformation');
  readonly setupImap = forwarded(this.client, 'setUpImap');
  readonly logEmail = forwarded(this.client, 'logEmail');
  readonly sendEmail = forwarded(this.client, 'sendEmail');
  readonly addComment = forwarded(this.client, 'addComment');
  readonly getThreadDetails = forwarded(this.client, 'getThreadDetails');
  readonly getLogDetails = forwarded(this.client, 'getLogDetails');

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
}
