/*
 * Gives the journal screens one place for manual journals and fund transfers, and picks the client
 * that each call belongs to. The list is loaded from the cache and requested in the same call. A
 * create may be followed by a second request for the recurrence, whose failure is handed back
 * beside the created journal instead of replacing it.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { typed } from '@/core/network/requests';
import { mapped, type Result } from '@/core/network/result';
import { PaymentDetailsApiClient } from '@/features/organisation/data/PaymentDetailsApiClient';
import { DocumentRecurrenceApiClient } from '../recurrence/DocumentRecurrenceApiClient';
import type { RecurrenceSchedule } from '../recurrence/schedule';
import { type Created, followedBy } from '../unfinished';
import { type JournalBody, type JournalEntry, JournalEntryType } from './JournalEntry';
import { JournalEntryApiClient, JournalFundTransferApiClient, journalsKey } from './JournalEntryApiClient';

/**
 * Made of the values, not the keys: 'NORMAL_JE' or 'BANK_TRANSFER'.
 */
export type JournalType = (typeof JournalEntryType)[keyof typeof JournalEntryType];

export class JournalEntryRepository extends BaseRepository {
  /**
   * Both clients come before the forwarded fields, whose initialisers read them right away.
   */
  private readonly journals = new JournalEntryApiClient();
  private readonly transfers = new JournalFundTransferApiClient();

  readonly getJournalDetailsFor = forwarded(this.journals, 'getJournalDetailsFor');
  readonly createJournalFundTransferEntry = forwarded(this.transfers, 'createJournalFundTransferEntry');
  readonly updateJournalEntry = forwarded(this.journals, 'updateJournalEntry');
  readonly updateJournalFundTransferEntry = forwarded(this.transfers, 'updateJournalEntry');
  readonly getAccountCode = forwarded(new PaymentDetailsApiClient(), 'getAccountCode');

  getAllJournalEntries(page: number, query: string, sortDir: string, onCached: (page: Page<JournalEntry>) => void) {
    this.loadCache(journalsKey(page, query), onCached);
    return this.journals.getAllJournalEntries(page, query, sortDir);
  }

  /** The journal as it is now, never the cached one. Nothing where the answer doesn't hold it. */
  async getJournal({ id, jeCode }: JournalEntry): Promise<Result<JournalEntry | undefined>> {
    // Asks the list for the journal's code. As the query isn't empty, `journalsKey` gives no key,
    // so this answer isn't cached as the first page.
    const answer = await this.journals.getAllJournalEntries(0, `jeCode~${typed(jeCode)}`, 'desc');
    // The filter may let several journals through, so the id decides. Without a match the result
    // is still a success, with undefined as its data.
    return mapped(answer, ({ content }) => content?.find((journal) => journal.id === id));
  }

  async createJournalEntry(record: JournalBody, recurrence?: RecurrenceSchedule): Promise<Created<{ jeCode: string }>> {
    const created = await this.journals.createJournalEntry(record);
    // A schedule that is missing or switched off sends no second request.
    if (!created.success || !recurrence?.active) return created;
    // Must wait for the create, because the schedule is tied to the journal by the `jeCode` in its
    // answer. A retry runs `setRecurrence` alone and so makes no second journal.
    return followedBy(created, () => this.setRecurrence(created.data, recurrence));
  }

  setRecurrence({ jeCode }: { jeCode: string }, recurrence: RecurrenceSchedule) {
    // Code and type come after the spread, so they win over any that the schedule already carries.
    return new DocumentRecurrenceApiClient().save({ ...recurrence, documentCode: jeCode, documentType: 'JOURNAL_ENTRY' });
  }

  /** Journals of other types go with the record that caused them. */
  deleteJournalEntry(record: JournalEntry, type: JournalType = JournalEntryType.MANUAL_JE) {
    return (type === JournalEntryType.BANK_TRANSFER ? this.transfers : this.journals).deleteJournalEntry(record);
  }
}
