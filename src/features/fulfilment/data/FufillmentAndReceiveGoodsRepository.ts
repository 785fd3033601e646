/*
 * Posts goods bodies and gathers the related stock and assembly calls in one place. Two small
 * clients each post to their own path. The repository holds them next to ProductBOMApiClient and
 * PickPackShipApiClient, and its public members pass calls on to these four without logic of their
 * own.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { forwarded } from '@/core/network/forwarded';
import { ProductBOMApiClient } from '@/features/product/data/ProductBOMApiClient';
import type { GoodsBody } from './goodsEntry';
import { PickPackShipApiClient } from './PickPackShipApiClient';

/**
 * For posts typed `unknown`: an answer without a body is accepted too.
 */
const unread = { mayBeEmpty: true };

export class FulfillmentApiClient extends BaseApiClient {
  getPath() {
    return 'products/fulfillment';
  }

  createFulfillment(request: GoodsBody) {
    return this.post<unknown>('', request, unread);
  }
}

export class ReceiveGoodsApiClient extends BaseApiClient {
  getPath() {
    return 'products/goodsreceipt';
  }

  createReceiveGoods(request: GoodsBody) {
    return this.post<unknown>('', request, unread);
  }
}

/** Nothing is cached: stock has to be today's. */
export class FufillmentAndReceiveGoodsRepository {
  private readonly fulfillmentApiClient = new FulfillmentApiClient();
  private readonly receiveGoodsApiClient = new ReceiveGoodsApiClient();
  private readonly productBOMApiClient = new ProductBOMApiClient();
  private readonly apiClient = new PickPackShipApiClient();

  /**
   * Field initialisers run from top to bottom, so the clients have to stay above these lines;
   * otherwise `forwarded` would be handed undefined.
   */
  readonly createFulfillment = forwarded(this.fulfillmentApiClient, 'createFulfillment');
  readonly createReceiveGoods = forwarded(this.receiveGoodsApiClient, 'createReceiveGoods');
  readonly getAssembleBomCount = forwarded(this.productBOMApiClient, 'getBomAssembleCount');
  readonly buildAssembleBom = forwarded(this.productBOMApiClient, 'processBomAssemble');
  readonly getWarehouseProducts = forwarded(this.apiClient, 'getWarehouseProducts');
  readonly getWarehousesByProducts = forwarded(this.apiClient, 'getWarehousesByProducts');
}
