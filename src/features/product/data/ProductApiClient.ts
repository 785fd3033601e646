/*
 * Sends the requests of the product service and hands back results, so that a refusal is a value
 * to check. The calls build a path under `products`, add shared options such as the country
 * prefix, and leave the sending to the base class. A detailed read goes further: it finds a
 * product by code or barcode, then writes the names of its taxes, accounts and withholding onto
 * that same object. Look-ups by barcode share a helper that can try a second form of the code, and
 * some tracking calls swap the base for `inventories`.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { BaseException, getFallbackErrorMessageByCode, isMissing } from '@/core/errors/BaseException';
import { otherBarcodeForm } from '@/core/format/barcodes';
import { findRows } from '@/core/format/text';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import { failed, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import type { NewProduct, Product } from './Product';
import { hsnSacCodesKey, naturesOfPaymentKey, productsKey } from './productCacheKeys';
import type { HsnSacBody, HsnSacCode, NatureOfPayment, NaturesQuestion, ProductTaxCode } from './productCodes';
import { TariffServiceType, ZelkProductOfferingType } from './productEnums';
import type { DocumentPrice, DocumentPricesRequest, ProductShortInfo, WarehouseStockQuestion } from './productLookUps';
import { addAccountNames, addTaxNames, addWithholdingName } from './productNames';
import { getTaxExemptionReasons } from './productTaxes';
import { AdvancedTrackingType, isTrackingType } from './tracking';
import type { WarehouseStock, WarehouseTracking } from './Warehouse';

const { Default_Limit } = AppConstants.Api;
/** As many as are looked through for the words of a phrase. */
const manyProducts = 500;
/**
 * Puts the country into the path: for India a list is read from `v1/products/in/`, for the United
 * States from `v1/products/`.
 */
const inCountry = { countryPrefix: true };
const list = { list: true, looksUp: true } as const;
const unread = { ...inCountry, mayBeEmpty: true };

/**
 * An empty search leaves its parameter out, while page 0 stays in: a first page of ten asks
 * `?limit=10&page=0&query=active=true`. The search is encoded here but `value` is not, so it has
 * to be ready for a URL.
 */
function pageQuery(limit: number, page: number | undefined, search: string | undefined, key: string, value: string) {
  return buildQueryParam([
    { key: 'limit', value: String(limit) },
    { key: 'page', value: page?.toString() },
    { key: 'search', value: typed(search ?? '') },
    { key, value },
  ]);
}

/** The organisation's products, and what the product service knows around them. */
export class ProductApiClient extends BaseApiClient {
  getPath() {
    return 'products';
  }

  /** `extraQuery` goes out as it is: it may hold further parameters. */
  getProducts(active = true, extraQuery?: string | null, search = '', page = 0, limit: number = Default_Limit) {
    // With `active` true and the extra query `type=NONTRACKED` this asks for
    // `query=active=true,type=NONTRACKED`. Whatever follows an "&" in the extra query becomes a
    // parameter of its own.
    const query = pageQuery(limit, page, search, 'query', `active=${active}${extraQuery ? `,${extraQuery}` : ''}`);
    return this.get<Page<Product>>(query, { ...inCountry, needs: 'content', cacheAs: productsKey(active, extraQuery, search, page) });
  }

