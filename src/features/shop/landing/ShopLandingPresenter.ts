import { getCountryInfo } from '@/core/constants/countries';
import { handleError } from '@/core/errors/showErrors';
import { organisationCountryCode } from '@/core/format/currentCountry';
import { Newest } from '@/core/lists/Newest';
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import { device } from '@/platform/device';
import type { ShopCategory, ShopProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository, ShopProductRepository } from '../data/ShopRepositories';

interface LandingView {
  showCategories(categories: ShopCategory[]): void;
  showFeatured(products: ShopProduct[]): void;
  showNewlyAdded(products: ShopProduct[]): void;
}

function regionOfDevice() {
  try {
    return getCountryInfo(organisationCountryCode(device.country() ?? ''))?.code ?? 'US';
  } catch {
    return 'US';
  }
}

const region = () => ShopDataManager.getInstance().countryCode;

/** After a failed search a section keeps what it shows of the same region; else it is empty. */
function section(show: (products: ShopProduct[]) => void) {
  let shown: string | undefined | null = null;
  return new Newest<undefined, Page<ShopProduct>>(
    () => new ShopProductRepository().getProductListData({ by: { phrase: '' } }),
    ({ content }) => {
      shown = region();
      show(content ?? []);
    },
    () => shown !== region() && show([]),
  );
}

export class ShopLandingPresenter extends Presenter<LandingView> {
  private readonly sections = [section((products) => this.view.showFeatured([...products].reverse())), section(this.view.showNewlyAdded)];

  open() {
    ShopDataManager.setLandingPageRefreshCallback(() => this.isOpen && this.refresh());
    this.setRegion(regionOfDevice());
  }

  /** All regions without a code. */
  setRegion(countryCode?: string) {
    ShopDataManager.getInstance().setCountryCode(countryCode);
    this.fetchData();
  }

  readonly fetchData = () => {
    this.refresh();
    const held = ShopDataManager.getInstance().getShopCategories();
    if (held.length) this.view.showCategories(held);
    else this.load(() => new CategoryRepository().getCategoryListData(), this.view.showCategories, { onError: (error) => handleError(error, this.fetchData) });
  };

  private refresh() {
    for (const products of this.sections) products.ask(undefined);
  }
}
