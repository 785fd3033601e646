/*
 * Loads the contacts with their opening balances page by page, showing a cached page while the
 * server is asked. Fetched pages are converted by `toContacts` and cached in that form, so cached
 * ones need only `fromCache`.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import { fromCache, type ListedContact, type OpeningBalanceContact, toContacts } from './toContacts';

export class OpeningBalanceContactsPresenter extends ListPresenter<OpeningBalanceContact, object> {
  protected readonly options: ListOptions = { limit: 10, fixedLimit: true };
  private readonly repository = new ContactsRepository();

  async getPage({ limit, page }: PageQuery, showCached: (page: Page<OpeningBalanceContact>) => void) {
    const cacheAs = cacheKey(CacheConstants.Report.OpeningBalance, { page });
    // The cached rows don't tell whether more pages follow, so `last: false` leaves that open
    // until the answer comes.
    this.repository.loadCache<OpeningBalanceContact[]>(cacheAs, (contacts) => showCached({ content: fromCache(contacts), last: false }));
    const cacheForm = ({ content }: Page<ListedContact>) => toContacts(content);
    const answer = await this.repository.getContactsOpeningBalance<ListedContact>(limit, page, true, { cacheAs, cacheForm });
    // A failed answer is passed on as it is, without a conversion of its data.
    return answer.success ? { ...answer, data: { ...answer.data, content: toContacts(answer.data.content) } } : answer;
  }
}