  /**
   * The service finds a phrase only where its words follow each other. Where it finds none, the products with its longest
   * word are looked through for the others.
   */
  async findProducts(active: boolean, extraQuery: string | null | undefined, search: string, page: number, limit?: number): Promise<Result<Page<Product>>> {
    const answer = await this.getProducts(active, extraQuery, search, page, limit);
    // The sort puts the longest word first: "Rear Hub Alloy" gives "Alloy" and leaves "Rear" and
    // "Hub". A blank search gives one empty word and no others.
    const [longest = '', ...others] = search
      .trim()
      .split(/\s+/)
      .sort((one, other) => other.length - one.length);
    // The wider look is for a first page without hits and a search of at least two words. A
    // failure, a later page or a single word keeps the first answer.
    if (!answer.success || answer.data.content.length || page || !others.length) return answer;
    const wide = noneIfRefused(await this.getProducts(active, extraQuery, longest, 0, manyProducts), answer.data);
    // The three fields become one text, so the words of a phrase may be spread over name,
    // description and number.
    const textsOf = ({ name, description, documentSequenceCode }: Product) => [[name, description, documentSequenceCode].join(' ')];
    return mapped(wide, ({ content }) => {
      // Each pass narrows the rows that the word before has left, so a hit has to match all the
      // words. The hits are one complete page, which is why `last` is true and the total is their
      // count.
      const hits = others.reduce((rows, word) => findRows(rows, word, textsOf), content);
      return { content: hits, last: true, totalElements: hits.length };
    });
  }

  getProductDetails(codes: string[]) {
    return this.post<Product[]>('/details', codes, { ...inCountry, ...list });
  }

  /** As it is stored now, without the names of a detailed read; nothing once it is gone. */
  async getStoredProduct(code: string): Promise<Result<Product | undefined>> {
    const answer = await this.get<Product[]>(`?query=pid=${typed(code)}&page=0`, { ...inCountry, ...list, field: 'content' });
    // The list is searched again for the exact code, so another product in the answer is not taken
    // for this one, and an empty list gives undefined instead of an error.
    return mapped(answer, (products) => products.find(({ productId }) => productId === code));
  }

  createProduct(product: NewProduct) {
    // This writes to the object that the caller passed in. A product that names no tracking type
    // goes out as one without tracking.
    if (!isTrackingType(product.advancedTracking)) product.advancedTracking = AdvancedTrackingType.NONE_TRACKING;
    return this.post<Product>('', product, { ...inCountry, needs: 'id' });
  }

  updateProduct(id: number, product: NewProduct) {
    return this.put<Product>(`/${id}`, product, inCountry);
  }

  /** The server names the products that it keeps, and calls that a success. */
  async removeProduct({ productIds }: { productIds: number[] }): Promise<Result<unknown>> {
    const answer = await this.remove<{ failure?: number[] | null } | null>('', productIds, inCountry);
    // One kept product makes the whole call fail, even if others of the same list may be gone by
    // then. A refused request has no data and is returned as it is, with its own error.
    if (!answer.data?.failure?.length) return answer;
    return failed(new BaseException(200, strings('Error'), strings('cannot_delete_product_message')));
  }

  listDelistProducts(status: boolean, codes: string[]) {
    return this.put<unknown>(`/activate?status=${status}`, codes, unread);
  }

  getProductWithBarcode(text: string) {
    return this.byBarcode(text, (code) => this.get<Product[]>(`/barcode-generate?search=${typed(code)}`, { ...inCountry, ...list }));
  }

  /** Also those that a scan doesn't find: de-listed, only sold, or only bought. */
  getAllWithBarcode(text: string) {
    return this.byBarcode(text, (code) => this.get<Product[]>(`?barcode=${typed(code)}`, { ...inCountry, ...list, field: 'content' }));
  }

  getProductSearchByBarcode(text: string) {
    return this.byBarcode(text, (code) => this.get<Product[]>(`?search=${typed(code)}`, { ...inCountry, ...list, field: 'content' }));
  }

  /** One product, by its code or else its barcode, with the names of its taxes and accounts and whether it is in use. */
  async getProductWithTaxAndAccount(code?: string | null, barcode = '') {
    const ask = (query: string) => this.get<Product[]>(query, { ...inCountry, field: 'content' });
    const found = await (code ? ask(`?query=pid=${typed(code)}&page=0`) : this.byBarcode(barcode, (text) => ask(`?barcode=${typed(text)}`)));
    const answer = await this.firstWithNames(found);
    if (answer.data?.id) {
      // Whether it is in use takes a request of its own, which needs the id from the first. If
      // that fails, the flag stays unset and the product is still returned.
      const used = await this.isProductUsed(answer.data.id);
      if (used.success) answer.data.isUsedInAnyMobTransactions = used.data;
    }
    return answer;
  }

