import { displayError } from '@/core/errors/showErrors';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { NotePresenter } from '../data/NotePresenter';
import type { NoteListRow } from '../data/notes';

export interface NoteView {
  showAccounts(accounts: AccountName[]): void;
}

export class ViewCreditDebitNotePresenter extends NotePresenter<NoteView> {
  open({ lineItems }: NoteListRow) {
    this.lookUpAccounts(lineItems ?? [], this.view.showAccounts);
  }

  deleteDocument({ id }: NoteListRow, onDeleted: () => void) {
    return this.send(() => this.repository.delete(id), onDeleted, { onError: displayError });
  }
}
