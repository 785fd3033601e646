import { updating } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveType, LeaveTypeRequest } from '../data/leaveRecords';

export class LeaveManagementCreatePresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new LeaveManagementRepository();

  createUpdateLT(body: LeaveTypeRequest, stored?: LeaveType) {
    const told = { onError: displayError };
    if (!stored?._id) return this.send(() => this.repository.create(body), this.view.onSaved, { ...told, creates: true });
    const update = updating(() => this.repository.update(body));
    return this.send(update, this.view.onSaved, told);
  }
}
