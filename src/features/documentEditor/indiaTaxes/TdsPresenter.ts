import { Presenter } from '@/core/screen/Presenter';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import { isResident } from '@/features/contacts/data/isResident';
import type { TDSRate } from '@/features/contacts/data/tdsRecords';
import type { PayableAccount, TdsCalculationParams } from '../data/indiaTaxes';

interface AccountView {
  showAccount(account: PayableAccount): void;
}

/** Finds the account that TDS is payable to. Its look-ups are sent, not loaded: the form stays usable when one fails. */
class TdsPresenter<View extends AccountView> extends Presenter<View> {
  protected readonly contacts = new ContactsRepository();
  private readonly accounts = new AccountsRepository();

  getAccountDetails(then?: () => void) {
    const show = ({ content }: { content?: PayableAccount[] | null }) => {
      this.show(content?.[0]);
      then?.();
    };
    return this.send(() => this.accounts.getAccountDetailsByName(), show, { key: 'account' });
  }

  getAccountByCode(code: string) {
    return this.send(
      () => this.accounts.getAccountDetailsByCodes([code]),
      (found) => this.show(found[0]),
      { key: 'account' },
    );
  }

  private show(account?: PayableAccount) {
    if (account) this.view.showAccount({ code: account.code, name: account.name });
  }
}

interface CalculationView extends AccountView {
  /** Without a rate none was found. */
  showRate(rate?: number): void;
}

export class TDSCalculationPresenter extends TdsPresenter<CalculationView> {
  getTDSRateDetails(natureOfPayment: string, { contact, extraData }: Pick<TdsCalculationParams, 'contact' | 'extraData'>) {
    const { deducteeType, higherRate, specialRate } = contact.tdsInfoIndia ?? {};
    const query = { deducteeType, documentDate: extraData.documentDate, natureOfPayment, resident: isResident(contact) };
    return this.send(
      () => this.contacts.getTDSRateDetails(query),
      ({ tdsRate }) => this.view.showRate(tdsRate ? Number(higherRate) || Number(specialRate) || tdsRate : undefined),
      { key: natureOfPayment, onError: () => this.view.showRate() },
    );
  }
}

export class AddNewTDSRatesPresenter extends TdsPresenter<AccountView> {
  saveTDSRate(rate: TDSRate, onSaved: () => void) {
    return this.send(() => this.contacts.saveTDSRate(rate), onSaved);
  }
}