  /** One product comes with the names of its taxes and accounts. Several with the same barcode come without, since the user has to choose first. */
  async getProductDetailsByBarcode(barcode: string, extraQuery?: string | null): Promise<Result<Product[]>> {
    // `extraQuery` follows a parameter directly, so it has to begin with "&", as in
    // `&productTransactionType=SALES,BOTH`.
    const found = await this.byBarcode(barcode, (code) => this.get<Product[]>(`/barcode-generate?search=${typed(code)}${extraQuery ?? ''}`, list));
    if (found.success && found.data.length > 1) return found;
    // An empty find turns into the product-not-found error here, not into an empty list.
    return mapped(await this.firstWithNames(found), (product) => [product]);
  }

  isProductUsed(id: number) {
    return this.get<boolean>(`/is-used?productId=${id}`);
  }

  // The codes of India and Malaysia

  getHSNSacCodes(kind: string, search = '', page = 0, limit: number = Default_Limit) {
    const query = pageQuery(limit, page, search, 'active', 'true');
    return this.get<Page<HsnSacCode>>(`/${kind}/${query}`, { ...inCountry, cacheAs: hsnSacCodesKey(kind, search, page) });
  }

  saveHsnSacCode({ filterType, data }: HsnSacBody) {
    return this.post<unknown>(`/${filterType}`, data, unread);
  }

  updateHsnSacCode({ filterType, data }: HsnSacBody) {
    return this.put<unknown>(`/${filterType}/${typed(data.code)}`, data, unread);
  }

  deleteHsnSacCode({ filterType, code }: { filterType: string; code: string }) {
    return this.remove<unknown>(`/${filterType}/${typed(code)}`, undefined, inCountry);
  }

  getTariffServiceCodes(kind: string, search = '', page = 0, limit = 1000) {
    return this.get<Page<ProductTaxCode>>(`/${kind}${pageQuery(limit, page, search, 'active', 'true')}`, inCountry);
  }

  /** Most countries have none, which is no error to show. */
  async getTaxExemptionReasonData(country = TokenManager.shared().getTaxComplianceCode()) {
    // A country without reasons gives a failure whose error is null, so callers have to check
    // `success` and can't count on an error.
    const data = getTaxExemptionReasons(country);
    return data ? { success: true as const, data, error: null } : { success: false as const, data: null, error: null };
  }

  /**
   * The answer is a page but its cached copy is the bare list, the same shape that
   * `getNatureOfPayment` returns. A reader of the cache must not look for `content`.
   */
  getNatureOfPayments({ limit = Default_Limit, page, query }: NaturesQuestion) {
    return this.get<Page<NatureOfPayment>>(`/tds-nature-of-payment${pageQuery(limit, page, query, 'query', 'status=ACTIVE')}`, {
      ...inCountry,
      cacheAs: naturesOfPaymentKey(query, page),
      cacheForm: ({ content }: Page<NatureOfPayment>) => content,
    });
  }

  /** All of them at once. */
  getNatureOfPayment() {
    return this.get<NatureOfPayment[]>('/in/tds-nature-of-payment?limit=1000', { ...list, field: 'content', cacheAs: naturesOfPaymentKey() });
  }

  saveNatureOfPayment({ sectionCode, natureOfPayment }: Omit<NatureOfPayment, 'id'>) {
    return this.post<unknown>('/tds-nature-of-payment', { sectionCode, natureOfPayment }, unread);
  }

  deleteNatureOfPayment(ids: number[]) {
    return this.remove<unknown>('/tds-nature-of-payment', ids, inCountry);
  }

  // Prices and stock

  getDocumentPrices(request: DocumentPricesRequest) {
    return this.post<DocumentPrice[]>('/price-list/document-prices', request, list);
  }

  /** By the numbers that users see. */
  getProductDetailsForStock(documentSequenceCodes: string[]) {
    return this.post<Product[]>('/doc-seq-codes', documentSequenceCodes, list);
  }

