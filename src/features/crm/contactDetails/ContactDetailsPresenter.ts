/*
 * Loads a contact and its activities, deletes the contact, and pages through its deals. The first
 * presenter reports to the screen through its view, the second is a list of its own with its own
 * question. Activities and deals fail silently, so the screen has to show their failures by its
 * own means.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import { CRMRepository } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import type { Activity, CountedPage, Deal } from '../data/records';

interface ContactDetailsView {
  setContactData(contact: CrmContact): void;
  /** Nothing while they are loaded. */
  setActivityData(activities?: Activity[]): void;
  contactDeleted(): void;
}

export class ContactDetailsPresenter extends Presenter<ContactDetailsView> {
  private readonly repository = new CRMRepository();

  /** The contact itself was handed over. */
  open(id: number) {
    this.fetchContact(id, 'only');
    this.fetchActivities(id);
  }

  /** Until it has come, the old contact can't be edited again. Should it fail, the contact stays as it is shown. */
  fetchContact(id: number, catchesUp: true | 'only' = true) {
    this.load(() => this.repository.getContactByContactIdNew(id), this.view.setContactData, { loader: 'always', catchesUp });
  }

  fetchActivities(id: number) {
    // Clears the old rows before asking, which the view takes as loading. An answer without data
    // becomes an empty list, so that "none" and "not yet" stay apart.
    this.view.setActivityData(undefined);
    // The key sets this load apart from that of the contact, and the screen uses it to offer a
    // retry for the activities alone.
    this.load(
      () => this.repository.getContactActivities(id),
      ({ data }) => this.view.setActivityData(data ?? []),
      { key: 'activities', loader: 'never', onError: 'silent', catchesUp: true },
    );
  }

  deleteContact(id: number) {
    return this.send(() => this.repository.deleteContactNew(id), this.view.contactDeleted);
  }
}

export class ContactDealsPresenter extends ListPresenter<Deal, { contactId: number }, CountedPage<Deal>> {
  private readonly repository = new CRMRepository();
  protected readonly options: ListOptions = { firstPage: 1, limit: 10, fixedLimit: true, onError: 'silent' };

  getPage({ contactId, page }: { contactId: number } & PageQuery) {
    // The page size isn't passed on, so the repository must ask for 10 a page as well. Otherwise
    // the end of the list would be reckoned wrongly.
    return this.repository.getContactDealsNew(contactId, page);
  }

  protected read({ data, number_of_records }: CountedPage<Deal>, { page, limit }: PageQuery) {
    // With 23 deals, page 2 covers 20 and more follow, while page 3 covers 30 and is the last.
    // Without a count the list ends after its first page.
    return { rows: data ?? [], last: page * limit >= (number_of_records ?? 0) };
  }
}
