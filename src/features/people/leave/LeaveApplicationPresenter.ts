import { displayError, handleError, showApiError, showMessage, showRefusal } from '@/core/errors/showErrors';
import { openStoredFile } from '@/core/files/openStoredFile';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { documents } from '@/platform/documents';
import { AttendanceRepository } from '../data/AttendanceRepository';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { EleaveUtils } from '../data/EleaveUtils';
import { LeaveApplicationRepository } from '../data/LeaveApplicationRepository';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { CompOffFilter, LeaveBalance, LeaveBalances, LeaveDocument, LeaveRequest, LeaveType } from '../data/leaveRecords';
import { dayOf, isWorkingDay, type WorkCalendar } from '../data/workCalendar';
import { isSameDay } from './leaveRange';

interface LeaveApplicationView {
  showBalances(balances: LeaveBalance[]): void;
  showCalendar(calendar: WorkCalendar): void;
  closePicker(): void;
  takeDates(dates: { from: Date; to: Date }): void;
  addDocument(document: LeaveDocument): void;
  onSaved(): void;
  close(): void;
}

export class LeaveApplicationPresenter extends Presenter<LeaveApplicationView> {
  private readonly repository = new LeaveApplicationRepository();
  private readonly leaves = new ELeavesRepository();
  private readonly attendance = new AttendanceRepository();
  private readonly management = new LeaveManagementRepository();
  /** What has arrived of it. */
  private calendar: WorkCalendar = { week: [], holidays: [] };

  readonly getCalendar = () => this.calendar;

  open() {
    const needed = { needed: true, refusable: false } as const;
    const showWeek = ({ workweek }: { workweek?: WorkCalendar['week'] | null }) => this.showCalendar({ week: workweek ?? [] });
    const showHolidays = ({ holidays }: { holidays?: WorkCalendar['holidays'] | null }) => this.showCalendar({ holidays: holidays ?? [] });
    this.load(() => this.attendance.getWorkingHours(), showWeek, { ...needed, key: 'week' });
    this.load(() => this.leaves.getHolidayList(), showHolidays, { ...needed, key: 'holidays' });
    this.load(() => this.repository.getLeaveType(), this.showLeaveTypes, {
      key: 'types',
      onError: ({ message }) => showApiError(strings('alert'), message, undefined, this.view.close),
    });
  }

  /** Days can't be judged or counted without week and holidays. */
  withCalendar(then: () => void) {
    return this.whenLoaded(['week', 'holidays'], then);
  }

  /** A range that is refused leaves the picker open, and the former dates in place. */
  onDateRangeSelected(from: Date, to: Date, leaveType?: LeaveType, editedId = '') {
    if (isSameDay(from, to) && !isWorkingDay(from, this.getCalendar())) return showMessage(strings('msg_selected_day_holiday'));
    if (!leaveType?.isApplyBeforeConfirmation && isBeforeConfirmation(from)) return showMessage(strings('confirmation_date_before'));
    void this.send(
      () => this.repository.checkLeaveDate(editedId, dayOf(from), dayOf(to)),
      ({ data }) => (data?.length ? showMessage(strings('leave_type_date_exist')) : this.checkCompOff(from, to)),
      {
        key: 'overlap',
        onError: (error) => {
          this.view.closePicker();
          showRefusal(error);
        },
      },
    );
  }

  submitLeave(request: LeaveRequest) {
    const send = () => (request._id ? this.repository.updateLeave(request) : this.repository.applyLeave(request));
    return this.send(send, this.view.onSaved, { onError: showRefusal });
  }

  async attach() {
    const [file] = await documents.pick({ imagesOnly: true }).catch(() => []);
    if (!file) return;
    await this.send(
      () => this.repository.uploadFile(file),
      ({ relativePath }) => this.view.addDocument({ name: file.name, relativePath, fileSize: file.size, fileType: file.type }),
      { onError: displayError },
    );
  }

  openFile(document: LeaveDocument) {
    return this.send(() => openStoredFile(document), undefined, { onError: displayError });
  }

  private checkCompOff(from: Date, to: Date) {
    return this.send(
      () => this.management.getCompOffDetails(buildReq(dayOf(from), dayOf(to), TokenManager.shared().getZelkUser()?.iamUserId)),
      ({ data }) => {
        if (Array.isArray(data) ? data.length : data != null) return showMessage(strings('msg_comp_off_applied'));
        this.view.closePicker();
        this.view.takeDates({ from, to });
      },
      {
        key: 'compOff',
        onError: (error, retry) => {
          this.view.closePicker();
          handleError(error, retry);
        },
      },
    );
  }

  private showCalendar(arrived: Partial<WorkCalendar>) {
    this.calendar = { ...this.calendar, ...arrived };
    this.view.showCalendar(this.calendar);
  }

  private readonly showLeaveTypes = ({ leaveDetails }: LeaveBalances) => {
    if (leaveDetails?.length) this.view.showBalances(leaveDetails);
    else if (this.isOpen) {
      const mayCreate = EleaveUtils.checkAdminOrOwner(TokenManager.shared().getPeopleUser());
      showMessage(strings(mayCreate ? 'create_leave_type_first' : 'no_leave_type'), this.view.close);
    }
  };
}

function isBeforeConfirmation(from: Date) {
  return dayOf(from) < getDateInYYYYMMDDFormat(TokenManager.shared().getPeopleUser()?.dateOfConfirmation ?? null);
}

/** Asks for the comp-offs that lie wholly inside the range. */
function buildReq(fromDate: string, toDate: string, userId?: number | string): CompOffFilter {
  const condition = [
    { colId: 'from', opr: 'gte', key: 'from', value: fromDate, type: '' },
    { colId: 'to', opr: 'lte', key: 'to', value: toDate, type: '' },
  ];
  return { page: 1, limit: 100, condition, userId: [userId] };
}
