/*
 * Sends a new or an edited ledger account and, once it is stored, records the event, has the
 * chart's screens load again and tells the view. An edit goes through sendChange, which is given
 * the stored account, a way to read it afresh, and separate requests for the account and its
 * opening balance.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { conflict } from '@/core/errors/conflicts';
import { raise } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { type Account, isLocked, type UpdateOrCreateAccountRequest } from '../data/accounts';
import { COARepository } from '../data/COARepository';
import { COACreateAccountEvents } from '../data/events';
import { tellUnfinished, type Unfinished } from '../data/unfinished';
import { accountBody, accountValues } from './accountValues';
import { getUpdatedOpeningBalanceToShowAmount } from './sections';

const refresh = () => raise('RefreshCOA');

export class COAEntryFormScreenPresenter extends Presenter<{ displaySuccess(): void }> {
  private readonly repository = new COARepository();

  createAccount(request: UpdateOrCreateAccountRequest) {
    // Filled by the request and read in finish, because an account may be stored while its balance
    // is not, and the user has to be told.
    let unfinished: Unfinished | undefined;
    const create = async () => {
      const created = await this.repository.createAccount(request);
      unfinished = created.unfinished;
      return created;
    };
    const finish = () => {
      this.saved(COACreateAccountEvents.Name.createAccount);
      tellUnfinished(unfinished, strings('account_saved_without_balance'), refresh);
    };
    return this.send(create, finish, { creates: true });
  }

  /** What else a colleague has changed in the account stays. */
  updateAccount(edited: Account, changed: UpdateOrCreateAccountRequest) {
    const { repository } = this;
    // Gives the body that an untouched form would send for an account, so that a comparison with
    // the changed body shows the user's own edits alone.
    const unchanged = (account: Account) => accountBody(accountValues(account, getUpdatedOpeningBalanceToShowAmount(account)), account);
    const read = async () => {
      const answer = await repository.getAccountDetails(`code=${edited.code}`);
      if (!answer.success) return answer;
      // Only the account with the edited id counts as the newest state; if the answer does not
      // hold it, undefined is passed on as a successful answer.
      const newest = answer.data.content?.find(({ id }) => id === edited.id);
      // An account that has been locked since the form was opened ends the edit as a conflict.
      if (newest && isLocked(newest)) return conflict('', strings('opening_balance_message'));
      return answered(newest);
    };
    const update = (body: UpdateOrCreateAccountRequest) => repository.update(body);
    const open = async (_: unknown, { code: accountCode, openingBalance, openingBalanceCdType: cdType }: UpdateOrCreateAccountRequest) => {
      const opened = await repository.addOpeningBalance([{ accountCode, openingBalance, cdType, exchangerate: null }]);
      // The edit is reported as saved here, after the opening balance has been accepted, and not
      // by update.
      if (opened.success) this.saved(COACreateAccountEvents.Name.updateAccount);
      return opened;
    };
    // These four make one figure only in combination: 500 on DEBIT and 500 on CREDIT are opposite
    // balances.
    const together = ['openingBalance', 'openingBalanceCdType', 'currency', 'exchangerate'] as const;
    return this.sendChange({ stored: edited, unchanged, changed, read, update, together }, open);
  }

  private saved(event: string) {
    FirebaseAnalyticsUtil.trackEvent(event);
    refresh();
    this.view.displaySuccess();
  }
}
