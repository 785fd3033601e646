/*
 * Fetches pages of leave for the list screen and carries out what is done to a row: deciding,
 * cancelling, opening a document. Before a decision is sent, the request is looked up again and
 * compared with what the user saw. A change that succeeds removes the row at once, then reloads
 * the list and tells the screen that opened this one.
 */
import { outdatedDecision } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { openStoredFile } from '@/core/files/openStoredFile';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { ELeavesRepository } from '../data/ELeavesRepository';
import type { LeaveApplication, LeaveDecision, LeaveDocument, LeaveModule, LeavePage, LeaveStatus } from '../data/leaveRecords';
import { readLeavePage } from '../data/queries';

type Question = { moduleName: LeaveModule; status: LeaveStatus };
type Answer = LeavePage<LeaveApplication>;

/** All that a decision rests on, to be compared. */
function askedFor({ leaveTypeDetails, leaveReason, documents, ...leave }: LeaveApplication) {
  // Status is left out on purpose, as `updateLeaves` checks it separately. If the end date moves
  // and the duration becomes 4, the lists differ. Type and documents are reduced to their id and
  // paths, in order.
  const { fromDate, fromDateHalf, fromDateAmPmID, toDate, toDateHalf, toDateAmPmID, duration } = leave;
  const days = [fromDate, fromDateHalf, fromDateAmPmID, toDate, toDateHalf, toDateAmPmID, duration];
  return [days, leaveTypeDetails?._id, leaveReason, documents?.map(({ relativePath }) => relativePath)];
}

export class LeavesScreenPresenter extends ListPresenter<LeaveApplication, Question, Answer, { callbackRefresh(): void }> {
  private readonly repository = new ELeavesRepository();
  protected readonly options: ListOptions = { firstPage: 1, limit: 10, fixedLimit: true, onError: displayError };

  /**
   * Cached rows come without a wrapper and are put into the shape of a server answer, so that
   * `read` can handle both alike.
   */
  getPage({ moduleName, page, status }: Question & PageQuery, showCached: (answer: Answer) => void) {
    return this.repository.getLeavesList(moduleName, page, status, (data) => showCached({ data }));
  }

  protected read(answer: Answer, asked: PageQuery) {
    return readLeavePage(answer, asked);
  }

  /** The employee can still edit the request, and others decide too: what was decided is what the panel showed. */
  updateLeaves(seen: LeaveApplication, status: LeaveDecision['status']) {
    const { _id } = seen;
    const decide = async (): Promise<Result<unknown>> => {
      const newest = await this.findRequest(_id);
      if (!newest.success) return newest;
      // If the request wasn't found, it is compared with itself. A pending one then passes, and
      // the server has the last word on the decision.
      const { data: found = seen } = newest;
      // The wanted decision already stands, for instance because an earlier try went through but
      // its answer was lost. That counts as success, without sending it twice.
      if (found.status === status) return answered(undefined);
      const isWaiting = found.status === 'pending';
      if (isWaiting && isSameInput(askedFor(found), askedFor(seen))) return this.repository.updateLeaves({ application_ids: [_id], status });
      // The list is reloaded so that the user sees the request as it is now. `isWaiting` tells a
      // request that was edited from one that was decided otherwise.
      this.onChanged();
      return outdatedDecision(isWaiting);
    };
    return this.send(decide, () => this.drop(_id));
  }

  /** As it is now. What was decided while it was on view is among the last decisions; nothing is known of what the server doesn't tell. */
  private async findRequest(id: string): Promise<Result<LeaveApplication | undefined>> {
    // Pending comes first, as the usual case ends the search there. The lists are read one after
    // the other, and the later ones are skipped once the id is found.
    for (const [status, limit] of [
      ['pending', 1000],
      ['approved', 10],
      ['rejected', 10],
    ] as const) {
      // A refused list counts as empty and the search goes on. Any other failure ends it, so no
      // decision is sent on half an answer.
      const leaves = noneIfRefused(await this.repository.getApplicationList(status, 1, limit, 'requests'), []);
      if (!leaves.success) return leaves;
      const found = leaves.data.find(({ _id }) => _id === id);
      if (found) return answered({ ...found, status });
    }
    return answered(undefined);
  }

  /**
   * The row goes after a success only. A failure shows no message here and leaves the row in
   * place.
   */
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

  /**
   * The edited row must not be offered with its old content, and may no longer belong in this
   * list, so it is renewed by its id.
   */
  onEdited(id: string) {
    this.renew(({ _id }) => _id === id);
    this.view.callbackRefresh();
  }

  private drop(id: string) {
    // Taken out before the reload, so that the row isn't on view while the new pages are on their
    // way.
    this.changeRows((rows) => rows.filter(({ _id }) => _id !== id));
    this.onChanged();
  }
}
