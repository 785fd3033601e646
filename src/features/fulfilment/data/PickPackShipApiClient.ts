/*
 * Builds the requests for pick lists, packing and shipping, from pending sales documents to
 * printed PDFs, and hands them to BaseApiClient with options that say which answers to accept.
 * Saves and voids accept an empty body, while paged reads need a `content`. Two lists can be
 * cached, under keys that the repository uses again for reading. The print methods share one
 * download step, and warehouse stock is fetched through WarehouseApiClient and unwrapped here.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf, typed } from '@/core/network/requests';
import { answered, type Result } from '@/core/network/result';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import { files } from '@/platform/files';
import type {
  DocumentRef,
  GetSalesOrderRequest,
  PackRecord,
  PendingSalesDocument,
  PickList,
  PPSDocument,
  PPSWarehouse,
  ShipDetails,
  UnsavedPickList,
  WarehouseProducts,
} from './PickPackShip';

/** The page size of the pending documents and of the pick lists. */
export const fetchLimitForPendingPickListPagination = 20;
/**
 * getPackList goes through getShipList, so this number sets the page size of both.
 */
export const packAndShipPageSize = 10;

const unread = { mayBeEmpty: true };
/**
 * PickPackShipRepo.findPickList calls `content.find` without a check of its own, so it leans on
 * this requirement.
 */
const paged = { needs: 'content' };

/** Only the first page of the whole list is kept. */
export const listCacheKey = (list: keyof typeof CacheConstants.PickPackShipApiClient, page: number, filter: string) =>
  page === 0 && !filter ? CacheConstants.PickPackShipApiClient[list] : undefined;

/**
 * One address serves to read, create and update a ship record. The code is encoded and the type is
 * not: code "SO-1" with type "X" gives /ship-list/SO-1/X.
 */
const shipRecordPath = ({ documentCode, documentType }: DocumentRef) => `/ship-list/${typed(documentCode)}/${documentType}`;

/**
 * A success whose `warehouses` is null or absent becomes a success that holds undefined; a failure
 * goes through unchanged.
 */
const warehousesOf = (answer: Result<{ warehouses?: WarehouseProducts[] | null }>) => (answer.success ? answered(answer.data.warehouses ?? undefined) : answer);

/** Queries and filters go out as they are: whoever puts a name into one encodes it. */
export class PickPackShipApiClient extends BaseApiClient {
  getPath() {
    return 'inventories';
  }

  getPendingList(page: number, filter: string) {
    const limit = fetchLimitForPendingPickListPagination;
    const query = queryOf({ limit, page, query: 'fulfillmentType=NONE', sort: 'documentDate', sortDir: 'DESC', filter });
    // `base` is put together without getPath(), because this report doesn't lie under
    // "inventories". The key is undefined for page 1 or for a filtered page 0, so neither takes
    // the place of the kept first page.
    return this.get<Page<PendingSalesDocument>>(`reports/document/sales/details${query}`, {
      ...paged,
      base: this.getBaseUrl() + this.getApiVersion(),
      cacheAs: listCacheKey('getPendingList', page, filter),
    });
  }

  /** A search by text, which can find other documents too. The second "?" is what the service expects. */
  getPackDetailsWith(documentType: string, documentId: string) {
    return this.get<Page<PPSDocument>>(`/ship-list?query=${queryOf({ documentType, search: typed(documentId) })}`, paged);
  }

  getSalesOrderDetails(requests: GetSalesOrderRequest[]) {
    // Unlike the saving posts, this one needs its answer: an UnsavedPickList, the same shape that
    // generatePickList takes.
    return this.post<UnsavedPickList>('/pick-list/sales-orders', requests, { looksUp: true });
  }

  savePackDocument(document: PackRecord) {
    return this.post<unknown>('/pack-list', document, unread);
  }

  makeVoid(codes: string[]) {
    return this.put<unknown>('/pick-list/void', codes, unread);
  }

  updatePackDocument(document: PackRecord) {
    return this.put<unknown>('/pack-list', document, unread);
  }

  getPrintDocument(codes: string[]) {
    return this.downloadPdf('pick', codes[0], codes);
  }

  generatePickList(pickList: UnsavedPickList) {
    return this.post<unknown>('/pick-list', pickList, unread);
  }

