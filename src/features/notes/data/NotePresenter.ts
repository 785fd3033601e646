import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import { NoteRepository } from './NoteRepository';
import type { NoteDesign, NoteLine } from './notes';

/** The lines and their total show at once; only their names wait. */
export const lookUp = { loader: 'never', onError: displayError } as const;

/** What the view of a note and its editor share. */
export class NotePresenter<View extends object> extends Presenter<View> {
  protected readonly repository: NoteRepository;

  constructor(
    view: View,
    protected readonly design: NoteDesign,
  ) {
    super(view);
    this.repository = new NoteRepository(design);
  }

  protected lookUpAccounts(lines: NoteLine[], show: (accounts: AccountName[]) => void) {
    const codes = lines.flatMap(({ accountCode }) => accountCode ?? []);
    if (codes.length) this.load<AccountName[]>(() => new AccountsRepository().getAccountDetailsByCodes(codes), show, { ...lookUp, key: 'accounts' });
  }
}
