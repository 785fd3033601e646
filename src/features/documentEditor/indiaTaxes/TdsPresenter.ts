/*
 * Runs the look-ups behind the TDS forms: the payable account, the rate for a nature of payment,
 * and the saving of a rate. The shared base class finds the account, and each presenter adds what
 * its own screen needs. Answers go to the view, which also tells whether the account or the rate
 * is still lacking.
 */
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import type { TDSRate } from '@/features/contacts/data/tdsRecords';
import type { PayableAccount, TdsCalculationParams } from '../data/indiaTaxes';
import { loadTdsRate } from './vendorTds';

interface AccountView {
  showAccount(account: PayableAccount): void;
  hasAccount(): boolean;
}

/** Finds the account that TDS is payable to. The form stays usable when a look-up fails, and asks again when it is saved. */
class TdsPresenter<View extends AccountView> extends Presenter<View> {
  /**
   * Protected because the presenter that saves a rate uses it too.
   */
  protected readonly contacts = new ContactsRepository();
  private readonly accounts = new AccountsRepository();

  /**
   * The answer wraps its accounts in `content`, so they are unwrapped into the plain list that
   * `findAccount` expects. A missing list becomes an empty one, and a failure is passed on as it
   * is.
   */
  getAccountDetails() {
    this.findAccount(async () => {
      const answer = await this.accounts.getAccountDetailsByName();
      return answer.success ? answered(answer.data.content ?? []) : answer;
    });
  }

  getAccountByCode(code: string) {
    this.findAccount(() => this.accounts.getAccountDetailsByCodes([code]));
  }

  /**
   * Only the first account of an answer is used, cut down to code and name; an empty answer shows
   * nothing. Both ways of asking share the key 'account'.
   */
  private findAccount(request: () => Promise<Result<PayableAccount[]>>) {
    const show = ([account]: PayableAccount[]) => account && this.view.showAccount({ code: account.code, name: account.name });
    this.load<PayableAccount[]>(request, show, { key: 'account', loader: 'never', needed: () => !this.view.hasAccount() });
  }
}

interface CalculationView extends AccountView {
  /** Without a rate there is none. */
  showRate(rate?: number): void;
  hasRate(): boolean;
}

export class TDSCalculationPresenter extends TdsPresenter<CalculationView> {
  /**
   * Its key differs from that of the account, so the two look-ups are told apart although they can
   * run side by side.
   */
  getTDSRateDetails(natureOfPayment: string, { contact, extraData }: Pick<TdsCalculationParams, 'contact' | 'extraData'>) {
    this.load<number | undefined>(
      () => loadTdsRate(contact, natureOfPayment, extraData.documentDate),
      (rate) => this.view.showRate(rate),
      { key: 'rate', loader: 'never', needed: () => !this.view.hasRate() },
    );
  }
}

export class AddNewTDSRatesPresenter extends TdsPresenter<AccountView> {
  /**
   * A rate without an id is a new one. The check is against undefined, so an id of 0 would still
   * count as stored.
   */
  saveTDSRate(rate: TDSRate, onSaved: () => void) {
    return this.send(() => this.contacts.saveTDSRate(rate), onSaved, { creates: rate.id === undefined });
  }
}
