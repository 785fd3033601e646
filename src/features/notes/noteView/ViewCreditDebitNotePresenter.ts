/*
 * Reads a note anew after it was opened from a list row, looks up the account names of its lines,
 * and deletes it on request.
 */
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
  private triedToDelete = false;

  open(note: NoteListRow) {
    // The row's own lines get their names without waiting for the newer note.
    this.lookUpNames(note);
    const show = (newest?: Note) => {
      // Of itself, an answer without the note says nothing.
      if (!newest) return this.triedToDelete && this.view.noteGone();
      this.view.showNote(toRow(newest, this.design));
      this.lookUpNames(newest);
    };
    this.load<Note | undefined>(() => this.repository.getNote(note), show, { key: 'note', catchesUp: 'only' });
  }

  private lookUpNames({ lineItems }: Pick<NoteListRow, 'lineItems'>) {
    this.lookUpAccounts(lineItems ?? [], this.view.showAccounts);
  }

  deleteDocument({ id }: NoteListRow, onDeleted: () => void) {
    // Set before sending: if the reply is lost, a later answer without the note still tells the
    // view that it is gone.
    this.triedToDelete = true;
    return this.send(() => this.repository.delete(id), onDeleted, { onError: displayError });
  }
}
