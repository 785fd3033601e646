/*
 * Loads what the adjustment form offers, and saves an adjustment if the balance it was worked out
 * from still holds. Employees come first, then the leave types of the one chosen, and both go to
 * the view. Saving fetches the balances again and compares them with the form's. Unchanged figures
 * are sent through the inherited `write`; changed ones are put into the form instead, and nothing
 * is saved until the user submits again.
 */
import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { LeaveAdjustmentRepository } from '../data/LeaveAdjustmentRepository';
import type { LeaveBalance } from '../data/leaveRecords';
import type { Employee } from '../data/peopleRecords';
import { type AdjustmentValues, adjustmentBody, isSameBalance } from './adjustmentValues';
import { RegisterFormPresenter, type RegisterFormView } from './RegisterFormPresenter';

interface LeaveAdjustmentView extends RegisterFormView {
  showEmployees(employees: Employee[]): void;
  showLeaveTypes(types: LeaveBalance[]): void;
  renewBalance(balance: LeaveBalance): void;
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

  /** What is sent is the new balance, so it must rest on the one that holds now: a colleague may have adjusted it, or approved leave. */
  save(values: AdjustmentValues, reloadList?: () => void) {
    const request = async () => {
      const newest = noneIfRefused(await this.adjustments.callLeaveData(values.employee?.iamUserId ?? ''), undefined);
      // Without a fresh balance there is nothing to compare with, so the failure is handed on and
      // no adjustment is sent.
      if (!newest.success) return newest;
      const types = newest.data?.leaveDetails ?? [];
      const balance = types.find(({ _id }) => _id === values.leaveType?._id);
      // Say the form shows 12 days and adds 2, so it would send 14. If the balance is 10 by now,
      // the form is renewed with 10 and keeps the typed 2, which gives 12.
      if (!balance || (values.leaveType && isSameBalance(balance, values.leaveType))) return this.adjustments.saveLeaveAdjustment(adjustmentBody(values));
      return outdated(() => {
        this.view.showLeaveTypes(types);
        this.view.renewBalance(balance);
        showMessage(strings('balance_changed_meanwhile'));
      });
    };
    return this.write(request, reloadList);
  }
}
