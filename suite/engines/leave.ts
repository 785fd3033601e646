/*
 * Keeps leave types, applications and balance adjustments, and works out each employee's balance
 * from them on request. An application starts as pending in `apply`, `decide` settles it once, and
 * `cancel` deletes it. As no balance is stored, a changed status or a deleted row shows in the
 * next one without further work. An adjustment is kept as a difference, so leave approved later
 * still counts against it.
 */
import { sumQuantities } from './amounts';
import { today } from './days';
import { found, Refusal } from './refusal';
import { type Employee, Staff, stamp } from './staff';
import type { Fields, Row, Store } from './store';

export interface LeaveType extends Fields {
  leaveType: string;
  daysPerYear: number;
  /**
   * Only the exact value `Active` gives a type a place in `balances`.
   */
  leaveStatus: string;
}

export interface Application extends Fields {
  iamUserId: number;
  leaveTypeId: string;
  /**
   * Dates are compared as text, so both need a form that sorts by day, such as 2024-03-05.
   */
  fromDate: string;
  toDate: string;
  /**
   * Taken as sent, not worked out from the two dates. It only has to be above zero, and this is
   * what the balance loses on approval.
   */
  duration: number;
  status: string;
}

export interface Adjustment extends Fields {
  iamUserId: number;
  leaveTypeId: string;
  /** By how much it has moved the balance. */
  change: number;
}

/** The leave service calls a record's code its `_id`. */
export const withId = <Known extends object>({ id: _number, code, ...fields }: Row<Known>) => ({ ...fields, _id: code });

