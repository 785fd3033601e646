import { findInPages } from '@/core/lists/findInPages';
import { answered, mapped, type Result } from '@/core/network/result';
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
  protected readonly contacts = new ContactsRepository();
  private readonly accounts = new AccountsRepository();

  getAccountDetails() {
    this.findAccount(async () => {
      const answer = await this.accounts.getAccountDetailsByName();
      return answer.success ? answered(answer.data.content ?? []) : answer;
    });
  }

  getAccountByCode(code: string) {
    this.findAccount(() => this.accounts.getAccountDetailsByCodes([code]));
  }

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
  getTDSRateDetails(natureOfPayment: string, { contact, extraData }: Pick<TdsCalculationParams, 'contact' | 'extraData'>) {
    this.load<number | undefined>(
      () => loadTdsRate(contact, natureOfPayment, extraData.documentDate),
      (rate) => this.view.showRate(rate),
      { key: 'rate', loader: 'never', needed: () => !this.view.hasRate() },
    );
  }
}

/** What an update sends of a stored rate. */
function rateBody({ id, natureOfPayment, resident, tdsRate, tdsAccountPayable, thresholdLimit, deducteeType, applicableFromDate }: TDSRate): TDSRate {
  return { id, natureOfPayment, resident, tdsRate, tdsAccountPayable, thresholdLimit, deducteeType, applicableFromDate };
}

export class AddNewTDSRatesPresenter extends TdsPresenter<AccountView> {
  /** `opened` is a stored rate as the form started with it. */
  saveTDSRate(rate: TDSRate, opened: TDSRate | undefined, onSaved: () => void) {
    const update = (changed: TDSRate) => this.contacts.saveTDSRate(changed);
    if (!opened) return this.send(() => update(rate), onSaved, { creates: true });
    const read = async () =>
      mapped(
        await findInPages(
          (page) => this.contacts.getTDSRates({ page, limit: 100 }),
          ({ id }) => id === opened.id,
        ),
        (newest) => newest && rateBody(newest),
      );
    return this.sendChange({ opened, changed: rate, read, update }, onSaved);
  }
}
