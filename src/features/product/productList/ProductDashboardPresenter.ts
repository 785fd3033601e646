import { askToConfirm } from '@/core/errors/askToConfirm';
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { Product } from '../data/Product';
import { ProductRepository } from '../data/ProductRepository';
import { ViewType } from '../data/productEnums';
import { ProductPages, ProductSearch } from './ProductPages';

export const ProductSectionType = { LISTED: 0, DE_LISTED: 1 } as const;

interface DashboardView {
  openForm(params: RouteParams<'ProductDetailScreen'>): void;
}

interface DashboardState {
  section: number;
  /** Each segment keeps its rows while the screen lives. */
  listed: ProductPages;
  deListed: ProductPages;
  /** There while the user searches. */
  hits?: ProductSearch;
  /** In selection mode: the `productId`s, in the order in which they were ticked. */
  selected?: string[];
  /** The product that the form has changed last, whose picture may be another. Each change gives its row a new key. */
  changed?: { productId: string; key: number };
}

export class ProductDashboardPresenter extends Presenter<DashboardView> {
  private readonly repository = new ProductRepository();
  readonly state = new Store<DashboardState>({
    section: ProductSectionType.LISTED,
    listed: this.listedPages(true),
    deListed: new ProductPages(false),
  });

  private get showsListed() {
    return this.state.get().section === ProductSectionType.LISTED;
  }

  private get segment() {
    const { listed, deListed } = this.state.get();
    return this.showsListed ? listed : deListed;
  }

  catchUp() {
    super.catchUp();
    (this.state.get().hits ?? this.segment).catchUp();
  }

  showSection(section = this.state.get().section) {
    this.state.get().hits?.setOpen(false);
    this.state.set({ section, hits: undefined, selected: undefined });
    this.segment.show();
  }

  /** The form has saved, deleted or de-listed a product. */
  readonly productChanged = (product?: Product) => {
    if (product) this.state.set({ changed: { productId: product.productId, key: (this.state.get().changed?.key ?? 0) + 1 } });
    this.forgetRows();
  };

  readonly rowTapped = (product: Product) => {
    if (this.state.get().selected) this.toggle(product);
    else if (this.showsListed) this.getProductDetails(product);
    else showMessage(strings('msg_cannot_edit_delisted'));
  };

  private getProductDetails({ productId }: Product) {
    const open = (product: Product) => this.view.openForm({ viewType: ViewType.VIEW, product, callback: () => this.productChanged(product) });
    void this.send(() => this.repository.getProductsWithTaxAndAccount(productId), open);
  }

  // Search

  startSearch() {
    if (this.state.get().hits) return;
    const hits = new ProductSearch(this.showsListed);
    hits.show();
    this.state.set({ hits, selected: undefined });
  }

  getProductDetailsByBarcode(barcode: string) {
    void this.send(
      () => this.repository.getProductSearchByBarcode(barcode),
      (products) => {
        this.state.get().hits?.showFound(barcode, products);
        if (!products.length) this.offerToCreate(barcode);
      },
      { onError: displayError },
    );
  }

  private offerToCreate(barcode: string) {
    const clearSearch = () => this.state.get().hits?.type('');
    const create = () => {
      clearSearch();
      this.view.openForm({ viewType: ViewType.CREATE, barcode, callback: () => this.productChanged() });
    };
    if (!this.isOpen || !hasPermissionFor(PERMISSIONS_BY_MODULE.PRODUCTS.CREATE)) return;
    askToConfirm({ title: strings('Error'), message: strings('msg_create_new_barcode_product'), onYes: create, onNo: clearSearch });
  }

  // Listing and de-listing

  toggleSelecting() {
    this.state.set({ selected: this.state.get().selected ? undefined : [] });
  }

  private toggle({ productId }: Product) {
    const { selected = [] } = this.state.get();
    this.state.set({ selected: selected.includes(productId) ? selected.filter((other) => other !== productId) : [...selected, productId] });
  }

  clearSelection() {
    this.state.set({ selected: this.state.get().selected && [] });
  }

  /** Moves the products to the other segment. They stay selected when that fails. */
  move(selected: string[]) {
    const moved = () => {
      this.segment.changeRows((rows) => rows.filter(({ productId }) => !selected.includes(productId)));
      this.forgetRows();
    };
    void this.send(() => this.repository.listDelistProduct(!this.showsListed, selected), moved);
  }

  /** The list on view is loaded again, and the others when they are next shown. */
  private forgetRows() {
    const { hits, listed, deListed } = this.state.get();
    const onView = hits ?? this.segment;
    this.state.set({ listed: listed === onView ? listed : this.listedPages(false), deListed: deListed === onView ? deListed : new ProductPages(false) });
    this.clearSelection();
    onView.reload();
  }

  /** Where nothing is listed, the other segment tells whether the organisation has any products at all. */
  private listedPages(showsCached: boolean) {
    const pages = new ProductPages(true, showsCached);
    pages.list.watch(() => pages.isEmpty && this.state.get().deListed.show());
    return pages;
  }
}
