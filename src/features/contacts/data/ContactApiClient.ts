/*
 * Builds the requests for contacts and the lists kept beside them, and types the answers. The
 * paged searches turn their arguments into a query through `pageQuery`; two of them also name a
 * cache key for page 0, which ContactsRepository reads back with the same key functions. Numbers
 * too long for JavaScript are quoted before an answer is parsed and lose their quotes again when a
 * contact is saved, so both halves must change together.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { BaseApiClient, type Caching } from '@/core/network/BaseApiClient';
import type { RequestConfig } from '@/core/network/HttpClient';
import { queryOf, typed } from '@/core/network/requests';
import { answered, type Success } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessUnit, Contact, StoredContact } from './Contact';
import { quoteLongNumbers, unquoteLongNumbers } from './longNumbers';
import { NetworkConstants, type SearchParams } from './NetworkConstants';
import { NOTDSDeductionReasonIndia, type NoDeductionReason } from './taxClassifications';
import type { DeducteeType, TDSRate, TDSRateQuery } from './tdsRecords';

const { defaultLimit, defaultPage, page0 } = NetworkConstants;
const active = { query: 'status=ACTIVE' };

/** A search has a cached page of its own, beside that of the plain list. */
export const contactsCacheKey = (search = '') => CacheConstants.ContactAPiClient.getContacts + search;
export const deducteeCacheKey = (search = '') => CacheConstants.Taxes.Deductee + search;

/** Customers and vendors, and what the server keeps beside them: business units and India's TDS masters. */
export class ContactApiClient extends BaseApiClient {
  /**
   * The prefix follows the signed-in organisation, so it is worked out at each call: India gets
   * `contacts/in`, the United States plain `contacts`.
   */
  getPath() {
    return `contacts${TokenManager.shared().getPrefixUsingIdToken()}`;
  }

  getRequestConfig(): RequestConfig {
    // This has to run on the raw text. Parsing 9171234567890123 first would round it, as it lies
    // above 2^53, and quoting it afterwards couldn't bring the digits back.
    return { ...super.getRequestConfig(), beforeParsing: quoteLongNumbers };
  }

  getContacts(search: string, page: number, limit: number) {
    // `queryOf` joins values as they are, which lets this one value carry two further parameters
    // behind the status.
    const query = pageQuery(search, page, limit, { query: 'status=ACTIVE&includeOweAmounts=true&includeOpeningAmounts=true' });
    // Later pages get no key, so they can't overwrite the cached first page.
    return this.get<Page<StoredContact>>(query, { cacheAs: page === page0 ? contactsCacheKey(search) : undefined });
  }

  getContactsOpeningBalance<Row = StoredContact>(limit: number, page: number, includeOpeningAmounts: boolean, caching?: Caching) {
    return this.get<Page<Row>>(`?limit=${limit}&page=${page}&includeOpeningAmounts=${includeOpeningAmounts}`, caching);
  }

  getContactByCode(code: string) {
    return this.get<StoredContact>(`/code/${typed(code)}`, { needs: 'id' });
  }

  getContactListByCodes(codes: string[]) {
    return this.post<StoredContact[]>('/codes', codes, { list: true, looksUp: true });
  }

  saveContact(contact: Contact) {
    // The quotes can only be dropped in the finished text, so the contact is serialised here. A
    // quote typed into a name is already escaped by then, so the pattern can't match inside it.
    const body = unquoteLongNumbers(JSON.stringify(contact));
    // A missing id, or an id of 0, makes this a creation.
    return contact.id ? this.put<StoredContact>(`/${contact.id}`, body) : this.post<StoredContact>('', body);
  }

  deleteContact(id: number) {
    return this.remove<unknown>(`/${id}`, undefined, { field: 'content' });
  }

  getBusinessUnits(search: string, page: number, limit: number) {
    const order = { sortDir: 'desc', sort: 'businessUnitName', start: '0', dir: 'desc' };
    return this.get<Page<BusinessUnit>>(`/businessunits${pageQuery(search, page, limit, order)}`);
  }

  getTDSDeducteeTypes(search: string, page: number, limit: number = defaultLimit) {
    return this.get<Page<DeducteeType>>(`/tds-deductee${pageQuery(search, page, limit, active)}`);
  }

  /** As `getTDSDeducteeTypes`, and keeps the first page for the next time. */
  getAllTDSDeducteeTypes({ query = '', page = defaultPage, limit }: SearchParams) {
    const cacheAs = page === page0 ? deducteeCacheKey(query) : undefined;
    // `||` also turns a limit of 0 into the default of 10.
    return this.get<Page<DeducteeType>>(`/tds-deductee${pageQuery(query, page, limit || defaultLimit, active)}`, { cacheAs });
  }

  saveDeducteeType({ code, type }: DeducteeType) {
    return this.post<DeducteeType>('/tds-deductee', { code, type });
  }

  deleteTDSDeducteeType(types: string[]) {
    return this.remove<unknown>('/tds-deductee', types);
  }

  async getNoTDSDeductionReason(): Promise<Success<NoDeductionReason[]>> {
    // Asks no server, yet answers like the other calls. The texts are looked up at each call and
    // put into copies, so the table keeps its keys.
    return answered(NOTDSDeductionReasonIndia.map((reason) => ({ ...reason, name: strings(reason.name) })));
  }

  getTDSRateDetails({ deducteeType, documentDate, natureOfPayment, resident }: TDSRateQuery) {
    // A missing type or nature is sent as empty text. The date goes out unencoded, so it must hold
    // nothing that has a meaning in a query; 01-04-2026 is fine.
    const pairs = { deducteeType: typed(deducteeType ?? ''), documentDate, natureOfPayment: typed(natureOfPayment ?? ''), resident: String(resident) };
    return this.get<{ tdsRate?: number }>(`/tds-rate-detail${queryOf(pairs)}`);
  }

  getTDSRates({ query = '', page = defaultPage, limit }: SearchParams) {
    return this.get<Page<TDSRate & { id: number }>>(`/tds-rate${pageQuery(query, page, limit || defaultLimit, active)}`);
  }

  saveTDSRate(rate: TDSRate) {
    if (__DEV__) console.debug(rate.id ? 'tds rate updated' : 'tds rate added');
    // The id travels in the body here, whereas a contact's id is part of the path.
    return rate.id ? this.put<unknown>('/tds-rate', rate, { mayBeEmpty: true }) : this.post<unknown>('/tds-rate', rate, { mayBeEmpty: true });
  }

  deleteTDSRate(ids: number[]) {
    return this.remove<unknown>('/tds-rate', ids);
  }
}

/**
 * Typed text must pass through `typed`: R&D becomes `R%26D`, while a bare ampersand would start a
 * new parameter. A key in `more` replaces a limit, page or search of the same name.
 */
function pageQuery(search: string, page: number, limit: number, more: Record<string, string>) {
  return queryOf({ limit: String(limit), page: String(page), search: typed(search), ...more });
}
