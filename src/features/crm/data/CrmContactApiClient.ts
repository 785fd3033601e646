/*
 * Reads and writes persons and organisations, which share one path and are told apart by `type`.
 * The methods that save organisations just pass on to those for contacts, so the body's `type` has
 * to be right. The lists for forms come in one request, while `getContactList` goes page by page.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { CrmContact, CrmContactBody, CrmContactType, CrmLabel, ImportedContact } from './CrmContact';
import { contactsKey, crmPageSize, isFirstPage, newestPage } from './queries';
import type { CrmPage, Rows } from './records';

const unread = { mayBeEmpty: true };

export class CrmContactApiClient extends BaseApiClient {
  getPath() {
    return 'crm/contacts';
  }

  getDashboardContactCount() {
    return this.get<{ organization?: number | string | null; person?: number | string | null }[]>('/dashboard/contact_counts', { list: true });
  }

  getListOfContacts() {
    return this.getByQuery<Rows<CrmContact>>(queryOf({ limit: 1000, type: 'person' }));
  }

  getListOfOrganisations() {
    // Sends no limit, unlike the list of persons, so the number of rows is left to the server.
    return this.getByQuery<Rows<CrmContact>>(queryOf({ type: 'organization' }));
  }

  getListOfLabels() {
    // The answer may be null, which CRMRepository turns into an empty list.
    return this.get<CrmLabel[] | null>('/labels', { list: true, mayBeEmpty: true });
  }

  createContact(body: CrmContactBody) {
    return this.post<unknown>('', body, unread);
  }

  createOrganisation(body: CrmContactBody) {
    return this.createContact(body);
  }

  updateContact(id: number, body: CrmContactBody) {
    return this.put<unknown>(`/${id}`, body, unread);
  }

  updateOrganization(id: number, body: CrmContactBody) {
    return this.updateContact(id, body);
  }

  getContactList(page: number, type?: CrmContactType, limit = crmPageSize) {
    // `contactsKey` gets the same page and type with which CRMRepository loads the copy.
    return this.getByQuery<CrmPage<CrmContact>>(queryOf({ type, ...newestPage(limit, page) }), {
      cacheAs: contactsKey(page, type),
      cacheIf: isFirstPage,
    });
  }

  deleteContact(id: number) {
    return this.remove<unknown>(`/${id}`);
  }

  getContactByContactId(id: number) {
    return this.get<CrmContact>(`/${id}`, { needs: 'id' });
  }

  importContacts(list: ImportedContact[]) {
    return this.post<unknown>('/import', list, unread);
  }
}