  /**
   * The query and the filter are both strings, so swapping them still compiles. The page comes
   * last here, but first in getPendingList and getPickingList.
   */
  getShipList(query: string, filter: string, page: number) {
    return this.get<Page<PPSDocument>>(`/ship-list${queryOf({ limit: packAndShipPageSize, page, query, filter })}`, paged);
  }

  getPickingList(page: number, filter: string) {
    const query = queryOf({ limit: fetchLimitForPendingPickListPagination, page, sort: 'createdAt', sortDir: 'desc', filter });
    return this.get<Page<PickList>>(`/pick-list${query}`, { ...paged, cacheAs: listCacheKey('getPickingList', page, filter) });
  }

  /** Encodes the query and the filter itself. */
  getPickList(query: string, filter: string, page: number) {
    // Callers pass plain text, since text that was encoded beforehand would be encoded twice. A
    // filter with ">=" or "<=" can therefore be handed in as it reads.
    return this.get<Page<PickList>>(`/pick-list${queryOf({ page, limit: 1000, query: typed(query), filter: typed(filter) })}`, paged);
  }

  getPackList(query: string, filter: string, page: number) {
    return this.getShipList(query, filter, page);
  }

  getWarehousesList() {
    // `list` goes with answers that are bare arrays, without the `content` around them that paged
    // answers have.
    return this.get<PPSWarehouse[]>('/warehouses?limit=1000', { list: true });
  }

  getWarehouses(page: number) {
    return this.get<PPSWarehouse[]>(`/warehouses?page=${page}`, { list: true });
  }

  async getWarehouseProducts() {
    return warehousesOf(await new WarehouseApiClient().getWarehouseProducts());
  }

  async getWarehousesByProducts(productCodes: string[]) {
    return warehousesOf(await new WarehouseApiClient().getWarehousesByProducts(productCodes));
  }

  savePickList(pickList: PickList) {
    // The id is part of the path, which is why this takes a PickList and not an UnsavedPickList,
    // which has no id.
    return this.put<unknown>(`/pick-list/${pickList.id}`, pickList, unread);
  }

  getShipDetailsWith(documentType: string, documentId: string) {
    // The type comes first here but last in the path. Both are strings, so the compiler wouldn't
    // notice a swap.
    return this.get<ShipDetails>(shipRecordPath({ documentCode: documentId, documentType }));
  }

  saveShipDocument(document: ShipDetails) {
    return this.post<unknown>(shipRecordPath(document), document, unread);
  }

  updateShipDocument(document: ShipDetails) {
    return this.put<unknown>(shipRecordPath(document), document, unread);
  }

  readyToShip(refs: DocumentRef[]) {
    return this.patch<unknown>('/documents/pick-pack-ship?status=READY_TO_SHIP', refs, unread);
  }

  voidShip(documents: PPSDocument[]) {
    return this.put<unknown>('/ship-list/void', documents, unread);
  }

  voidPack(refs: DocumentRef[]) {
    // A whole PPSDocument also fits the type DocumentRef, and its other fields would then be
    // handed on as well; `referenceTo` cuts it down to code and type.
    return this.put<unknown>('/pack-list/void', refs, unread);
  }

  printPackingSlips(refs: DocumentRef[]) {
    return this.downloadPdf('pack', refs[0]?.documentCode, refs);
  }

  printShippingLabels(refs: DocumentRef[]) {
    return this.downloadPdf('ship', refs[0]?.documentCode, refs);
  }

  /** Answers where the file lies on the device. */
  private async downloadPdf(step: 'pick' | 'pack' | 'ship', code: string | undefined, body: object) {
    const accept = step === 'pick' ? 'application/json' : 'application/json, text/plain, */*';
    // One file covers all the codes but is named after the first: for "pick" with ["PL-1",
    // "PL-2"], both go to /pick-list/print and the file is pick/PL-1.pdf.
    const answer = await this.download(`${this.getFullBaseUrl()}/${step}-list/print`, `${step}/${code}.pdf`, body, { accept });
    // This is awaited before the answer goes back, so the caller gets the file's place only once
    // this step is over. After a failure there is no file to keep.
    if (answer.success) await files.keepForUser(answer.data);
    return answer;
  }
}
