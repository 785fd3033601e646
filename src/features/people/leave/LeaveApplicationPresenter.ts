/*
 * Loads the working week, the holidays and the leave balances into one `rules` object, and judges
 * a picked date range and a finished application by it. Each answer that arrives is merged into
 * the rules and passed on to the view. A picked range goes through two local checks, then a lookup
 * of overlapping leave, then one of comp-offs, and the view takes the dates after the last of
 * them. Submitting reads the rules afresh and sends the application if the judgement the user saw
 * still holds.
 */
import { outdated } from '@/core/errors/conflicts';
import { displayError, handleError, showApiError, showMessage, showRefusal } from '@/core/errors/showErrors';
import { openStoredFile } from '@/core/files/openStoredFile';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { documents } from '@/platform/documents';
import { AttendanceRepository } from '../data/AttendanceRepository';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { EleaveUtils } from '../data/EleaveUtils';
import { LeaveApplicationRepository } from '../data/LeaveApplicationRepository';
import { LeaveManagementRepository } from '../data/LeaveManagementRepository';
import type { CompOffFilter, LeaveApplication, LeaveBalances, LeaveDocument, LeaveRequest, LeaveType } from '../data/leaveRecords';
import { dayOf, isWorkingDay, type WorkCalendar } from '../data/workCalendar';
import { isSameDay } from './leaveRange';
import type { Judgement, LeaveRules } from './leaveValues';

/**
 * `closePicker` and `takeDates` are separate because a failed lookup closes the picker without any
 * dates being taken.
 */
interface LeaveApplicationView {
  showRules(rules: LeaveRules): void;
  closePicker(): void;
  takeDates(dates: { from: Date; to: Date }): void;
  addDocument(document: LeaveDocument): void;
  onSaved(): void;
  close(): void;
}

export const noRules: LeaveRules = { week: [], holidays: [], balances: [] };

/**
 * Returns just its own part of the rules, so that merging it leaves the other parts alone. A
 * missing or null week becomes an empty list.
 */
const weekOf = ({ workweek }: { workweek?: WorkCalendar['week'] | null }) => ({ week: workweek ?? [] });
const holidaysOf = ({ holidays }: { holidays?: WorkCalendar['holidays'] | null }) => ({ holidays: holidays ?? [] });

export class LeaveApplicationPresenter extends Presenter<LeaveApplicationView> {
  private readonly repository = new LeaveApplicationRepository();
  private readonly leaves = new ELeavesRepository();
  private readonly attendance = new AttendanceRepository();
  private readonly management = new LeaveManagementRepository();
  /** What has arrived of them. */
  private rules = noRules;

  /**
   * Gives out the current object. `showRules` replaces that object instead of changing it, so a
   * reference kept from earlier doesn't follow later answers.
   */
  readonly getRules = () => this.rules;

  /**
   * The three loads are independent and may arrive in any order. Their keys matter: `withCalendar`
   * waits for 'week' and 'holidays' by name. If the leave types fail to load, the form can't go
   * on, so `view.close` is handed to the error message.
   */
  open() {
    const needed = { needed: true, refusable: false } as const;
    this.load(
      () => this.attendance.getWorkingHours(),
      (answer) => this.showRules(weekOf(answer)),
      { ...needed, key: 'week' },
    );
    this.load(
      () => this.leaves.getHolidayList(),
      (answer) => this.showRules(holidaysOf(answer)),
      { ...needed, key: 'holidays' },
    );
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
    // A single day must be a working day, while a longer range may contain free days. With a
    // holiday on Wednesday, Wednesday alone is refused, but Tuesday to Thursday passes and counts
    // as 2 days.
    if (isSameDay(from, to) && !isWorkingDay(from, this.rules)) return showMessage(strings('msg_selected_day_holiday'));
    // Without a chosen leave type the confirmation check applies as well, since the exemption has
    // to come from a type.
    if (!leaveType?.isApplyBeforeConfirmation && isBeforeConfirmation(from)) return showMessage(strings('confirmation_date_before'));
    // A server that refuses this lookup counts as having found nothing: `data` is then null, and
    // the range moves on to `checkCompOff`.
    void this.send(
      async () => noneIfRefused(await this.repository.checkLeaveDate(editedId, dayOf(from), dayOf(to)), { data: null }),
      ({ data }) => (data?.length ? showMessage(strings('leave_type_date_exist')) : this.checkCompOff(from, to)),
      {
        key: 'overlap',
        // A lookup that fails closes the picker, whereas an overlap that is found leaves it open
        // for another choice. The dates are taken in neither case.
        onError: (error) => {
          this.view.closePicker();
          showRefusal(error);
        },
      },
    );
  }

