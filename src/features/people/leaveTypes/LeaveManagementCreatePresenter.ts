/*
 * Saves a leave type through the repository and hands the view's onSaved to send for the outcome.
 */
import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveType, LeaveTypeRequest } from '../data/leaveRecords';

export class LeaveManagementCreatePresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new LeaveManagementRepository();

  createUpdateLT(body: LeaveTypeRequest, stored?: LeaveType) {
    // What counts is the stored id: a record without one is created, not updated.
    const isNew = !stored?._id;
    const save = () => (isNew ? this.repository.create(body) : this.repository.update(body));
    return this.send<unknown>(save, this.view.onSaved, { onError: displayError, creates: isNew });
  }
}
