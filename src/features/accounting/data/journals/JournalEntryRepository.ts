import { BaseRepository } from '@/core/cache/BaseRepository';
import { getDateFromDDMMYYString, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { roundToScale } from '@/core/format/money';
import { findInPages } from '@/core/lists/findInPages';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { mapped, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { PaymentDetailsApiClient } from '@/features/organisation/data/PaymentDetailsApiClient';
import { DocumentRecurrenceApiClient } from '../recurrence/DocumentRecurrenceApiClient';
import type { RecurrenceSchedule } from '../recurrence/schedule';
import { type Created, followedBy } from '../unfinished';
import { fetchLimitPerPage, type JournalBody, type JournalEntry, JournalEntryType, splitLines } from './JournalEntry';
import { JournalEntryApiClient, JournalFundTransferApiClient, journalsKey } from './JournalEntryApiClient';

export type JournalType = (typeof JournalEntryType)[keyof typeof JournalEntryType];

/** What tells journals of one day apart. The rate is what the server divides the amounts by. */
function contentOf({ type, memo, lineItems }: JournalBody | JournalEntry, rate = 1) {
  const sides = splitLines<JournalBody['lineItems'][number]>(lineItems);
  return [type, memo, [...sides.DEBIT, ...sides.CREDIT].map(({ cdType, accountCode, amount }) => [cdType, accountCode, roundToScale(Number(amount) / rate)])];
}

export class JournalEntryRepository extends BaseRepository {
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

  /** The journal as it is now, never the cached one. Nothing where it is gone. */
  async getJournal({ id, jeCode }: JournalEntry): Promise<Result<JournalEntry | undefined>> {
    const answer = await this.journals.getAllJournalEntries(0, `jeCode=${jeCode}`, 'desc');
    return mapped(answer, ({ content }) => content?.find((journal) => journal.id === id));
  }

  async createJournalEntry(record: JournalBody, recurrence?: RecurrenceSchedule): Promise<Created<{ jeCode: string }>> {
    const created = await this.journals.createJournalEntry(record);
    if (!created.success || !recurrence?.active) return created;
    return followedBy(created, () => this.setRecurrence(created.data, recurrence));
  }

  setRecurrence({ jeCode }: { jeCode: string }, recurrence: RecurrenceSchedule) {
    return new DocumentRecurrenceApiClient().save({ ...recurrence, documentCode: jeCode, documentType: 'JOURNAL_ENTRY' });
  }

  /** The journal that a create without an answer has made, if it has. Of equal ones that which has no schedule yet. */
  async findCreated(record: JournalBody): Promise<Result<JournalEntry | undefined>> {
    const day = getDateInYYYYMMDDFormat(getDateFromDDMMYYString(record.jeDate));
    const getPage = async (page: number) =>
      mapped(await this.journals.getAllJournalEntries(page, `jeDate>=${day},jeDate<=${day}`, 'desc'), ({ content }) => ({
        content,
        last: (content?.length ?? 0) < fetchLimitPerPage,
      }));
    const content = contentOf(record, record.currencyExchangeRate || 1);
    const number = record.jeDocumentSequenceCode;
    const isMade = (journal: JournalEntry) => isSameInput(contentOf(journal), content) && (!number || journal.documentSequenceCode === number);
    const found = await findInPages(getPage, (journal) => isMade(journal) && !journal.recurringJE);
    return found.success && !found.data ? findInPages(getPage, isMade) : found;
  }

  /** Journals of other types go with the record that caused them. */
  deleteJournalEntry(record: JournalEntry, type: JournalType = JournalEntryType.MANUAL_JE) {
    return (type === JournalEntryType.BANK_TRANSFER ? this.transfers : this.journals).deleteJournalEntry(record);
  }
}
