/*
 * Loads an account together with its journal entries, and deletes it. The two requests of a load
 * run side by side and are merged into one GeneralLedger, or a failure is passed on in its place.
 * A deletion sets a flag that stops later loads, since the refresh it raises may reach the screen
 * of the deleted account.
 */
import { raise } from '@/core/events';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { Account, GeneralLedgerEntry } from '../data/accounts';
import { COARepository } from '../data/COARepository';
import { GeneralLedgerApiClient } from '../data/GeneralLedgerApiClient';

export interface GeneralLedger {
  /** Absent when the account is active no more. */
  account?: Account;
  entries: GeneralLedgerEntry[];
}

export class COADetailsScreenPresenter extends Presenter<{ displayGeneralLedger(ledger: GeneralLedger): void; onDeleted(): void }> {
  private readonly accounts = new COARepository();
  private readonly journals = new GeneralLedgerApiClient();
  private deleted = false;

  getGeneralLedgerFor({ code }: Account) {
    if (!this.deleted) this.load(() => this.ask(code), this.view.displayGeneralLedger, { loader: 'always', catchesUp: true });
  }

  deleteAccount(id: number) {
    // The flag must be set before the event is raised, because a listener may call
    // getGeneralLedgerFor at once.
    const leave = () => {
      this.deleted = true;
      this.view.onDeleted();
      raise('RefreshCOA');
    };
    return this.send(() => this.accounts.deleteCOA(id), leave);
  }

  private async ask(code: string): Promise<Result<GeneralLedger>> {
    const [details, ledger] = await Promise.all([
      this.accounts.getAccountDetails(`code=${code},status=ACTIVE`),
      this.journals.getJournalEntriesForGeneralLedgerWithCode(code),
    ]);
    // If both requests fail, the failure of the account is the one passed on.
    if (!details.success) return details;
    return ledger.success ? answered({ account: details.data.content?.[0], entries: ledger.data }) : ledger;
  }
}
