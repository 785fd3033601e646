/*
 * Loads the accounts under a path and passes them to the view's `refreshAccountsList`, handed over
 * as a bare function that cannot rely on `this`.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountsRepository } from '../data/AccountsRepository';

export class AccountSelectionPresenter extends Presenter<{ refreshAccountsList(accounts: AccountName[]): void }> {
  private readonly repository = new AccountsRepository();

  getAccountsList(path: string) {
    this.load(() => this.repository.getAccountsList(path), this.view.refreshAccountsList);
  }
}
