/*
 * Puts the pick, pack and ship requests and the contact list behind one object. Plain calls are
 * forwarded to the client, while the two cached lists also offer the kept page to a callback.
 * Prints check the storage permission before the download starts. Two searches narrow the
 * service's answers down to one exact record, and two lookups turn failures into successes with
 * missing data, so their callers have to test the data.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { getFallbackErrorMessageByCode, PERMISSION_NOT_GRANTED } from '@/core/errors/BaseException';
import { getIsStoragePermissionGranted } from '@/core/files/devicePermissions';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { answered, failed, firstFound, mapped, type Result } from '@/core/network/result';
import { ContactApiClient } from '@/features/contacts/data/ContactApiClient';
import type { DocumentRef, GetSalesOrderRequest, PendingSalesDocument, PickList, PPSDocument } from './PickPackShip';
import { listCacheKey, PickPackShipApiClient } from './PickPackShipApiClient';

/**
 * Takes a function and not a promise, so that no request goes out before the permission is known
 * to be there. Without it, the caller gets a failed Result with the message for
 * PERMISSION_NOT_GRANTED instead of an exception.
 */
async function withStorage(download: () => Promise<Result<string>>): Promise<Result<string>> {
  if (await getIsStoragePermissionGranted()) return download();
  return failed(getFallbackErrorMessageByCode(PERMISSION_NOT_GRANTED));
}

export class PickPackShipRepo extends BaseRepository {
  /**
   * Has to stay above the forwarded fields, which read it while the object is being built.
   */
  private readonly apiClient = new PickPackShipApiClient();
  private readonly userApiClient = new ContactApiClient();

  readonly generatePickList = forwarded(this.apiClient, 'generatePickList');
  readonly getSalesOrderDetails = forwarded(this.apiClient, 'getSalesOrderDetails');
  readonly makeVoid = forwarded(this.apiClient, 'makeVoid');
  readonly getPickList = forwarded(this.apiClient, 'getPickList');
  readonly getPackList = forwarded(this.apiClient, 'getPackList');
  readonly getWarehouses = forwarded(this.apiClient, 'getWarehouses');
  readonly getWarehousesList = forwarded(this.apiClient, 'getWarehousesList');
  readonly savePickList = forwarded(this.apiClient, 'savePickList');
  readonly getPackDetailsWith = forwarded(this.apiClient, 'getPackDetailsWith');
  readonly getShipListData = forwarded(this.apiClient, 'getShipList');
  readonly getShipDataWith = forwarded(this.apiClient, 'getShipDetailsWith');
  readonly savePackDocument = forwarded(this.apiClient, 'savePackDocument');
  readonly updatePackDocument = forwarded(this.apiClient, 'updatePackDocument');
  readonly saveShipDocument = forwarded(this.apiClient, 'saveShipDocument');
  readonly updateShipDocument = forwarded(this.apiClient, 'updateShipDocument');
  readonly readyToShip = forwarded(this.apiClient, 'readyToShip');
  readonly voidShip = forwarded(this.apiClient, 'voidShip');
  readonly voidPack = forwarded(this.apiClient, 'voidPack');
  /**
   * Handed on as it is, whereas getWarehousesByProducts below wraps its list and hides failures.
   */
  readonly getWarehouseProducts = forwarded(this.apiClient, 'getWarehouseProducts');

  getContactsList() {
    return this.userApiClient.getContacts('', 0, 1000);
  }

  getPendingList(page: number, filter: string, cachedCallback?: (page: Page<PendingSalesDocument>) => void) {
    // Reads under the same key that the client passes as `cacheAs`, so both sides must get the
    // same page and filter. Nothing waits for the cache: the request starts regardless, and the
    // kept page reaches the callback apart from the returned answer.
    this.loadCache(listCacheKey('getPendingList', page, filter), cachedCallback);
    return this.apiClient.getPendingList(page, filter);
  }

  /** As it is now: among those of its day, else among all. Nothing where neither answer holds it. */
  findPickList({ code, createdDate }: PickList) {
    // The filter goes in plain, because getPickList encodes it. Each try sees page 0 only, at most
    // 1000 lists, and compares the whole code.
    const findAmong = async (filter: string) => mapped(await this.getPickList('', filter, 0), ({ content }) => content.find((list) => list.code === code));
    const day = getDateInYYYYMMDDFormat(createdDate);
    // The order matters: the narrow filter of one day comes first, and the empty one is the
    // fallback. If "PL-7" isn't among the lists of its day, it is looked for once more without a
    // filter.
    return firstFound([`createdAt>=${day},createdAt<=${day}`, ''], findAmong);
  }

  /** A document from when it is picked, as it is now. The service searches by text: "SO-1" finds "SO-10" too. */
  async findPicked({ documentType, documentCode }: DocumentRef): Promise<Result<PPSDocument | undefined>> {
    const found = await this.getPackDetailsWith(documentType, documentCode);
    // Code and type must both match, since another type of document could bear the same code. If
    // the search for "SO-1" brings only "SO-10", the result is a success that holds undefined.
    return mapped(found, ({ content }) => content?.find((document) => document.documentCode === documentCode && document.documentType === documentType));
  }

  /** Always a success: after a failure the details are missing. */
  async getGeneratePickListData(requests: GetSalesOrderRequest[]) {
    // `success` isn't looked at and the error is dropped here, so a missing `salesOrderDetails` is
    // the caller's only sign of a failure.
    const { data } = await this.getSalesOrderDetails(requests);
    return answered({ salesOrderDetails: data ?? undefined });
  }

  getPickingList(page: number, filter: string, cachedCallback?: (page: Page<PickList>) => void) {
    this.loadCache(listCacheKey('getPickingList', page, filter), cachedCallback);
    return this.apiClient.getPickingList(page, filter);
  }

  getPrintDocument(codes: string[]) {
    return withStorage(() => this.apiClient.getPrintDocument(codes));
  }

  /** Always a success: after a failure the list is missing. */
  async getWarehousesByProducts(productCodes: string[]) {
    // A failure and an answer without warehouses look the same from here on: both leave
    // `warehouseProductsList` undefined. An empty list stays an empty list.
    const { data } = await this.apiClient.getWarehousesByProducts(productCodes);
    return answered({ warehouseProductsList: data ?? undefined });
  }

  printPackingSlips(refs: DocumentRef[]) {
    return withStorage(() => this.apiClient.printPackingSlips(refs));
  }

  printShippingLabels(refs: DocumentRef[]) {
    return withStorage(() => this.apiClient.printShippingLabels(refs));
  }
}
