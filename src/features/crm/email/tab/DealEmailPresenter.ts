import type { BaseException } from '@/core/errors/BaseException';
import { displayError, handleError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { CRMEmailRepository } from '../data/CRMEmailRepository';
import type { DealMail, EmailSetup } from '../data/records';
import { GoogleSignInUtil } from './GoogleSignInUtil';

export interface DealEmailView {
  showSetup(setup: EmailSetup | null): void;
  showMails(mails: DealMail[]): void;
}

export class DealEmailPresenter extends Presenter<DealEmailView> {
  private readonly repository = new CRMEmailRepository();
  private readonly google = new GoogleSignInUtil();
  /** Loads that fail together share one alert. */
  private told = false;

  constructor(
    view: DealEmailView,
    private readonly dealId: number,
  ) {
    super(view);
  }

  readonly reload = () => {
    this.loadSetupInfo();
    this.loadDealEmails();
  };

  loadSetupInfo() {
    this.told = false;
    this.load(() => this.repository.getSetupInfo(), this.view.showSetup, { loader: 'never', onError: this.tellOnce });
  }

  loadDealEmails() {
    this.told = false;
    this.load(() => this.repository.getDealEmails(this.dealId), this.view.showMails, { onError: this.tellOnce });
  }

  async linkGmail() {
    const signIn = await this.google.googleSignInForEmail();
    if (signIn.success) await this.setUpGmail(signIn.data);
    else if (signIn.error) displayError(signIn.error);
  }

  /** The code is good for one try, so a failure has no retry. */
  private setUpGmail(serverCode: string) {
    return this.send(() => this.repository.setUpGmail(serverCode), this.view.showSetup, { onError: displayError });
  }

  /** Without its code a missing connection is an alert too, and leaves the deal in view. */
  private readonly tellOnce = ({ title, message }: BaseException) => {
    if (!this.told) handleError({ title, message }, this.reload);
    this.told = true;
  };
}
