import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { LeaveAdjustmentRepository } from '../data/LeaveAdjustmentRepository';
import type { LeaveAdjustmentRequest, LeaveBalance } from '../data/leaveRecords';
import type { Employee } from '../data/peopleRecords';
import { RegisterFormPresenter, type RegisterFormView } from './RegisterFormPresenter';

interface LeaveAdjustmentView extends RegisterFormView {
  showEmployees(employees: Employee[]): void;
  showLeaveTypes(types: LeaveBalance[]): void;
}

export class LeaveAdjustmentPresenter extends RegisterFormPresenter<LeaveAdjustmentView> {
  private readonly adjustments = new LeaveAdjustmentRepository();

  loadEmployees() {
    this.load(
      () => this.adjustments.getEmployeeData(),
      ({ users }) => this.view.showEmployees(users ?? []),
      { key: 'employees' },
    );
  }

  loadLeaveTypes({ iamUserId = '' }: Employee) {
    return this.send(
      () => this.adjustments.callLeaveData(iamUserId),
      ({ leaveDetails }) => {
        if (leaveDetails?.length) this.view.showLeaveTypes(leaveDetails);
        else if (this.isOpen) showMessage(strings('no_leave'), this.view.close);
      },
    );
  }

  save(body: LeaveAdjustmentRequest, reloadList?: () => void) {
    return this.write(() => this.adjustments.saveLeaveAdjustment(body), reloadList);
  }
}
