/*
 * Runs the product page's two requests: a background one for the merchant, whose answer is not
 * used, and the deletion, which ends by closing the page.
 */
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { handleError, showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { pause } from '../data/pause';
import type { ShopProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { MerchantRepository, ShopProductRepository } from '../data/ShopRepositories';

export class ProductDetailsPresenter extends Presenter<{ close(): void }> {
  /** Only a failure shows: the product brings along all that the page tells of its merchant. */
  open({ merchantDetails: merchant }: ShopProduct) {
    // A product without a merchant, or one of the user's own shop, needs no request.
    if (!merchant || ShopDataManager.getInstance().isMyShop(merchant)) return;
    const request = () => new MerchantRepository().getMerchantDetails(merchant.id);
    this.load(request, () => {}, { key: 'merchant', loader: 'never' });
  }

  deleteShopProduct(id: number, callback?: () => void) {
    const deleted = async () => {
      // The store's search needs a moment to forget it.
      await pause(800);
      // The callback goes before the close, so whoever opened the page hears of the deletion
      // first. It does not run when the deletion fails.
      callback?.();
      this.view.close();
    };
    // Only a missing network is handled with a retry; every other error shows the same message.
    return this.send(() => new ShopProductRepository().deleteShopProduct(id), deleted, {
      onError: (error, retry) => (error.code === NETWORK_NOT_AVAILABLE ? handleError(error, retry) : showApiError('', strings('shop_product_not_deleted'))),
    });
  }
}
