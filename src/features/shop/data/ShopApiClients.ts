import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { noneIfRefused, type Result } from '@/core/network/result';
import { getSearchRequestData, type ProductSearch } from './getSearchRequestData';
import type { Merchant, MerchantChange, NewMerchant, ShopCategory, ShopProduct, WrittenProduct } from './records';

export class CategoryApiClient extends BaseApiClient {
  getCategoryList() {
    return this.get<ShopCategory[]>('ws/shop/categories', { list: true });
  }
}

export class ProductApiClient extends BaseApiClient {
  getProductList(search: ProductSearch) {
    return this.post<Page<ShopProduct>>('ws/shop/products/search', getSearchRequestData(search));
  }

  saveProduct(product: WrittenProduct) {
    return this.post<ShopProduct>('shop/products', { syncToERP: false, product }, { needs: 'id' });
  }

  deleteShopProduct(idList: number[]) {
    return this.remove('shop/admin/products', { idList });
  }
}

/** The own shop is named by the id token alone. */
export class MerchantApiClient extends BaseApiClient {
  getMerchantDetails(id: number) {
    return this.get<Merchant>(`ws/shop/merchants/${id}`, { needs: 'id' });
  }

  /** A refusal means that there is none (null). A server in trouble says nothing of it, and a shop that is there must not be created anew. */
  async getMyMerchantDetails(): Promise<Result<Merchant | null>> {
    return noneIfRefused(await this.get<Merchant>('shop/merchants', { needs: 'id' }), null);
  }

  createMerchant(merchant: NewMerchant) {
    return this.put<Merchant>('shop/merchants', merchant, { needs: 'id' });
  }

  updateMerchant(merchant: MerchantChange) {
    return this.post<Merchant>('shop/merchants', merchant, { needs: 'id' });
  }
}
