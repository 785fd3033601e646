import { Presenter } from '@/core/screen/Presenter';
import { CRMEmailRepository } from '../data/CRMEmailRepository';
import { type DealMail, EmailType, type LoggedMail, type ThreadMessage } from '../data/records';

export class EmailDetailsPresenter extends Presenter<{ showThread(messages: ThreadMessage[]): void; showLog(log: LoggedMail): void }> {
  private readonly repository = new CRMEmailRepository();

  loadMail(dealId: number, mail: DealMail) {
    const options = { key: 'mail', loader: 'always' } as const;
    if (mail.type === EmailType.COMPOSE)
      this.load(
        () => this.repository.getThreadDetails(dealId, mail.thread_id),
        ({ data }) => this.view.showThread(data ?? []),
        options,
      );
    else
      this.load(
        () => this.repository.getLogDetails(dealId, mail.id),
        ({ data }) => data?.[0] && this.view.showLog(data[0]),
        options,
      );
  }
}
