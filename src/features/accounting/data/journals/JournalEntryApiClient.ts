/*
 * Sends journals to two paths: manual ones to `journal`, inherited from the ledger client, and
 * fund transfers to `journal_bank_transfer`. Both clients create, update and delete with the same
 * arguments, which lets the repository choose between them by type alone.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import { GeneralLedgerApiClient } from '../GeneralLedgerApiClient';
import { fetchLimitPerPage, type JournalBody, type JournalEntry } from './JournalEntry';

/** Only the first page without a filter is kept. */
export const journalsKey = (page: number, query: string) => (page === 0 && !query ? CacheConstants.JournalEntryApiClient.getAllJournalEntries : undefined);

export class JournalEntryApiClient extends GeneralLedgerApiClient {
  getAllJournalEntries(page: number, query: string, sortDir: string) {
    const pairs = Object.entries({ limit: String(fetchLimitPerPage), query, page: String(page), sortDir }).map(([key, value]) => ({ key, value }));
    // Caches under the key that the repository loads from, since both call `journalsKey` with the
    // same page and query. Page 0 without a query has a key; page 1, or any query, gives
    // undefined.
    return this.get<Page<JournalEntry>>(buildQueryParam(pairs), { cacheAs: journalsKey(page, query) });
  }

  getJournalDetailsFor(id: number) {
    return this.get<JournalEntry>(`/${id}`);
  }

  createJournalEntry(record: JournalBody) {
    return this.post<{ jeCode: string }>('', record);
  }

  updateJournalEntry(record: JournalBody) {
    // The id must be set by now. `JournalBody` allows null for new journals, and that would end up
    // in the path as `/null`.
    return this.put(`/${record.id}`, record, { mayBeEmpty: true });
  }

  deleteJournalEntry(record: JournalEntry) {
    return this.remove(`/${record.id}`);
  }
}

/**
 * Extends the base client directly, as it needs another path and no ledger entries.
 */
export class JournalFundTransferApiClient extends BaseApiClient {
  getPath() {
    return 'journal_bank_transfer';
  }

  createJournalFundTransferEntry(record: JournalBody) {
    return this.post<{ jeCode: string }>('', record);
  }

  updateJournalEntry(record: JournalBody) {
    return this.put(`/${record.id}`, record, { mayBeEmpty: true });
  }

  deleteJournalEntry(record: JournalEntry) {
    return this.remove(`/${record.id}`);
  }
}
