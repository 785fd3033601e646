/*
 * Loads the groups that a bank or cash account can belong to, and creates the account from the
 * values of the form. Answers go to the view through the helpers of `Presenter`.
 */
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountGroup } from '../data/accounts';
import { COAApiClient } from '../data/COAApiClient';

export interface BankAccountValues {
  group?: AccountGroup;
  name: string;
  code: string;
  currency: string;
  description: string;
}

export class AddAccountPresenter extends Presenter<{ displaySuccess(groups: AccountGroup[]): void; displaySaveSuccess(): void }> {
  private readonly client = new COAApiClient();

  getBankCashAccountGroup() {
    // Groups are picked by their exact names, so one called anything else isn't offered. An answer
    // without content gives an empty list.
    const show = ({ content }: Page<AccountGroup>) => this.view.displaySuccess((content ?? []).filter(({ name }) => name === 'Bank' || name === 'Cash'));
    this.load(() => this.client.getAccountGroupList(), show, { key: 'groups' });
  }

  createAccount({ group, name, code, currency, description }: BankAccountValues) {
    // `group` is optional only because the form starts without one; the screen's checks ask for it
    // before sending.
    const body = {
      openingBalance: 0,
      accountCode: code,
      accountGroupId: group?.id,
      currency,
      description,
      name,
      customField: null,
      taxCode: '',
      openingBalanceCdType: 'CREDIT',
    };
    return this.send(() => this.client.createAccount(body), this.view.displaySaveSuccess, { creates: true });
  }
}
