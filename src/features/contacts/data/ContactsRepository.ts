import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import type { Caching } from '@/core/network/BaseApiClient';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import type { Contact, StoredContact } from './Contact';
import { ContactApiClient, contactsCacheKey, deducteeCacheKey } from './ContactApiClient';
import { NetworkConstants, type SearchParams } from './NetworkConstants';
import type { DeducteeType, TDSRate, TDSRateQuery } from './tdsRecords';

const { defaultLimit, defaultPage, page0 } = NetworkConstants;

export class ContactsRepository extends BaseRepository {
  private readonly client = new ContactApiClient();
  private readonly tenants = new TenantApiClient();

  getContactsList(page: number, search: string, limit: number, cacheCallback?: (page: Page<StoredContact>) => void) {
    if (page === page0) this.loadCache(contactsCacheKey(search), cacheCallback);
    return this.client.getContacts(search, page, limit);
  }

  getContacts({ query = '', page, limit, cacheCallback }: SearchParams<Page<StoredContact>>) {
    this.loadCache(contactsCacheKey(query), cacheCallback);
    return this.client.getContacts(query, page || defaultPage, limit || defaultLimit);
  }

  search(params: SearchParams<Page<StoredContact>>) {
    return this.getContacts(params);
  }

  create(contact: Contact) {
    return this.saveContact(contact);
  }

  getContactsOpeningBalance<Row = StoredContact>(limit: number, page: number, includeOpeningAmounts: boolean, caching?: Caching) {
    return this.client.getContactsOpeningBalance<Row>(limit, page, includeOpeningAmounts, caching);
  }

  getContactByCode(code: string) {
    return this.client.getContactByCode(code);
  }

  saveContact(contact: Contact) {
    return this.client.saveContact(contact);
  }

  deleteContact(id: number) {
    return this.client.deleteContact(id);
  }

  getDefaultAccountsForFinance(tenantId: number) {
    return this.tenants.getDefaultAccountsForFinance(tenantId);
  }

  getTDSDeducteeTypes(params: SearchParams, cacheCallback?: (page: Page<DeducteeType>) => void) {
    this.loadCache(deducteeCacheKey(params.query), cacheCallback);
    return this.client.getAllTDSDeducteeTypes(params);
  }

  saveDeducteeType(type: DeducteeType) {
    return this.client.saveDeducteeType(type);
  }

  deleteTDSDeducteeType(types: string[]) {
    return this.client.deleteTDSDeducteeType(types);
  }

  getTDSRateDetails(query: TDSRateQuery) {
    return this.client.getTDSRateDetails(query);
  }

  getTDSRates(params: SearchParams) {
    return this.client.getTDSRates(params);
  }

  saveTDSRate(rate: TDSRate) {
    return this.client.saveTDSRate(rate);
  }

  deleteTDSRate(ids: number[]) {
    return this.client.deleteTDSRate(ids);
  }
}
