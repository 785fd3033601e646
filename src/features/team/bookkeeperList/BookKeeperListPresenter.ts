/*
 * Loads the pages of a bookkeeper list and sends status changes and invites for its records.
 * ListPresenter supplies the list and its paging, for which getPage, read and searchedTexts are
 * the parts filled in here; results reach the screen through the view's methods.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { type Page, type PageQuery, readPage } from '@/core/lists/PagedList';
import { bookKeeperPageSize } from '../data/BookKeeperApiClient';
import { BookKeeperRepository } from '../data/BookKeeperRepository';
import type { BookKeeperListType, BookKeeperRecord } from '../data/bookKeeperRecords';

export type Status = 'ACTIVE' | 'INACTIVE';

interface Question {
  type: BookKeeperListType;
  search: string;
}

interface BookKeeperListView {
  onPageLoaded(records: BookKeeperRecord[], isFirst: boolean): void;
  showMayManageClients(mayManage: boolean): void;
  onStatusChanged(status: Status): void;
  onInvitesSent(): void;
}

const silently = { onError: 'silent' } as const;

export class BookKeeperListPresenter extends ListPresenter<BookKeeperRecord, Question, Page<BookKeeperRecord>, BookKeeperListView> {
  private readonly repository = new BookKeeperRepository();
  protected readonly options: ListOptions = { limit: bookKeeperPageSize, fixedLimit: true, ...silently };

  /**
   * The search text isn't passed on to the repository; the texts to search in come from
   * searchedTexts.
   */
  getPage({ type, page }: Question & PageQuery) {
    return this.repository.getBookKeeperList(type, page);
  }

  /**
   * A failed request counts as not being allowed to manage clients.
   */
  getTeamDetail() {
    this.load(
      () => this.repository.getTeamDetail(),
      ({ manageClient }) => this.view.showMayManageClients(!!manageClient),
      { key: 'own', loader: 'never', onError: () => this.view.showMayManageClients(false) },
    );
  }

  updateStatus({ id, bkTeamId }: BookKeeperRecord, status: Status) {
    // A team member goes by bkTeamId where there is one, a client by id: with id 5 and bkTeamId 9
    // the call gets 9 in a TEAM list and 5 in a CLIENT list.
    const { type } = this.list.get().question;
    return this.send(
      () => this.repository.updateStatus(type === 'TEAM' ? (bkTeamId ?? id) : id, type, status),
      () => this.view.onStatusChanged(status),
      silently,
    );
  }

  resendInvites(records: BookKeeperRecord[]) {
    return this.send(() => this.repository.resendInvites(records.map(({ id, bkTeamId }) => bkTeamId ?? id)), this.view.onInvitesSent, silently);
  }

  /**
   * Pages count from 0. The screen gets the records of each page here, so that it can match its
   * selection with them.
   */
  protected read(answer: Page<BookKeeperRecord>, { page }: PageQuery) {
    this.view.onPageLoaded(answer.content, page === 0);
    return readPage(answer);
  }

  protected searchedTexts({ fullName }: BookKeeperRecord) {
    return [fullName];
  }
}
