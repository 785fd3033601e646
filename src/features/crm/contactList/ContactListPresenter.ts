import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { CRMRepository } from '../data/CRMRepository';
import type { CrmContact, CrmContactType } from '../data/CrmContact';
import { crmPageSize } from '../data/queries';
import type { CrmPage } from '../data/records';

interface ContactQuestion {
  /** Both types without it. */
  type?: CrmContactType;
  search: string;
}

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

  deleteContact(id: number) {
    const then = () => {
      this.changeRows((rows) => rows.filter((row) => row.id !== id));
      this.reload();
    };
    return this.send(() => this.repository.deleteContactNew(id), then);
  }
}
