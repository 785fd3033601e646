import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveTypeRequest } from '../data/leaveRecords';

export class LeaveManagementCreatePresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new LeaveManagementRepository();

  createUpdateLT(body: LeaveTypeRequest) {
    return this.send(() => (body._id ? this.repository.update(body) : this.repository.create(body)), this.view.onSaved, { onError: displayError });
  }
}
