import { BaseRepository } from '@/core/cache/BaseRepository';
import { getFallbackErrorMessageByCode, PERMISSION_NOT_GRANTED } from '@/core/errors/BaseException';
import { getIsStoragePermissionGranted } from '@/core/files/devicePermissions';
import type { Page } from '@/core/lists/PagedList';
import { answered, failed, type Result } from '@/core/network/result';
import { ContactApiClient } from '@/features/contacts/data/ContactApiClient';
import type { DocumentRef, GetSalesOrderRequest, PackRecord, PendingSalesDocument, PickList, PPSDocument, ShipDetails, UnsavedPickList } from './PickPackShip';
import { listCacheKey, PickPackShipApiClient } from './PickPackShipApiClient';

async function withStorage(download: () => Promise<Result<string>>): Promise<Result<string>> {
  if (await getIsStoragePermissionGranted()) return download();
  return failed(getFallbackErrorMessageByCode(PERMISSION_NOT_GRANTED));
}

export class PickPackShipRepo extends BaseRepository {
  private readonly apiClient = new PickPackShipApiClient();
  private readonly userApiClient = new ContactApiClient();

  getContactsList() {
    return this.userApiClient.getContacts('', 0, 1000);
  }

  getPendingList(page: number, filter: string, cachedCallback?: (page: Page<PendingSalesDocument>) => void) {
    this.loadCache(listCacheKey('getPendingList', page, filter), cachedCallback);
    return this.apiClient.getPendingList(page, filter);
  }

  generatePickList(pickList: UnsavedPickList) {
    return this.apiClient.generatePickList(pickList);
  }

  /** Always a success: after a failure the details are missing. */
  async getGeneratePickListData(requests: GetSalesOrderRequest[]) {
    const { data } = await this.getSalesOrderDetails(requests);
    return answered({ salesOrderDetails: data ?? undefined });
  }

  getSalesOrderDetails(requests: GetSalesOrderRequest[]) {
    return this.apiClient.getSalesOrderDetails(requests);
  }

  getPickingList(page: number, filter: string, cachedCallback?: (page: Page<PickList>) => void) {
    this.loadCache(listCacheKey('getPickingList', page, filter), cachedCallback);
    return this.apiClient.getPickingList(page, filter);
  }

  makeVoid(codes: string[]) {
    return this.apiClient.makeVoid(codes);
  }

  getPrintDocument(codes: string[]) {
    return withStorage(() => this.apiClient.getPrintDocument(codes));
  }

  getPickList(query: string, filter: string, page: number) {
    return this.apiClient.getPickList(query, filter, page);
  }

  getPackList(query: string, filter: string, page: number) {
    return this.apiClient.getPackList(query, filter, page);
  }

  getWarehouses(page: number) {
    return this.apiClient.getWarehouses(page);
  }

  getWarehousesList() {
    return this.apiClient.getWarehousesList();
  }

  savePickList(pickList: PickList) {
    return this.apiClient.savePickList(pickList);
  }

  /** Always a success: after a failure the list is missing. */
  async getWarehousesByProducts(productCodes: string[]) {
    const { data } = await this.apiClient.getWarehousesByProducts(productCodes);
    return answered({ warehouseProductsList: data ?? undefined });
  }

  getPackDetailsWith(documentType: string, documentId: string) {
    return this.apiClient.getPackDetailsWith(documentType, documentId);
  }

  getShipListData(query: string, filter: string, page: number) {
    return this.apiClient.getShipList(query, filter, page);
  }

  getShipDataWith(documentType: string, documentId: string) {
    return this.apiClient.getShipDetailsWith(documentType, documentId);
  }

  savePackDocument(document: PackRecord) {
    return this.apiClient.savePackDocument(document);
  }

  updatePackDocument(document: PackRecord) {
    return this.apiClient.updatePackDocument(document);
  }

  saveShipDocument(document: ShipDetails) {
    return this.apiClient.saveShipDocument(document);
  }

  updateShipDocument(document: ShipDetails) {
    return this.apiClient.updateShipDocument(document);
  }

  readyToShip(refs: DocumentRef[]) {
    return this.apiClient.readyToShip(refs);
  }

  voidShip(documents: PPSDocument[]) {
    return this.apiClient.voidShip(documents);
  }

  voidPack(refs: DocumentRef[]) {
    return this.apiClient.voidPack(refs);
  }

  printPackingSlips(refs: DocumentRef[]) {
    return withStorage(() => this.apiClient.printPackingSlips(refs));
  }

  printShippingLabels(refs: DocumentRef[]) {
    return withStorage(() => this.apiClient.printShippingLabels(refs));
  }

  getWarehouseProducts() {
    return this.apiClient.getWarehouseProducts();
  }
}
