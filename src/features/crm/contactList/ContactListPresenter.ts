import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { noneIfMissing } from '@/core/network/result';
import { CRMRepository } from '../data/CRMRepository';
import type { CrmContact, CrmContactType } from '../data/CrmContact';
import { crmPageSize } from '../data/queries';
import type { CrmPage } from '../data/records';

interface ContactQuestion {
  /** Both types without it. */
  type?: CrmContactType;
  search: string;
}

const linksOf = ({ organization, organization_id, persons }: CrmContact) =>
  String([organization?.id ?? organization_id, ...(persons ?? []).map((person) => person.id)]);

export class ContactListPresenter extends ListPresenter<CrmContact, ContactQuestion, CrmPage<CrmContact>> {
  private readonly repository = new CRMRepository();
  protected readonly options: ListOptions = { firstPage: 1, limit: crmPageSize, keepsRows: true };

  /** The copy of last time is no newer than the rows held, and would bring back a contact that was just deleted. */
  getPage({ page, limit, type }: ContactQuestion & PageQuery, showCached: (page: CrmPage<CrmContact>) => void) {
    return this.repository.getContactListNew(page, type, this.held.length ? undefined : showCached, limit);
  }

  protected read({ data, paginationInfo }: CrmPage<CrmContact>, { page, limit }: PageQuery) {
    const rows = data ?? [];
    return { rows, last: (page - 1) * limit + rows.length >= (paginationInfo?.totalRecords ?? 0) };
  }

  protected searchedTexts({ name }: CrmContact) {
    return [name];
  }

  chooseType(type?: CrmContactType) {
    if (type !== this.list.get().question.type) this.changeRows(() => []);
    this.ask({ type });
  }

  /** Shows a contact as it is now where it stands. The server would begin the list with it, and all others would move. */
  renewContact(id: number) {
    const read = async () => noneIfMissing(await this.repository.getContactByContactIdNew(id), null);
    const replace = (newest: CrmContact | null) => {
      const before = this.held.find((row) => row.id === id);
      this.changeRows((rows) => rows.flatMap((row) => (row.id === id ? (newest ?? []) : row)));
      // An organization or a person that the form has created for it belongs in the list too.
      if (before && newest && linksOf(before) !== linksOf(newest)) this.reload();
    };
    return this.send(read, replace, { onError: this.reloadCovered });
  }

  deleteContact(id: number) {
    const then = () => {
      this.changeRows((rows) => rows.filter((row) => row.id !== id));
      this.reload();
    };
    return this.send(() => this.repository.deleteContactNew(id), then);
  }
}