  getProductShortInfo(items: { productCode: string; quantity: number }[]) {
    return this.post<ProductShortInfo[]>('/productshortinfo', items, list);
  }

  getWOProductDetails(codes: string[]) {
    return this.post<Product[]>('/code/details?fetchImageUrls=true', codes, list);
  }

  getAdvanceTrackingData(productCode: string) {
    return this.get<WarehouseTracking[]>(`/warehouses/warehouse-products-code-advanced-track?productCode=${typed(productCode)}&isCombined=true`, {
      ...this.inventories,
      ...list,
    });
  }

  getWarehouseListCycleCount(search: WarehouseStockQuestion) {
    return this.post<Page<WarehouseStock>>('/inventories/warehouses/warehouse-products/search', search, { looksUp: true });
  }

  // What documents have moved. The features that show these records name their types.

  getFulfilments<Fulfilment>(documentCode: string) {
    return this.get<Fulfilment[]>(`/fulfillment/documentCode/${typed(documentCode)}`, list);
  }

  /** `query` begins with "?". */
  deleteFulfilmentRecord(query: string) {
    return this.remove<unknown>(`/fulfillment/quotation${query}`);
  }

  getGoodReceiptDetails<Receipt>(documentCode: string) {
    return this.get<Receipt[]>(`/goodsreceipt/${typed(documentCode)}`, list);
  }

  /** `query` begins with "?". */
  deleteReceivedGoodsRecord(query: string) {
    return this.remove<unknown>(`/goodsreceipt/receipt/order${query}`);
  }

  getPurchaseReturnAdvTrackingData<Tracking>(documentCode: string, documentType: string) {
    return this.get<Tracking>(`/purchase-return/details?documentCode=${typed(documentCode)}&documentType=${documentType}`, this.inventories);
  }

  getSalesReturnAdvTrackingData<Tracking>(documentCode: string, documentType: string) {
    return this.post<Tracking>(
      `/advanced-tracking/document/salesreturn?document_code=${typed(documentCode)}&document_type=${documentType}`,
      {},
      this.inventories,
    );
  }

  /**
   * This base takes the place of `products` for a single request. Nothing is put between its
   * parts, so the base URL and the version have to bring their own slashes.
   */
  private get inventories() {
    return { base: `${this.getBaseUrl()}${this.getApiVersion()}inventories` };
  }

  /** Every look-up by barcode goes through here. */
  private async byBarcode<Found extends Product[] | null>(barcode: string, ask: (code: string) => Promise<Result<Found>>) {
    const answer = await ask(barcode);
    // A code counts as unknown if the answer is empty or its error says missing; other failures
    // are returned without a second request. For 731200000414 the other form is 0731200000414, and
    // the reverse. Where there is no other form, the first answer stands.
    const isUnknown = answer.success ? !answer.data?.length : isMissing(answer.error);
    const other = otherBarcodeForm(barcode);
    return isUnknown && other ? ask(other) : answer;
  }

  private async firstWithNames(answer: Result<Product[] | null | undefined>): Promise<Result<Product>> {
    if (!answer.success) return answer;
    const product = answer.data?.[0];
    if (!product) return failed(getFallbackErrorMessageByCode(AppConstants.ProductNotFound));
    // The helpers write onto `product`, one after the other. Their outcome isn't looked at here,
    // so a tax look-up that fails merely leaves `salesTaxName` unset.
    await addTaxNames(product);
    await addAccountNames(product);
    await addWithholdingName(product);
    if (product.tariffOrServiceCodeMalaysia && product.offeringType === ZelkProductOfferingType.SERVICES) {
      // The service code is used as a search text and the first hit is taken. Without a hit, or
      // when the request fails, the description stays unset.
      const service = (await this.getTariffServiceCodes(TariffServiceType.SERVICE, product.tariffOrServiceCodeMalaysia)).data?.content?.[0];
      if (service) product.serviceDescription = service.description;
    }
    return { ...answer, data: product };
  }
}
