/*
 * Stands between its callers and two API clients, and adds cached pages to the list calls. Those
 * look in the cache under the key functions that the client stores with, then return the server's
 * answer, so a caller can receive a page twice: through the callback and as the result. The other
 * calls are handed on to a client.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import type { Contact, StoredContact } from './Contact';
import { ContactApiClient, contactsCacheKey, deducteeCacheKey } from './ContactApiClient';
import { NetworkConstants, type SearchParams } from './NetworkConstants';
import type { DeducteeType } from './tdsRecords';

const { defaultLimit, defaultPage, page0 } = NetworkConstants;

export class ContactsRepository extends BaseRepository {
  /**
   * Both clients must stay above the forwarded fields: class fields are set in order, and those
   * below read them at once.
   */
  private readonly client = new ContactApiClient();
  private readonly tenants = new TenantApiClient();

  readonly getContactsOpeningBalance = forwarded(this.client, 'getContactsOpeningBalance');
  readonly getContactByCode = forwarded(this.client, 'getContactByCode');
  readonly saveContact = forwarded(this.client, 'saveContact');
  readonly deleteContact = forwarded(this.client, 'deleteContact');
  readonly getDefaultAccountsForFinance = forwarded(this.tenants, 'getDefaultAccountsForFinance');
  readonly saveDeducteeType = forwarded(this.client, 'saveDeducteeType');
  readonly deleteTDSDeducteeType = forwarded(this.client, 'deleteTDSDeducteeType');
  readonly getTDSRateDetails = forwarded(this.client, 'getTDSRateDetails');
  readonly getTDSRates = forwarded(this.client, 'getTDSRates');
  readonly saveTDSRate = forwarded(this.client, 'saveTDSRate');
  readonly deleteTDSRate = forwarded(this.client, 'deleteTDSRate');

  getContactsList(page: number, search: string, limit: number, cacheCallback?: (page: Page<StoredContact>) => void) {
    // The cache holds first pages only; without this check, page 1 could be shown with the rows of
    // page 0.
    if (page === page0) this.loadCache(contactsCacheKey(search), cacheCallback);
    return this.client.getContacts(search, page, limit);
  }

  getContacts({ query = '', page, limit, cacheCallback }: SearchParams<Page<StoredContact>>) {
    this.loadCache(contactsCacheKey(query), cacheCallback);
    // A missing limit, and also a limit of 0, becomes 10 rows.
    return this.client.getContacts(query, page || defaultPage, limit || defaultLimit);
  }

  search(params: SearchParams<Page<StoredContact>>) {
    return this.getContacts(params);
  }

  create(contact: Contact) {
    // A contact that already has an id is updated, as in any save.
    return this.saveContact(contact);
  }

  getTDSDeducteeTypes(params: SearchParams, cacheCallback?: (page: Page<DeducteeType>) => void) {
    // A missing query gives the same key as an empty one, here and in the client, so both mean the
    // plain list.
    this.loadCache(deducteeCacheKey(params.query), cacheCallback);
    return this.client.getAllTDSDeducteeTypes(params);
  }
}
