import { BaseApiClient } from '@/core/network/BaseApiClient';
import { ProductBOMApiClient } from '@/features/product/data/ProductBOMApiClient';
import type { GoodsBody } from './goodsEntry';
import { PickPackShipApiClient } from './PickPackShipApiClient';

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
  constructor(
    private readonly fulfillmentApiClient = new FulfillmentApiClient(),
    private readonly receiveGoodsApiClient = new ReceiveGoodsApiClient(),
    private readonly productBOMApiClient = new ProductBOMApiClient(),
    private readonly apiClient = new PickPackShipApiClient(),
  ) {}

  createFulfillment(request: GoodsBody) {
    return this.fulfillmentApiClient.createFulfillment(request);
  }

  createReceiveGoods(request: GoodsBody) {
    return this.receiveGoodsApiClient.createReceiveGoods(request);
  }

  getAssembleBomCount(productCode: string, warehouseCode: string) {
    return this.productBOMApiClient.getBomAssembleCount(productCode, warehouseCode);
  }

  buildAssembleBom(productCode: string, warehouseCode: string, quantity: number) {
    return this.productBOMApiClient.processBomAssemble(productCode, warehouseCode, quantity);
  }

  getWarehouseProducts() {
    return this.apiClient.getWarehouseProducts();
  }

  getWarehousesByProducts(productCodes: string[]) {
    return this.apiClient.getWarehousesByProducts(productCodes);
  }
}