  /** Holidays or balances may have changed since the form was opened: then nothing is sent, and the form shows what comes of it. */
  submitLeave(judged: (rules: LeaveRules) => Judgement, edited?: LeaveApplication) {
    // Judged by the rules the form has on view, so this is what the user agreed to. `accepted` is
    // the number of unpaid days seen at that point, and 0 if there was a fault.
    const shown = judged(this.rules);
    const accepted = shown.fault ? 0 : shown.unpaid;
    const send = (request: LeaveRequest) => (edited ? this.repository.updateLeave(request) : this.repository.applyLeave(request));
    const submit = async (): Promise<Result<unknown>> => {
      const newest = await this.readRules();
      if (!newest.success) return newest;
      const { fault, unpaid, request } = judged(newest.data);
      // Fewer unpaid days than accepted are fine, more are not: with 0.5 accepted, 0.5 or 0 goes
      // out and 1.5 doesn't. The request must also equal the one on view, so a new holiday that
      // turns 4 days into 3 stops it too.
      if (request && !fault && unpaid <= accepted && isSameInput(request, shown.request)) return send(request);
      // The newest rules go into the form, so the next submit starts from them and can succeed if
      // the user agrees to the new result.
      return outdated(() => {
        this.showRules(newest.data);
        showMessage(fault ?? strings('leave_changed_meanwhile'));
      });
    };
    return this.send(submit, this.view.onSaved, { onError: showRefusal, creates: !edited });
  }

  async attach() {
    // A pick that rejects is treated like one that yields no file: nothing is uploaded and no
    // message appears.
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

  /**
   * Second half of the range check, reached once no overlapping leave was found. The dates go to
   * the view here and nowhere else, which keeps the former ones in place until both lookups have
   * passed.
   */
  private checkCompOff(from: Date, to: Date) {
    const filter = buildReq(dayOf(from), dayOf(to), TokenManager.shared().getZelkUser()?.iamUserId);
    return this.send(
      async () => noneIfRefused(await this.management.getCompOffDetails(filter), { data: null }),
      ({ data }) => {
        // An array counts by its length, so an empty one lets the range pass. Any other value
        // except null and undefined counts as a comp-off that was found.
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

  /** As they are by now. What the server doesn't tell stays as the form has it. */
  private async readRules(): Promise<Result<LeaveRules>> {
    // The three reads don't depend on each other, so they run side by side and the user waits for
    // the slowest, not for their sum.
    const [week, holidays, types] = await Promise.all([this.attendance.getWorkingHours(), this.leaves.getHolidayList(), this.repository.getLeaveType()]);
    // An empty list of leave types yields no `balances` key, so the merge below keeps those the
    // form already has.
    const balances = mapped(types, ({ leaveDetails }) => (leaveDetails?.length ? { balances: leaveDetails } : {}));
    const rules = [mapped(week, weekOf), mapped(holidays, holidaysOf), balances].map((answer) => noneIfRefused<Partial<LeaveRules>, object>(answer, {}));
    // The first real failure is returned in place of the rules. Otherwise the parts are laid over
    // a copy, because `this.rules` must stay as shown until `submitLeave` has compared the two
    // judgements.
    return rules.find((answer) => !answer.success) ?? answered(Object.assign({ ...this.rules }, ...rules.map(({ data }) => data)));
  }

  private showRules(arrived: Partial<LeaveRules>) {
    this.rules = { ...this.rules, ...arrived };
    this.view.showRules(this.rules);
  }

  /**
   * An arrow function, because `open` passes it on by itself and it still needs `this`. If no
   * types exist, the user learns who can create one, and closing the message closes the form.
   * Nothing is said once the screen is no longer open.
   */
  private readonly showLeaveTypes = ({ leaveDetails }: LeaveBalances) => {
    if (leaveDetails?.length) this.showRules({ balances: leaveDetails });
    else if (this.isOpen) {
      const mayCreate = EleaveUtils.checkAdminOrOwner(TokenManager.shared().getPeopleUser());
      showMessage(strings(mayCreate ? 'create_leave_type_first' : 'no_leave_type'), this.view.close);
    }
  };
}

/**
 * Dates written as year, month and day sort as text in the order of time, so `<` is enough. The
 * day of confirmation itself is accepted.
 */
function isBeforeConfirmation(from: Date) {
  return dayOf(from) < getDateInYYYYMMDDFormat(TokenManager.shared().getPeopleUser()?.dateOfConfirmation ?? null);
}

/** Asks for the comp-offs that lie wholly inside the range. */
function buildReq(fromDate: string, toDate: string, userId?: number | string): CompOffFilter {
  // For a range from the 14th to the 16th, a comp-off on the 15th meets both conditions.
  const condition = [
    { colId: 'from', opr: 'gte', key: 'from', value: fromDate, type: '' },
    { colId: 'to', opr: 'lte', key: 'to', value: toDate, type: '' },
  ];
  // One page is enough, since `checkCompOff` asks whether there is at least one hit and doesn't
  // show them.
  return { page: 1, limit: 100, condition, userId: [userId] };
}
