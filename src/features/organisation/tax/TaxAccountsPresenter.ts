import type { BaseException } from '@/core/errors/BaseException';
import { type AccountName, PaymentDetailsApiClient } from '../data/PaymentDetailsApiClient';

export interface TaxAccountsView {
  showAccounts(accounts: AccountName[]): void;
  openAccounts(): void;
  showError(error: BaseException, retry: () => void): void;
}

/** The accounts to which taxes can be booked. */
export class TaxAccountsPresenter {
  constructor(
    private readonly view: TaxAccountsView,
    private readonly client = new PaymentDetailsApiClient(),
  ) {}

  /** For the names of accounts that are already chosen. Without an answer their codes are shown. */
  async load() {
    const { data, error } = await this.client.getAccountCode(['Current Liabilities']);
    if (data) this.view.showAccounts(data);
    return error;
  }

  /** For a choice: always from the newest accounts. */
  async choose() {
    const error = await this.load();
    if (error) this.view.showError(error, () => this.choose());
    else this.view.openAccounts();
  }
}