/** One organisation's leave. Balances are never stored: they follow from the applications and the adjustments. */
export class Leave {
  readonly staff: Staff;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.staff = new Staff(records, tenantId);
  }

  get types() {
    return this.records.collection<LeaveType>('leaveTypes', this.tenantId);
  }

  get applications() {
    return this.records.collection<Application>('leaveApplications', this.tenantId);
  }

  get adjustments() {
    return this.records.collection<Adjustment>('leaveAdjustments', this.tenantId);
  }

  /** Days off for work on a free day. */
  get compOffs() {
    return this.records.collection<{ iamUserId: number; from: string; to: string }>('compOffs', this.tenantId);
  }

  type(id: unknown) {
    return found(this.types.find(String(id)), 'This leave type does not exist.');
  }

  application(id: unknown) {
    return found(this.applications.find(String(id)), 'This application does not exist.');
  }

  /** Only active types have one. */
  balances(iamUserId: number) {
    return this.types.rows
      .filter(({ leaveStatus }) => leaveStatus === 'Active')
      .toReversed()
      .map((type) => ({ ...withId(type), ...this.balance(iamUserId, type) }));
  }

  /** Pending and approved leave of the employee that shares a day with the range. */
  overlapping(iamUserId: number, fromDate: string, toDate: string, except?: string) {
    // `except` leaves out the application that is being changed, which would otherwise clash with
    // itself.
    const counts = (other: Row<Application>) => other.iamUserId === iamUserId && other.code !== except && other.status !== 'rejected';
    // Both ends count: leave from the 3rd to the 5th overlaps leave from the 5th to the 7th.
    return this.applications.rows.filter((other) => counts(other) && other.fromDate <= toDate && other.toDate >= fromDate);
  }

  /** A new application, or the employee's pending one changed. */
  apply({ iamUserId }: Employee, { _id, ...sent }: Partial<Application>, id?: string) {
    const old = id === undefined ? undefined : this.application(id);
    const { fromDate = '', toDate = '', duration = 0 } = sent;
    if (old && (old.iamUserId !== iamUserId || old.status !== 'pending')) throw new Refusal(400, 'Only your own pending leave can be changed.');
    // The defaults above make missing fields fail here. `!(duration > 0)` also catches a value
    // that is not a number.
    if (!fromDate || toDate < fromDate || !(duration > 0)) throw new Refusal(400, 'Leave needs a first day, a last day and a duration.');
    if (this.overlapping(iamUserId, fromDate, toDate, old?.code).length) throw new Refusal(400, 'You have already applied for leave on these days.');
    const leaveTypeId = this.type(sent.leaveTypeId).code;
    // The checked values come after what was sent, so a request can't choose its own status or
    // employee.
    const application = { ...sent, fromDate, toDate, duration, leaveTypeId, iamUserId, status: 'pending', updatedAt: stamp() };
    // A change is written into the stored row, so fields that were not sent again keep their
    // values.
    return old ? Object.assign(old, application) : this.applications.add(application);
  }

  decide(manager: Row<Employee>, id: string, status: unknown) {
    const application = this.application(id);
    if (status !== 'approved' && status !== 'rejected') throw new Refusal(400, 'Leave is either approved or rejected.');
    if (!this.staff.decidesFor(manager, this.staff.withIamId(application.iamUserId))) throw new Refusal(403, 'You may not decide on this leave.');
    // A decision is final here: approved leave can't be rejected afterwards, nor the other way
    // round.
    if (application.status !== 'pending') throw new Refusal(400, `This leave has already been ${application.status}.`);
    Object.assign(application, { status, updatedAt: stamp() });
  }

  cancel({ iamUserId }: Employee, id: string) {
    const application = this.application(id);
    // Approved leave counts as taken from its first day on. Leave that starts tomorrow can still
    // be cancelled, leave that starts today can't.
    const isTaken = application.status === 'approved' && application.fromDate <= today();
    if (application.iamUserId !== iamUserId || application.status === 'rejected' || isTaken) throw new Refusal(400, 'This leave cannot be cancelled.');
    // Removing the row gives the days back, as `balance` counts only stored applications.
    this.applications.remove(id);
  }

  adjust(sent: Fields) {
    const { iamUserId } = found(this.staff.withIamId(sent.iamUserId), 'This employee does not exist.');
    const type = this.type(sent.leaveTypeId);
    if (typeof sent.balanceAfterAdjustment !== 'number') throw new Refusal(400, 'An adjustment needs the balance that it leads to.');
    // With 20 days a year and 5 approved the balance is 15. A sent balance of 18 is stored as a
    // change of 3, and 2 more approved days then lead to 16.
    const change = sent.balanceAfterAdjustment - this.balance(iamUserId, type).balanceLeaves;
    return this.adjustments.add({ createdOn: stamp(), ...sent, iamUserId, leaveTypeId: type.code, change, updatedOn: stamp() });
  }

  isInUse({ code }: Row<LeaveType>) {
    // Rejected applications count too. `applicationRecord` and `adjustmentRecord` look the type up
    // and refuse when it is gone.
    return [...this.applications.rows, ...this.adjustments.rows].some(({ leaveTypeId }) => leaveTypeId === code);
  }

  applicationRecord(application: Row<Application>) {
    return { ...withId(application), user: this.user(application), leaveTypeDetails: withId(this.type(application.leaveTypeId)) };
  }

  adjustmentRecord(adjustment: Row<Adjustment>) {
    const { change: _change, ...fields } = withId(adjustment);
    return { ...fields, user: this.user(adjustment), leaveType: withId(this.type(adjustment.leaveTypeId)) };
  }

  private user({ iamUserId }: { iamUserId: number }) {
    const employee = this.staff.withIamId(iamUserId);
    // Without a matching employee the record is still shown, with null for the user.
    if (!employee) return null;
    const { userId, teams } = this.staff.record(employee);
    return { userId, iamUserId, firstName: employee.firstName, lastName: employee.lastName, teams };
  }

  private balance(iamUserId: number, { code, daysPerYear }: Row<LeaveType>) {
    const isOwn = (row: Application | Adjustment) => row.iamUserId === iamUserId && row.leaveTypeId === code;
    const days = (status: string) => sumQuantities(this.applications.rows.filter((row) => isOwn(row) && row.status === status).map(({ duration }) => duration));
    const adjustedLeaves = sumQuantities(this.adjustments.rows.filter(isOwn).map(({ change }) => change));
    const takenLeaves = days('approved');
    // Pending days are reported as `appliedLeaves` but take nothing off: 20 a year, 3 adjusted and
    // 5 approved give 18, however many are pending.
    const balanceLeaves = sumQuantities([daysPerYear, adjustedLeaves, -takenLeaves]);
    return { entitledLeaves: daysPerYear, earnedLeaves: daysPerYear, takenLeaves, appliedLeaves: days('pending'), adjustedLeaves, balanceLeaves };
  }
}
