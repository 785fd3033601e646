/*
 * Builds the requests for one type of document, taking paths, field names and cache names from the
 * design given to the constructor. Most requests go out below the design's own path, while those
 * for goods records set a base of their own. Subclasses choose the design and add what is special
 * to their type.
 */
import type { SegmentType } from '@/core/constants/AppModules';
import { getCurrentTimeInMilliSeconds } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf, typed } from '@/core/network/requests';
import type { BusinessDocument, LinkedDocument, PaymentEntry } from '../BusinessDocument';
import type { DocumentDesign } from '../DocumentDesign';
import type { DocumentSummary } from '../DocumentSummary';
import type { GoodsRecord } from '../GoodsSide';
import { isFirstPage } from './pages';

/** The search text is as it was typed; the query and the custom-field filter go out as they are. */
export type ListArguments = [limit: number, page: number, query?: string, search?: string, sort?: string, sortDir?: string, customField?: string];

export type Interval = keyof typeof SegmentType;

const inCountry = { countryPrefix: true };

/** The requests of one type of document. Details, payments and goods records are the same in every country; all else goes to the organisation's. */
export class DocumentApiClient extends BaseApiClient {
  constructor(readonly design: DocumentDesign) {
    super();
  }

  getPath() {
    return this.design.path;
  }

  create(document: BusinessDocument) {
    return this.post<BusinessDocument>('', document, inCountry);
  }

  update(id: number | string, document: BusinessDocument) {
    // The field is read from the design because it isn't fixed for all types, unlike the "content"
    // of a deletion.
    return this.put<BusinessDocument>(`/${id}`, document, { ...inCountry, field: this.design.updateField });
  }

  delete(id: number | string) {
    return this.remove<unknown>(`/${id}`, undefined, { ...inCountry, field: 'content' });
  }

  getList(...[limit, page, query = '', search = '', sort, sortDir, customfield]: ListArguments) {
    // The query is part of the cache name, so each filter has its own copy. A design without a
    // cached list gives no name. Whoever reads the copy must build the name in the same way, as
    // `DocumentRepository.getList` does.
    const { list } = this.design.cache;
    const question = queryOf({ limit, page, query, sort, sortDir, search: typed(search), customfield });
    return this.get<Page<BusinessDocument>>(question, { ...inCountry, cacheAs: list && list + query, cacheIf: isFirstPage });
  }

  getSummary() {
    return this.get<unknown>('', inCountry);
  }

  /**
   * Without a contact the question ends in `contactCode=null`, written out as a word. The question
   * holds the current time and so changes from call to call, which is why the copy is kept under
   * the fixed name from the design.
   */
  getIntervalSummary(interval: Interval, contactCode: string | null = null) {
    const question = `?epoch=${getCurrentTimeInMilliSeconds()}&interval=${interval}&contactCode=${contactCode}`;
    return this.get<DocumentSummary>(`/report/overview${question}`, { ...inCountry, cacheAs: this.design.cache.summary });
  }

  getDocument(id: number | string) {
    return this.get<unknown>(`/${id}`, inCountry);
  }

  getDocumentDetails(code: string) {
    return this.get<BusinessDocument>(`/code/${code}/details`);
  }

  /** Documents of this type that were made from another one; `part` names the type of that. */
  getLinked(part: string, sourceCode: string) {
    return this.get<LinkedDocument[]>(part + sourceCode, { ...inCountry, list: true });
  }

  /**
   * The design must have `payments`, since their `part` begins the path. The name of the parameter
   * that carries `code` comes from the design's `codeKey`.
   */
  deletePayment({ documentCode, uid }: PaymentEntry, code: string) {
    const { payments, codeKey } = this.design;
    return this.remove<unknown>(`${payments?.part}${queryOf({ paymentCode: documentCode, [codeKey]: code, uid })}`, '');
  }

  /**
   * A design with `receiptsOf` has goods receipts, asked for by code and that document type; any
   * other has fulfilments, asked for by code alone.
   */
  getGoodsRecords<Goods = GoodsRecord>(code: string) {
    const { receiptsOf } = this.design.goods;
    return receiptsOf
      ? this.getGoodReceiptDetails<Goods>(code, receiptsOf)
      : this.get<Goods[]>(`products/fulfillment/documentCode/${code}`, { ...this.elsewhere(), list: true });
  }

  getGoodReceiptDetails<Goods = GoodsRecord>(code: string, documentType: string) {
    return this.get<Goods[]>(`orders/purchase/receipt?documentCode=${code}&documentType=${documentType}`, { ...this.elsewhere(), list: true });
  }

  /** `suffix` is the finished query that names the record. */
  deleteGoodsRecord(suffix: string, path = this.design.goods.deleteAt) {
    // The two are joined with nothing between them, so the suffix must bring its own separator.
    return this.remove<unknown>(path + suffix, undefined, this.elsewhere());
  }

  /**
   * Goods records don't lie below the path of a document type. This base ends at the API version,
   * and parts such as `orders/purchase/receipt` follow it.
   */
  private elsewhere() {
    return { base: this.getBaseUrl() + this.getApiVersion() };
  }
}
