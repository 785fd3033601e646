/*
 * Feeds a paged, searchable contact list: each request goes to the repository, which returns the
 * server's answer.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { StoredContact } from '../data/Contact';
import { ContactsRepository } from '../data/ContactsRepository';

const PAGE_LIMIT = 10;

export class ContactsPresenter extends ListPresenter<StoredContact> {
  private readonly repository = new ContactsRepository();
  protected readonly options = { limit: PAGE_LIMIT, searchDelay: AppConstants.DebounceTimeout };

  /**
   * `showCached` can only be called for page 0; later pages come from the server alone.
   */
  getPage({ page, search, limit }: { search: string } & PageQuery, showCached: (page: Page<StoredContact>) => void) {
    return this.repository.getContactsList(page, search, limit, showCached);
  }
}
