import type { DocumentType } from '@/core/constants/AppModules';
import { answered, type Result } from '@/core/network/result';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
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

  constructor(private readonly type: DocumentType) {
    this.side = returnSideOf(type);
    this.serverType = documentDesigns[type].serverType ?? '';
    this.apiClient = new ReturnApiClient(this.side);
  }

  /** Fails only with the returns themselves: what else can't be read is left out. */
  async getReturnDetails(documentCode: string): Promise<Result<ReturnDetails>> {
    const returns = await this.apiClient.getReturns(documentCode, this.serverType);
    if (!returns.success) return returns;
    const [goods, stock] = await Promise.all([this.getGoods(documentCode), new WarehouseApiClient().getWarehouseProducts()]);
    return answered({ returns: returns.data, ...goods, warehouses: stock.data?.warehouses ?? [] });
  }

  createReturn(request: object) {
    return this.apiClient.createReturn(request);
  }

  deleteReturn(code: string) {
    return this.apiClient.deleteReturn(code);
  }

  private async getGoods(documentCode: string): Promise<Partial<ReturnDetails>> {
    const { data: records } = await getViewDocumentRepository(this.type).getFRGList(documentCode);
    if (!records) return {};
    const codes = records.flatMap((record) => record[this.side.goods.linesKey] ?? []).flatMap((line) => line.productCode ?? []);
    const products = codes.length ? await this.productApiClient.getProductDetails(codes) : undefined;
    const { data: tracking } = await this.productApiClient[this.side.trackingRequest]<TrackingRecord[]>(documentCode, this.serverType);
    return { fulfilmentOrReceipts: records, products: products?.data ?? undefined, advTrackingData: Array.isArray(tracking) ? tracking : [] };
  }
}
