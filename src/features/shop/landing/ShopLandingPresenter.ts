/*
 * Loads the store front's featured products, newly added products and categories. Opening
 * registers a refresh callback, then sets the region, which is stored in ShopDataManager before
 * anything is fetched. Products go to the view, while the categories' answer isn't passed to it.
 */
import { getCountryInfo } from '@/core/constants/countries';
import { handleError } from '@/core/errors/showErrors';
import { organisationCountryCode } from '@/core/format/currentCountry';
import type { Page } from '@/core/lists/PagedList';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { device } from '@/platform/device';
import type { ShopProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository, ShopProductRepository } from '../data/ShopRepositories';

interface LandingView {
  showFeatured(products?: ShopProduct[]): void;
  showNewlyAdded(products?: ShopProduct[]): void;
}

/**
 * A code without a known country and a lookup that throws both end in "US".
 */
function regionOfDevice() {
  try {
    return getCountryInfo(organisationCountryCode(device.country() ?? ''))?.code ?? 'US';
  } catch {
    return 'US';
  }
}

const region = () => ShopDataManager.getInstance().countryCode;

export class ShopLandingPresenter extends Presenter<LandingView> {
  /** The region of the products that each section shows. */
  private readonly shown: Partial<Record<'featured' | 'newlyAdded', string>> = {};

  open() {
    // The callback is held statically and may outlive this presenter, hence the check of `isOpen`.
    ShopDataManager.setLandingPageRefreshCallback(() => this.isOpen && this.refresh());
    this.setRegion(regionOfDevice());
  }

  /** All regions without a code. */
  setRegion(countryCode?: string) {
    ShopDataManager.getInstance().setCountryCode(countryCode);
    this.fetchData();
  }

  /**
   * An arrow field, so it keeps `this` when the page hands it on as a retry.
   */
  readonly fetchData = () => this.refresh((error) => handleError(error, this.fetchData));

  /** The categories come once, and are asked for until they have. */
  private refresh(onError: OnError = 'silent') {
    // `reverse` works in place, so a copy is reversed and the loaded page keeps its order.
    this.search('featured', (products) => this.view.showFeatured(products && [...products].reverse()));
    this.search('newlyAdded', this.view.showNewlyAdded);
    this.load(
      () => new CategoryRepository().confirmCategories(),
      () => {},
      { key: 'categories', onError },
    );
  }

  /** After a failure a section keeps what it shows of the same region. */
  private search(key: 'featured' | 'newlyAdded', show: (products?: ShopProduct[]) => void) {
    // Noted when asking, because the region may have changed by the time the answer comes.
    const asked = region();
    const request = () => new ShopProductRepository().getProductListData({ by: { phrase: '' } });
    const showPage = ({ content }: Page<ShopProduct>) => {
      this.shown[key] = asked;
      show(content ?? []);
    };
    // If "US" products are on view and a request for "IN" fails, the section is cleared; if "US"
    // fails again, they stay.
    this.load(request, showPage, { key, onError: () => this.shown[key] !== asked && show(undefined) });
  }
}
