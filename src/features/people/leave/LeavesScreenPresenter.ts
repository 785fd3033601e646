import { displayError } from '@/core/errors/showErrors';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { ELeavesRepository } from '../data/ELeavesRepository';
import type { LeaveApplication, LeaveDecision, LeaveDocument, LeaveModule, LeavePage, LeaveStatus } from '../data/leaveRecords';
import { readLeavePage } from '../data/queries';
import { openLeaveDocument } from './openLeaveDocument';

type Question = { moduleName: LeaveModule; status: LeaveStatus };
type Answer = LeavePage<LeaveApplication>;

export class LeavesScreenPresenter extends ListPresenter<LeaveApplication, Question, Answer, { callbackRefresh(): void }> {
  private readonly repository = new ELeavesRepository();
  protected readonly options: ListOptions = { firstPage: 1, limit: 10, fixedLimit: true, onError: displayError };

  getPage({ moduleName, page, status }: Question & PageQuery, showCached: (answer: Answer) => void) {
    return this.repository.getLeavesList(moduleName, page, status, (data) => showCached({ data }));
  }

  protected read(answer: Answer, asked: PageQuery) {
    return readLeavePage(answer, asked);
  }

  updateLeaves(id: string, status: LeaveDecision['status']) {
    return this.send(
      () => this.repository.updateLeaves({ application_ids: [id], status }),
      () => this.drop(id),
    );
  }

  cancelLeaves(id: string) {
    return this.send(
      () => this.repository.cancelLeaves(id),
      () => this.drop(id),
      { onError: 'silent' },
    );
  }

  openFile(document: LeaveDocument) {
    return this.send(() => openLeaveDocument(document), undefined, { onError: displayError });
  }

  /** The server's pages have moved, and so have the dashboard's totals. */
  readonly onChanged = () => {
    this.refresh();
    this.view.callbackRefresh();
  };

  private drop(id: string) {
    this.changeRows((rows) => rows.filter(({ _id }) => _id !== id));
    this.onChanged();
  }
}
