import { displayError } from '@/core/errors/showErrors';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveType, LeaveTypeRequest } from '../data/leaveRecords';
import { leaveTypeRequest, valuesOf } from './leaveTypeRules';

export class LeaveManagementCreatePresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new LeaveManagementRepository();

  createUpdateLT(body: LeaveTypeRequest, stored?: LeaveType) {
    const told = { onError: displayError };
    if (!stored?._id) return this.send(() => this.repository.create(body), this.view.onSaved, { ...told, creates: true });
    const unchanged = (record: LeaveType) => leaveTypeRequest(record, valuesOf(record));
    const read = async () => mapped(await this.repository.getLeaveManagementDetails(stored._id), unchanged);
    const update = (changed: LeaveTypeRequest) => this.repository.update(changed);
    return this.sendChange({ opened: unchanged(stored), changed: body, read, update }, this.view.onSaved, told);
  }
}
