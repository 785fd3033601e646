import { outdatedDecision } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { UnheardDecisions } from '@/core/errors/UnheardDecisions';
import { openStoredFile } from '@/core/files/openStoredFile';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { mapped, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { ELeavesRepository } from '../data/ELeavesRepository';
import type { LeaveApplication, LeaveDecision, LeaveDocument, LeaveModule, LeavePage, LeaveStatus } from '../data/leaveRecords';
import { readLeavePage } from '../data/queries';

type Question = { moduleName: LeaveModule; status: LeaveStatus };
type Answer = LeavePage<LeaveApplication>;

/** All that a decision rests on, to be compared. */
function askedFor({ leaveTypeDetails, leaveReason, documents, ...leave }: LeaveApplication) {
  const { fromDate, fromDateHalf, fromDateAmPmID, toDate, toDateHalf, toDateAmPmID, duration } = leave;
  const days = [fromDate, fromDateHalf, fromDateAmPmID, toDate, toDateHalf, toDateAmPmID, duration];
  return [days, leaveTypeDetails?._id, leaveReason, documents?.map(({ relativePath }) => relativePath)];
}

export class LeavesScreenPresenter extends ListPresenter<LeaveApplication, Question, Answer, { callbackRefresh(): void }> {
  private readonly repository = new ELeavesRepository();
  private readonly unheardDecisions = new UnheardDecisions<LeaveDecision['status']>();
  protected readonly options: ListOptions = { firstPage: 1, limit: 10, fixedLimit: true, onError: displayError };

  getPage({ moduleName, page, status }: Question & PageQuery, showCached: (answer: Answer) => void) {
    return this.repository.getLeavesList(moduleName, page, status, (data) => showCached({ data }));
  }

  protected read(answer: Answer, asked: PageQuery) {
    return readLeavePage(answer, asked);
  }

  /** The employee can still edit the request, and others decide too: what was decided is what the panel showed. */
  updateLeaves(seen: LeaveApplication, status: LeaveDecision['status']) {
    const { _id } = seen;
    const findAmong = async (group: LeaveStatus) => {
      const found = await this.repository.getApplicationList(group, 1, 1000, 'requests');
      return mapped(found, (leaves) => leaves.find((leave) => leave._id === _id));
    };
    const decide = async (): Promise<Result<unknown>> => {
      const waiting = await findAmong('pending');
      if (!waiting.success) return waiting;
      const newest = waiting.data;
      if (newest && isSameInput(askedFor(newest), askedFor(seen))) {
        return this.unheardDecisions.send(_id, status, () => this.repository.updateLeaves({ application_ids: [_id], status }));
      }
      if (!newest && this.unheardDecisions.has(_id, status)) {
        const recorded = await findAmong(status);
        if (!recorded.success || recorded.data) return recorded;
      }
      this.onChanged();
      return outdatedDecision(!!newest);
    };
    return this.send(decide, () => this.drop(_id));
  }

  cancelLeaves(id: string) {
    return this.send(
      () => this.repository.cancelLeaves(id),
      () => this.drop(id),
      { onError: 'silent' },
    );
  }

  openFile(document: LeaveDocument) {
    return this.send(() => openStoredFile(document), undefined, { onError: displayError });
  }

  /** The server's pages have moved, and so have the dashboard's totals. */
  readonly onChanged = () => {
    this.reload();
    this.view.callbackRefresh();
  };

  private drop(id: string) {
    this.changeRows((rows) => rows.filter(({ _id }) => _id !== id));
    this.onChanged();
  }
}
