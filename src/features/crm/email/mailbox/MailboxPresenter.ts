import { displayError } from '@/core/errors/showErrors';
import { rememberScreen } from '@/core/navigation/navigation';
import { noneIfRefused } from '@/core/network/result';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { CRMEmailRepository } from '../data/CRMEmailRepository';
import type { EmailSetup } from '../data/records';
import { GoogleSignInUtil } from './GoogleSignInUtil';

interface Mailbox {
  /** `null` where the server has none; missing until it has answered. */
  setup?: EmailSetup | null;
  /** The user is being offered to connect one. */
  connecting: boolean;
}

/** A screen from which mails are written: they leave from the user's own mailbox. */
export class MailboxPresenter<View extends object = object> extends Presenter<View> {
  readonly mailbox = new Store<Mailbox>({ connecting: false });
  protected readonly repository = new CRMEmailRepository();
  private readonly google = new GoogleSignInUtil();

  loadSetupInfo(onError?: OnError) {
    if (!this.mailbox.get().setup) this.mailbox.set({ setup: undefined });
    this.load(() => this.repository.getSetupInfo(), this.keep, { key: 'mailbox', loader: 'never', onError });
  }

  /** Nobody writes a mail that can't be sent: without a mailbox, the offer to connect one takes the composer's place. */
  withMailbox(compose: (setup: EmailSetup) => void) {
    const goOn = () => {
      const { setup } = this.mailbox.get();
      if (setup) compose(setup);
      else this.mailbox.set({ connecting: true });
    };
    if (this.mailbox.get().setup !== undefined) return goOn();
    const isStillThere = rememberScreen();
    const show = (answer: EmailSetup | null) => {
      this.keep(answer);
      // The user may be writing something else meanwhile.
      if (isStillThere()) goOn();
    };
    return this.send(async () => noneIfRefused(await this.repository.getSetupInfo(), null), show, { key: 'mailbox' });
  }

  readonly closeOffer = () => this.mailbox.set({ connecting: false });

  async linkGmail(onConnected?: () => void) {
    this.closeOffer();
    const signIn = await this.google.googleSignInForEmail();
    if (signIn.success) await this.setUpGmail(signIn.data, onConnected);
    else if (signIn.error) displayError(signIn.error);
  }

  /** The code is good for one try, so a failure has no retry. */
  private setUpGmail(serverCode: string, onConnected?: () => void) {
    const show = (answer: EmailSetup | null) => {
      this.keep(answer);
      onConnected?.();
    };
    return this.send(() => this.repository.setUpGmail(serverCode), show, { loader: 'never', onError: displayError });
  }

  private readonly keep = (answer: EmailSetup | null) => this.mailbox.set({ setup: answer?.id ? answer : null });
}
