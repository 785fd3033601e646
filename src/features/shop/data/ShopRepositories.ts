/*
 * Stands between the shop's presenters and its API clients, and keeps part of the answers in
 * `ShopDataManager`. Categories and the own shop are stored there on success, while products,
 * other merchants and uploads are only passed on. Failures go back to the caller like any other
 * answer.
 */
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { rememberSession } from '@/core/session/rememberSession';
import type { Picture } from '@/platform/pictures';
import type { ProductSearch } from './getSearchRequestData';
import type { MerchantChange } from './records';
import { CategoryApiClient, MerchantApiClient, ProductApiClient } from './ShopApiClients';
import { ShopDataManager } from './ShopDataManager';

export class CategoryRepository {
  private readonly client = new CategoryApiClient();

  /** They stay in `ShopDataManager`, where the product form finds them. */
  async getCategoryListData() {
    const answer = await this.client.getCategoryList();
    // The manager ignores an empty list, so after one `confirmCategories` asks again.
    if (answer.success) ShopDataManager.getInstance().setShopCategories(answer.data);
    return answer;
  }

  /** Asks only while none are held, which one failed load would otherwise be the end of. */
  async confirmCategories(): Promise<Result<unknown>> {
    return ShopDataManager.getInstance().getShopCategories().length ? answered(undefined) : this.getCategoryListData();
  }
}

export class ShopProductRepository {
  private readonly client = new ProductApiClient();

  /**
   * Field initialisers run in order, so `client` has to be declared above this.
   */
  readonly saveProduct = forwarded(this.client, 'saveProduct');

  /** Within the region that is chosen. */
  getProductListData(search: Omit<ProductSearch, 'region'>) {
    return this.client.getProductList({ ...search, region: ShopDataManager.getInstance().countryCode });
  }

  deleteShopProduct(id: number) {
    return this.client.deleteShopProduct([id]);
  }
}

export type MerchantPicture = 'SHOP_MERCHANT_LOGO' | 'SHOP_MERCHANT_BANNER';

export class MerchantRepository {
  private readonly client = new MerchantApiClient();

  readonly getMerchantDetails = forwarded(this.client, 'getMerchantDetails');
  /**
   * Nothing is stored here. `CreateShopPresenter` does that once the session has its organisation,
   * because the manager files the shop under the user and organisation of that moment.
   */
  readonly createMerchant = forwarded(this.client, 'createMerchant');

  /** The answer stays in `ShopDataManager`. A late "none" doesn't undo a shop that has been created meanwhile. */
  async getMyMerchantDetails() {
    // Taken before the request, so that an answer arriving after a change of session isn't stored
    // for the wrong one.
    const isSameSession = rememberSession();
    const answer = await this.client.getMyMerchantDetails();
    // Fetched after the wait, since `clearAll` may have dropped an earlier instance meanwhile.
    const shop = ShopDataManager.getInstance();
    // A shop is stored in any case, null only while no shop is held. A stored null lets
    // `startSelling` show the form without asking again.
    if (answer.success && isSameSession() && (answer.data || !shop.isShopCreated())) shop.setMyShopDetails(answer.data);
    return answer;
  }

  async updateMerchant(merchant: MerchantChange) {
    const isSameSession = rememberSession();
    const answer = await this.client.updateMerchant(merchant);
    if (answer.success && isSameSession()) ShopDataManager.getInstance().setMyShopDetails(answer.data);
    return answer;
  }

  uploadFile(image: Picture, merchantId: number, entityName: MerchantPicture) {
    return new AttachmentApiClient().uploadImage(image, merchantId, entityName);
  }
}
