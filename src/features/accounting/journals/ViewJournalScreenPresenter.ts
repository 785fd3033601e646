/*
 * Loads the journal on view and deletes it, passing either result to the screen through its view
 * callbacks.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { JournalEntry } from '../data/journals/JournalEntry';
import { JournalEntryRepository, type JournalType } from '../data/journals/JournalEntryRepository';

export class ViewJournalScreenPresenter extends Presenter<{ showEntry(entry: JournalEntry): void; notifyDeletionSuccess(): void }> {
  private readonly repository = new JournalEntryRepository();

  open({ id }: JournalEntry) {
    this.load(() => this.repository.getJournalDetailsFor(id), this.view.showEntry, { catchesUp: 'only' });
  }

  /**
   * The type comes separately because the screen has already narrowed it to one that can be
   * deleted.
   */
  deleteJournalEntry(entry: JournalEntry, type: JournalType) {
    return this.send(() => this.repository.deleteJournalEntry(entry, type), this.view.notifyDeletionSuccess);
  }
}
