import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { answered, failed, noneIfMissing, noneIfRefused, type Result } from '@/core/network/result';
import type { BusinessDocument, PaymentEntry } from '../BusinessDocument';
import { documentDesigns } from '../DocumentDesign';
import type { DocumentSummary } from '../DocumentSummary';
import type { GoodsRecord } from '../GoodsSide';
import { namedAccountLine, namedProductLine } from '../storedLines';
import { RepositoryWithAttachments } from './AttachmentsRepository';
import { DocumentApiClient, type Interval, type ListArguments } from './DocumentApiClient';
import { onlyPages } from './pages';

/** What screens ask about one type of document. */
export class DocumentRepository extends RepositoryWithAttachments {
  readonly getSummary = forwarded(() => this.apiClient, 'getSummary');
  readonly deleteDocument = forwarded(() => this.apiClient, 'delete');
  readonly deleteFRGRecord = forwarded(() => this.apiClient, 'deleteGoodsRecord');

  constructor(readonly apiClient: DocumentApiClient) {
    super(apiClient.design.attachments);
  }

  get design() {
    return this.apiClient.design;
  }

  /** The copy is that of the last summary, whichever interval it had. */
  getIntervalSummary(interval: Interval, contactCode?: string | null, cacheCallback?: (summary: DocumentSummary) => void) {
    this.loadCache(this.design.cache.summary, cacheCallback);
    return this.apiClient.getIntervalSummary(interval, contactCode);
  }

  getList(...[limit, page, query = '', search, sort, sortDir, customField, cacheCallback]: [...ListArguments, ((page: Page<BusinessDocument>) => void)?]) {
    const { list } = this.design.cache;
    if (page === 0 && list) this.loadCache(list + query, onlyPages(cacheCallback));
    return this.apiClient.getList(limit, page, query, search, sort, sortDir, customField);
  }

  create({ request }: { request: BusinessDocument }) {
    return this.apiClient.create(request);
  }

  update({ id, request }: { id: number | string; request: BusinessDocument }) {
    return this.apiClient.update(id, request);
  }

  /** The whole document with the names on its lines. It opens also when its attachments or what was made from it can't be loaded, and tells the latter. */
  async getDocumentData(code: string): Promise<Result<BusinessDocument>> {
    const details = await this.apiClient.getDocumentDetails(code);
    if (!details.success || !details.data) return details;
    const [links, attachments] = await Promise.all([this.getLinks(code), this.getAttachments(details.data.id)]);
    return {
      ...details,
      data: { ...details.data, ...(links.data ?? { linksUnknown: true }), attachments: attachments.data, ...this.namedLines(details.data) },
    };
  }

  /** As it is now, for a save that rests on it: with all that was made from it, or not at all. */
  async getNewest(code: string): Promise<Result<BusinessDocument>> {
    const [details, links] = await Promise.all([this.apiClient.getDocumentDetails(code), this.getLinks(code)]);
    if (!details.success) return details;
    if (!details.data.id || details.data[this.design.codeKey] !== code) return failed(getFallbackErrorMessageByCode(404));
    return links.success ? answered({ ...details.data, ...links.data, ...this.namedLines(details.data) }) : links;
  }

  /** What was made from a document of this type. A server that refuses to tell has none for this user. */
  async getLinks(code: string): Promise<Result<Pick<BusinessDocument, 'linkedSalesInvoices' | 'linkedDocument'>>> {
    const { links } = this.design;
    if (!links) return answered({});
    const answer = noneIfRefused(await new DocumentApiClient(documentDesigns[links.type]).getLinked(links.part, code), []);
    if (!answer.success) return answer;
    return answered(answer.data.length ? { [links.into]: answer.data } : {});
  }

  /** Answers nothing, and asks nobody, for a kind of payment that this type of document doesn't have. */
  async deletePayment(payment: PaymentEntry, paymentType: string, code: string): Promise<Result<unknown> | undefined> {
    return this.design.payments?.kinds.some((kind) => kind === paymentType) ? this.apiClient.deletePayment(payment, code) : undefined;
  }

  /** Its fulfilments, or its goods receipts, and those of linked documents. */
  async getFRGList(code: string): Promise<Result<GoodsRecord[]>> {
    return noneIfMissing(await this.apiClient.getGoodsRecords(code), []);
  }

  /** One repository serves both kinds of bill, so the filled list decides. */
  private namedLines(document: BusinessDocument) {
    const productsKey = this.design.linesKey === 'purchaseInvoiceAccounts' ? 'purchaseInvoiceProducts' : this.design.linesKey;
    const { [productsKey]: products, purchaseInvoiceAccounts: accounts } = document;
    if (products?.length) return { [productsKey]: products.map((line) => namedProductLine(line, this.design.type)) };
    return accounts && { purchaseInvoiceAccounts: accounts.map(namedAccountLine) };
  }
}
