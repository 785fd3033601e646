import { displayError } from '@/core/errors/showErrors';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { NotePresenter } from '../data/NotePresenter';
import { type Note, type NoteListRow, toRow } from '../data/notes';

export interface NoteView {
  showNote(note: NoteListRow): void;
  showAccounts(accounts: AccountName[]): void;
  noteGone(): void;
}

export class ViewCreditDebitNotePresenter extends NotePresenter<NoteView> {
  open(note: NoteListRow) {
    this.lookUpNames(note);
    const show = (newest?: Note) => {
      if (!newest) return this.view.noteGone();
      this.view.showNote(toRow(newest, this.design));
      this.lookUpNames(newest);
    };
    this.load<Note | undefined>(() => this.repository.getNote(note), show, { key: 'note', catchesUp: 'only' });
  }

  private lookUpNames({ lineItems }: Pick<NoteListRow, 'lineItems'>) {
    this.lookUpAccounts(lineItems ?? [], this.view.showAccounts);
  }

  deleteDocument({ id }: NoteListRow, onDeleted: () => void) {
    return this.send(() => this.repository.delete(id), onDeleted, { onError: displayError });
  }
}
