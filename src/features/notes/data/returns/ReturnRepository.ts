/*
 * Reads, creates and deletes the returns of one document type, and gathers what is needed to work
 * out what can still go back. `getReturnDetails` reads the returns first, then goods and
 * warehouses side by side. `getGoods` goes from goods records to their products and on to the
 * tracking data. Failures travel back as results, and each step decides whether one ends the whole
 * or is made up for with an empty value.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import { forwarded } from '@/core/network/forwarded';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { isValidTrackingType } from '@/features/product/data/tracking';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import { ReturnApiClient } from './ReturnApiClient';
import { type ReturnSide, returnSideOf } from './ReturnSide';
import type { ReturnDetails, TrackingRecord } from './returns';

/** The returns of one type of document. Nothing of them is cached. */
export class ReturnRepository {
  private readonly side: ReturnSide;
  private readonly serverType: string;
  private readonly apiClient: ReturnApiClient;
  private readonly productApiClient = new ProductApiClient();

  /**
   * The client is looked up at the time of the call, since the constructor assigns it after these
   * fields are set up.
   */
  readonly createReturn = forwarded(() => this.apiClient, 'createReturn');
  readonly deleteReturn = forwarded(() => this.apiClient, 'deleteReturn');

  constructor(private readonly type: DocumentType) {
    this.side = returnSideOf(type);
    this.serverType = documentDesigns[type].serverType ?? '';
    this.apiClient = new ReturnApiClient(this.side);
  }

  getReturns(documentCode: string) {
    return this.apiClient.getReturns(documentCode, this.serverType);
  }

  /** Without the goods that have moved, nothing would seem to be left to return: so it is where the server refuses to tell them. The warehouses' names can be missing. */
  async getReturnDetails(documentCode: string): Promise<Result<ReturnDetails>> {
    // The returns are awaited alone, so a failure here ends the method before any other request is
    // sent.
    const returns = await this.getReturns(documentCode);
    if (!returns.success) return returns;
    // Neither request needs the other's answer, so they run together. A failure for the goods is
    // handed back, while one for the warehouses just leaves their list empty.
    const [goods, stock] = await Promise.all([this.getGoods(documentCode), new WarehouseApiClient().getWarehouseProducts()]);
    if (!goods.success) return goods;
    return answered({ returns: returns.data, ...goods.data, warehouses: stock.data?.warehouses ?? [] });
  }

  private async getGoods(documentCode: string): Promise<Result<Partial<ReturnDetails>>> {
    // A refusal becomes an empty list and goes on as a document without goods. Other failures are
    // handed back.
    const records = noneIfRefused(await getViewDocumentRepository(this.type).getFRGList(documentCode), []);
    if (!records.success) return records;
    // Lines without a product code are left out. A product that stands on two lines has its code
    // in the list twice.
    const codes = records.data.flatMap((record) => record[this.side.goods.linesKey] ?? []).flatMap((line) => line.productCode ?? []);
    // Without codes there is nothing to look up, so `products` and `advTrackingData` stay unset in
    // the answer.
    if (!codes.length) return answered({ fulfilmentOrReceipts: records.data });
    const products = noneIfRefused(await this.productApiClient.getProductDetails(codes), undefined);
    if (!products.success) return products;
    const tracking = noneIfRefused(await this.productApiClient[this.side.trackingRequest]<TrackingRecord[]>(documentCode, this.serverType), []);
    // Missing tracking data matters only where a product is tracked. If none is, or the products
    // were refused and so are unknown, the failure is passed over and the list below is empty.
    if (!tracking.success && products.data?.some(({ advancedTracking }) => isValidTrackingType(advancedTracking))) return tracking;
    // The check covers both a failure that was passed over and an answer that isn't a list.
    return answered({ fulfilmentOrReceipts: records.data, products: products.data, advTrackingData: Array.isArray(tracking.data) ? tracking.data : [] });
  }
}
