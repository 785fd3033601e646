import { Presenter } from '@/core/screen/Presenter';
import type { JournalEntry } from '../data/journals/JournalEntry';
import { JournalEntryRepository, type JournalType } from '../data/journals/JournalEntryRepository';

export class ViewJournalScreenPresenter extends Presenter<{ notifyDeletionSuccess(): void }> {
  private readonly repository = new JournalEntryRepository();

  deleteJournalEntry(entry: JournalEntry, type: JournalType) {
    return this.send(() => this.repository.deleteJournalEntry(entry, type), this.view.notifyDeletionSuccess);
  }
}
