/*
 * Reads the bookings of one account below the `journal` path; `JournalEntryApiClient` extends the
 * class and so shares that path.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import type { GeneralLedgerEntry } from './accounts';

export class GeneralLedgerApiClient extends BaseApiClient {
  getPath() {
    return 'journal';
  }

  getJournalEntriesForGeneralLedgerWithCode(code: string) {
    return this.get<GeneralLedgerEntry[]>(`/journal_entry/account/${typed(code)}`, { list: true });
  }
}
