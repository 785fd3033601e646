import { Presenter } from '@/core/screen/Presenter';
import { type AccountName, PaymentDetailsApiClient } from '../data/PaymentDetailsApiClient';

export interface TaxAccountsView {
  showAccounts(accounts: AccountName[]): void;
  openAccounts(): void;
}

/** The accounts to which taxes can be booked. */
export class TaxAccountsPresenter extends Presenter<TaxAccountsView> {
  private readonly getAccounts = () => new PaymentDetailsApiClient().getAccountCode(['Current Liabilities']);

  /** For the names of accounts that are already chosen. Without an answer their codes are shown. */
  loadNames() {
    this.load(this.getAccounts, this.view.showAccounts, { loader: 'never', onError: 'silent' });
  }

  /** For a choice: always from the newest accounts. */
  choose() {
    return this.send(this.getAccounts, (accounts) => {
      this.view.showAccounts(accounts);
      this.view.openAccounts();
    });
  }
}
