/*
 * Fetches the pages of a product list for `MerchantPage` and the catalogue. The kind of list
 * decides the source: a search at the service, or the cart and the wishlist that `ShopDataManager`
 * holds in memory. For a merchant's page it also loads the merchant's details and sends new
 * pictures.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import type { Picture } from '@/platform/pictures';
import { PAGE_LIMIT } from '../data/getSearchRequestData';
import type { Merchant, ShopList, ShopProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { type MerchantPicture, MerchantRepository, ShopProductRepository } from '../data/ShopRepositories';

/**
 * What is asked for, apart from the page number. Without `deListed` the own shop shows its listed
 * products.
 */
export interface ListQuestion {
  list: ShopList;
  /** Counts in the own shop only. */
  deListed?: boolean;
}

/**
 * Products from memory dressed as a successful answer. `last` ends the paging after this one page,
 * and the copy keeps the list's rows apart from the array that was passed in.
 */
const held = (products: ShopProduct[]): Result<Page<ShopProduct>> => ({
  success: true,
  data: { content: [...products], last: true, totalElements: products.length },
  error: null,
});

export class ProductListPresenter extends ListPresenter<ShopProduct, ListQuestion, Page<ShopProduct>, { showMerchant?(merchant: Merchant): void }> {
  protected readonly options: ListOptions = { limit: PAGE_LIMIT, fixedLimit: true, onError: 'silent' };
  private readonly products = new ShopProductRepository();
  private readonly merchants = new MerchantRepository();
  /**
   * Counts up for the keys of `uploadImage`.
   */
  private uploads = 0;

  async getPage({ list, deListed, page }: ListQuestion & PageQuery) {
    switch (list.type) {
      case 'CATEGORY':
        return this.products.getProductListData({ by: { categories: [list.category.categoryCode] }, page });
      case 'MERCHANT_PAGE': {
        const shelf = deListed ? 'deListed' : 'listed';
        // The shelf is named for the own shop alone. For another merchant it stays undefined, so
        // `deListed` has no effect there.
        const own = ShopDataManager.getInstance().isMyShop(list.merchant) ? shelf : undefined;
        return this.products.getProductListData({ by: { merchants: [list.merchant.id] }, page, own });
      }
      case 'FEATURED_ITEM':
      case 'NEWLY_ADDED':
        return this.products.getProductListData({ by: { phrase: '' }, page });
      case 'SHOPPING_CART':
        return held(ShopDataManager.getCartProducts());
      case 'WISHLIST':
        return held(ShopDataManager.getWishlistProducts());
      case 'CHAT':
        return held([]);
    }
  }

  /**
   * The answer goes to the page through `showMerchant`, which is optional because the catalogue
   * uses this presenter without one.
   */
  getMerchantDetails(id: number) {
    const show = (merchant: Merchant) => this.view.showMerchant?.(merchant);
    this.load(() => this.merchants.getMerchantDetails(id), show, { key: 'merchant', loader: 'never' });
  }

  /** Each has a key of its own: a picture that is picked while another is under way must be sent too. */
  uploadImage(image: Picture, merchantId: number, entityName: MerchantPicture) {
    // Counted up before use: a logo and a banner picked one after the other get the keys 1 and 2,
    // and neither stands in the other's way.
    return this.send(() => this.merchants.uploadFile(image, merchantId, entityName), undefined, { key: ++this.uploads, loader: 'never' });
  }
}
