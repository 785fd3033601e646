/*
 * Answers what callers ask about products, their pictures, taxes, default accounts, warehouses and
 * India's codes, by handing the requests to API clients that it creates itself. Many members are
 * bare pass-throughs made with `forwarded`. The list reads that take a callback first call
 * `loadCache` with a key and that callback, don't wait for it, and return the client's request, so
 * a caller can draw stored rows while the fresh answer is under way. A few methods chain several
 * requests, and these stop at the first failed `Result` and hand it back.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppConstants } from '@/core/constants/AppConstants';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { AttachmentApiClient, AttachmentModule, type PickedFile } from '@/core/files/AttachmentApiClient';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { answered, failed, type Result } from '@/core/network/result';
import type { DefaultAccountSettings } from '@/core/session/defaultAccounts';
import { TokenManager } from '@/core/session/TokenManager';
import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import type { NewProduct, Product } from './Product';
import { ProductApiClient } from './ProductApiClient';
import { ProductBOMApiClient } from './ProductBOMApiClient';
import { hsnSacCodesKey, naturesOfPaymentKey, productsKey } from './productCacheKeys';
import type { HsnSacCode, NatureOfPayment, NaturesQuestion } from './productCodes';
import { DefaultAccountSettingsType, HSNSACType, ITCAdjustment } from './productEnums';
import { WarehouseApiClient } from './WarehouseApiClient';

export interface HsnSacQuestion {
  filterType?: string;
  query?: string;
  page?: number;
  limit?: number;
  cacheCallback?(page: Page<HsnSacCode>): void;
}

/**
 * The names are what the accounts are looked up by, so changing a text here changes which account
 * is found.
 */
const itcAccounts = [
  { type: ITCAdjustment.ITC_IS_BLOCKED, name: 'ITC as Blocked Credit' },
  { type: ITCAdjustment.ITC_IS_REVERSED, name: 'ITC reversal' },
];

/** The account that an adjustment of India's input tax credit is booked to. */
export type ItcAccount = (typeof itcAccounts)[number] & { code: string };

/** What the product screens ask. */
export class ProductRepository extends BaseRepository {
  /**
   * The clients have to stand above the `forwarded` fields: class fields are set from top to
   * bottom, and those below read the clients while the repository is being built.
   */
  readonly productApiClient = new ProductApiClient();
  readonly productBOMApiClient = new ProductBOMApiClient();
  readonly taxApiClient = new TaxApiClient();
  readonly tenantApiClient = new TenantApiClient();
  readonly accountsApiClient = new AccountApiClient();
  readonly attachmentApiClient = new AttachmentApiClient();
  readonly warehouseApiClient = new WarehouseApiClient();

  /**
   * The second argument names the client's method, which can differ from the field's own name:
   * this class's `getProductsWithTaxAndAccount` asks the client's `getProductWithTaxAndAccount`.
   */
  readonly getProductSearchByBarcode = forwarded(this.productApiClient, 'getProductSearchByBarcode');
  readonly getProductsWithTaxAndAccount = forwarded(this.productApiClient, 'getProductWithTaxAndAccount');
  readonly getStoredProduct = forwarded(this.productApiClient, 'getStoredProduct');
  readonly listDelistProduct = forwarded(this.productApiClient, 'listDelistProducts');
  // What the form offers

  readonly getUOM = forwarded(this.productBOMApiClient, 'getUOMData');
  readonly getAllActiveWarehouses = forwarded(this.warehouseApiClient, 'getAllActiveWarehouses');
  readonly getTaxesByType = forwarded(this.taxApiClient, 'getTaxesByType');
  readonly createTax = forwarded(this.taxApiClient, 'createTax');
  readonly saveHsnSacData = forwarded(this.productApiClient, 'saveHsnSacCode');
  readonly updateHsnSacData = forwarded(this.productApiClient, 'updateHsnSacCode');
  readonly deleteHsnSacCode = forwarded(this.productApiClient, 'deleteHsnSacCode');
  readonly saveNatureOfPayment = forwarded(this.productApiClient, 'saveNatureOfPayment');
  readonly deleteNatureOfPayment = forwarded(this.productApiClient, 'deleteNatureOfPayment');
  // Stock

  readonly getAdvanceTrackingData = forwarded(this.productApiClient, 'getAdvanceTrackingData');
  readonly getProductDetailsForStock = forwarded(this.productApiClient, 'getProductDetailsForStock');
  readonly getProductShortInfo = forwarded(this.productApiClient, 'getProductShortInfo');
  readonly getWOProductDetails = forwarded(this.productApiClient, 'getWOProductDetails');

  /**
   * `limit` goes to the server but isn't part of the cache key, so the stored page can have
   * another length than the one asked for.
   */
  getProducts(
    active: boolean,
    extraQuery: string | null | undefined,
    search: string,
    page: number,
    showCached?: (page: Page<Product>) => void,
    limit?: number,
  ) {
    this.loadCache(productsKey(active, extraQuery, search, page), showCached);
    return this.productApiClient.findProducts(active, extraQuery, search, page, limit);
  }

