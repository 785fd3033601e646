/*
 * Pages through the HSN or SAC codes that match a search, and keeps the list right after a save or
 * deletion. Both mark the cached copies as outdated; a save also narrows the list to the saved
 * code, and a deletion lifts that again.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { ProductRepository } from '../data/ProductRepository';
import type { HsnSacBody, HsnSacCode } from '../data/productCodes';
import type { HSNSACType } from '../data/productEnums';

interface Question {
  filterType: HSNSACType;
  search: string;
}

export class HsnSacCodesListPresenter extends ListPresenter<HsnSacCode, Question> {
  private readonly repository = new ProductRepository();
  protected readonly options: ListOptions = { limit: 25, fixedLimit: true, searchDelay: AppConstants.DebounceTimeout, onMoreError: 'silent' };
  /** The code that was just saved is searched for in place of the field's text, until that changes. */
  private saved?: { code: string; search: string };
  /** The cached copies may hold a code that was changed or deleted since. */
  private changed = false;

  /**
   * With "tea" typed and 77001 saved, the query is 77001 until the text is no longer "tea".
   */
  getPage({ filterType, search, page, limit }: Question & PageQuery, showCached: (page: Page<HsnSacCode>) => void) {
    if (this.saved?.search !== search) this.saved = undefined;
    return this.repository.getHSNSacCodes({ filterType, query: this.saved?.code ?? search, page, limit, cacheCallback: this.changed ? undefined : showCached });
  }

  /**
   * An arrow function, as it is handed to another screen as a callback and must keep its `this`.
   */
  readonly showSaved = ({ data }: HsnSacBody) => {
    this.saved = { code: data.code, search: this.typed.get().text };
    this.changed = true;
    this.ask();
  };

  deleteHsnSacCode(filterType: HSNSACType, code: string) {
    return this.send(
      () => this.repository.deleteHsnSacCode({ filterType, code }),
      () => {
        // Otherwise the list could go on searching for the code that was just deleted.
        this.saved = undefined;
        this.changed = true;
        this.reloadCovered();
      },
    );
  }
}
