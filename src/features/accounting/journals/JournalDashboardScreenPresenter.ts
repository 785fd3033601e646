/*
 * Turns the question of the journal list into a filter for the repository and tells the list from
 * the size of a page whether more follow.
 */
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { typed } from '@/core/network/requests';
import { fetchLimitPerPage, type JournalEntry } from '../data/journals/JournalEntry';
import { JournalEntryRepository } from '../data/journals/JournalEntryRepository';

export interface JournalQuestion {
  search: string;
  range?: { from: Date; to: Date };
}

export class JournalDashboardScreenPresenter extends ListPresenter<JournalEntry, JournalQuestion> {
  private readonly repository = new JournalEntryRepository();
  protected readonly options: ListOptions = { limit: fetchLimitPerPage, fixedLimit: true, searchDelay: 0 };

  getPage({ page, search, range }: JournalQuestion & PageQuery, showCached: (page: Page<JournalEntry>) => void) {
    const days = range && `jeDate>=${getDateInYYYYMMDDFormat(range.from)},jeDate<=${getDateInYYYYMMDDFormat(range.to)}`;
    // Dropping empty parts avoids a stray comma: a range alone gives
    // `jeDate>=2024-05-01,jeDate<=2024-05-02`, both days included, and no filter gives an empty
    // string.
    const query = [days, search && `jeCode~${typed(search)}`].filter(Boolean).join(',');
    return this.repository.getAllJournalEntries(page, query, 'desc', showCached);
  }

  protected read({ content }: Page<JournalEntry>) {
    const rows = content ?? [];
    // A full page may have a successor, so a total of exactly one full page costs one more
    // request.
    return { rows, last: rows.length < fetchLimitPerPage };
  }
}
