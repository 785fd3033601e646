/*
 * Loads and deletes one leave type and changes its status, keeping two listeners in step: the open
 * view and the list behind it. A loaded or changed record goes through show, which tells both. A
 * deletion tells the list without a record and then lets the view close.
 */
import { displayError } from '@/core/errors/showErrors';
import { type LoadOptions, Presenter } from '@/core/screen/Presenter';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { LeaveType } from '../data/leaveRecords';

export interface LeaveTypeView {
  showLeaveType(record: LeaveType): void;
  onDeleted(): void;
}

export class LeaveManagementViewPresenter extends Presenter<LeaveTypeView> {
  private readonly repository = new LeaveManagementRepository();

  /** `tellList` also hears of what arrives after the screen has closed. */
  constructor(
    view: LeaveTypeView,
    private readonly tellList: (changed?: LeaveType) => void,
  ) {
    super(view);
  }

  getLeaveManagementDetails(id: string, loader: LoadOptions['loader'] = 'never') {
    this.load(() => this.repository.getLeaveManagementDetails(id), this.show, { key: 'details', loader, catchesUp: true });
  }

  deleteLeaveType(id: string) {
    // Called without a record, tellList makes the list load again, since no changed record exists
    // that could replace the deleted row.
    const deleted = () => {
      this.tellList();
      this.view.onDeleted();
    };
    return this.send(() => this.repository.deleteLeaveType(id), deleted, { onError: displayError });
  }

  /** The new status shows at once, so that it is right even if the record can't be read again. */
  leaveStatusChange(record: LeaveType, leaveStatus: 'Active' | 'Inactive') {
    const changed = () => {
      this.show({ ...record, leaveStatus });
      this.getLeaveManagementDetails(record._id);
    };
    return this.send(() => this.repository.leaveStatusChange(record._id, leaveStatus), changed, { onError: displayError });
  }

  /**
   * An arrow function, because it is passed on as a bare this.show and would otherwise lose its
   * this.
   */
  private readonly show = (record: LeaveType) => {
    this.view.showLeaveType(record);
    this.tellList(record);
  };
}
