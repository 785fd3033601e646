/*
 * Loads a thread or a logged mail from the repository and passes it to the view. Opening stores
 * the route's set-up in the mailbox state first and then loads; later reloads call loadMail alone.
 */
import { type DealMail, type EmailSetup, EmailType, type LoggedMail, type ThreadMessage } from '../data/records';
import { MailboxPresenter } from '../mailbox/MailboxPresenter';

export class EmailDetailsPresenter extends MailboxPresenter<{ showThread(messages: ThreadMessage[]): void; showLog(log: LoggedMail): void }> {
  open(dealId: number, mail: DealMail, setup?: EmailSetup) {
    this.mailbox.set({ setup });
    // A logged mail is at hand.
    this.loadMail(dealId, mail, mail.type === EmailType.COMPOSE || 'only');
  }

  loadMail(dealId: number, mail: DealMail, catchesUp: true | 'only' = true) {
    const options = { key: 'mail', loader: 'always', catchesUp } as const;
    // An empty thread is shown as an empty list, whereas an empty answer for a log leaves the one
    // on the screen.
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
