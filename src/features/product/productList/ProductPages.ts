import { AppConstants } from '@/core/constants/AppConstants';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { answered, type Result } from '@/core/network/result';
import type { Product } from '../data/Product';
import { ProductRepository } from '../data/ProductRepository';

interface Question {
  active: boolean;
  search: string;
}

/** The products of one segment, page by page. */
export class ProductPages extends ListPresenter<Product, Question> {
  protected readonly options: ListOptions = { searchDelay: AppConstants.DebounceTimeout, onError: 'silent' };
  private readonly repository = new ProductRepository();
  private started = false;

  constructor(
    active: boolean,
    private readonly showsCached = false,
  ) {
    super({});
    this.prepare({ active, search: '' });
  }

  /** The server has answered, and it has none. */
  get isEmpty() {
    const { rows, answer, waiting } = this.list.get();
    return !!answer && !waiting && !rows.length;
  }

  /** Loads the first page, unless it holds it already or is about to. */
  show() {
    if (!this.started || this.list.get().failed === 'rows') this.ask();
    else this.catchUp();
  }

  getPage({ active, search, page, limit }: Question & PageQuery, showCached: (page: Page<Product>) => void) {
    this.started = true;
    const showIfAny = (cached: Page<Product>) => cached.content.length && showCached(cached);
    return this.repository.getProducts(active, null, search, page, this.showsCached ? showIfAny : undefined, limit);
  }
}

/** The hits of a search in one segment. Without a text there are none. */
export class ProductSearch extends ProductPages {
  private known?: Product[];

  /** Shows what a scan has found as the last page of a search for its text. */
  showFound(search: string, products: Product[]) {
    this.known = products;
    this.ask({ search });
  }

  /** A text waits until the typing rests; an emptied field empties the list at once. */
  readonly type = (text: string) => (text ? this.search(text) : this.ask({ search: '' }));

  async getPage(question: Question & PageQuery, showCached: (page: Page<Product>) => void): Promise<Result<Page<Product>>> {
    const content = this.known ?? (question.search ? undefined : []);
    this.known = undefined;
    return content ? answered({ content, last: true }) : super.getPage(question, showCached);
  }
}
