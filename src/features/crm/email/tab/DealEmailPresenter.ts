import type { BaseException } from '@/core/errors/BaseException';
import { handleError } from '@/core/errors/showErrors';
import type { DealMail } from '../data/records';
import { MailboxPresenter } from '../mailbox/MailboxPresenter';

export interface DealEmailView {
  showMails(mails: DealMail[]): void;
}

export class DealEmailPresenter extends MailboxPresenter<DealEmailView> {
  /** Loads that fail together share one alert. */
  private told = false;

  constructor(
    view: DealEmailView,
    private readonly dealId: number,
  ) {
    super(view);
  }

  readonly reload = () => {
    this.loadDealEmails();
    this.loadSetupInfo(this.tellOnce);
  };

  loadDealEmails() {
    this.told = false;
    this.load(() => this.repository.getDealEmails(this.dealId), this.view.showMails, { onError: this.tellOnce, catchesUp: true });
  }

  /** Without its code a missing connection is an alert too, and leaves the deal in view. */
  private readonly tellOnce = ({ title, message }: BaseException) => {
    if (!this.told) handleError({ title, message }, this.reload);
    this.told = true;
  };
}