  createProduct({ request }: { request: NewProduct }) {
    return this.productApiClient.createProduct(request);
  }

  updateProduct({ id, request }: { id: number; request: NewProduct }) {
    return this.productApiClient.updateProduct(id, request);
  }

  /** By its numeric `id`. */
  removeProduct({ productId }: { productId: number }) {
    // The client takes a list of ids, so the single one is wrapped.
    return this.productApiClient.removeProduct({ productIds: [productId] });
  }

  /** The old picture goes only once the new one is there. */
  async uploadFile(image: PickedFile, productId: number, oldAttachmentId?: number | null): Promise<Result<unknown>> {
    // The old id is sent along as a list, which is empty when there is no old picture.
    const uploaded = await this.attachmentApiClient.uploadImage(image, productId, AttachmentModule.PRODUCT, oldAttachmentId ? [oldAttachmentId] : []);
    // A failed upload is returned as it is, and the old picture stays. After a successful
    // replacement the caller gets the result of the deletion instead, so a failure here can also
    // mean that the new picture is stored and the old one is still there.
    return uploaded.success && oldAttachmentId ? this.deleteImage(oldAttachmentId) : uploaded;
  }

  deleteImage(attachmentId: number) {
    return this.attachmentApiClient.deleteAttachment(attachmentId, AttachmentModule.PRODUCT);
  }

  /**
   * The stored copy is read under one key whatever the `date`, so only the returned answer is sure
   * to be for the date asked.
   */
  getTaxes(date: string, showCached?: (page: Page<Tax>) => void) {
    this.loadCache(CacheConstants.Taxes.Tax, showCached);
    return this.taxApiClient.getAllTaxes(date);
  }

  /** The accounts that new products start with, and their names. They are also stored, for `getDefaultAccounts`. */
  async getDefaultAccountsData(): Promise<Result<DefaultAccountSettings>> {
    const tenantId = TokenManager.shared().getSelectedTenant()?.id;
    // Without a selected tenant nothing is requested, since its id is needed for the settings.
    if (!tenantId) return failed(getFallbackErrorMessageByCode(AppConstants.ProductNotFound));
    const settings = await this.tenantApiClient.getDefaultAccounts(tenantId, DefaultAccountSettingsType.INVENTORY);
    if (!settings.success) return settings;
    // The settings count as loaded only once this step has succeeded too; its failure replaces
    // them. On success the answer is still `settings`, not what this call returned.
    const named = await this.accountsApiClient.saveDefaultAccountDetails(settings.data);
    return named.success ? settings : named;
  }

  /** Those that the organisation has. */
  async getDefaultITCAccountDetails(): Promise<Result<ItcAccount[]>> {
    const found: ItcAccount[] = [];
    // The accounts are looked up one after the other, in the order of `itcAccounts`. One failed
    // lookup fails the whole answer and drops what was found before it.
    for (const { type, name } of itcAccounts) {
      const accounts = await this.accountsApiClient.getAccountDetailsByName(name);
      if (!accounts.success) return accounts;
      // Only the first match counts. An empty or missing `content` leaves `account` undefined, and
      // the adjustment is left out without an error: where only 'ITC reversal' exists, the answer
      // is a single entry with the type `ITC_IS_REVERSED`.
      const [account] = accounts.data.content ?? [];
      if (account) found.push({ type, code: account.code, name: account.name });
    }
    return answered(found);
  }

  // India's codes

  getHSNSacCodes({ filterType = HSNSACType.HSN, query, page, limit, cacheCallback }: HsnSacQuestion) {
    // `filterType` is already defaulted here, so a question without one reads the cache and asks
    // the server for the same kind, HSN. As with products, `limit` isn't in the key.
    this.loadCache(hsnSacCodesKey(filterType, query, page), cacheCallback);
    return this.productApiClient.getHSNSacCodes(filterType, query, page, limit);
  }

  /** As a source of the item search it offers HSN and SAC codes. */
  search(question: HsnSacQuestion) {
    // The callback travels inside the question, so the stored copy is shown here just as in
    // `getHSNSacCodes`.
    return this.getHSNSacCodes(question);
  }

  /** A page of them; the cached copy is the rows alone. */
  getNatureOfPayments(question: NaturesQuestion, showCached?: (rows: NatureOfPayment[]) => void) {
    this.loadCache(naturesOfPaymentKey(question.query, question.page), showCached);
    return this.productApiClient.getNatureOfPayments(question);
  }

  /** All of them at once. */
  getNatureOfPayment(showCached?: (rows: NatureOfPayment[]) => void) {
    // Without arguments the key is that of an empty search on page 0, the same entry that
    // `getNatureOfPayments` reads for its first unfiltered page.
    this.loadCache(naturesOfPaymentKey(), showCached);
    return this.productApiClient.getNatureOfPayment();
  }
}
