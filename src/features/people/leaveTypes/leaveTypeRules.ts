/*
 * Converts a leave type between its stored record and the values of the form, and checks what was
 * typed. valuesOf fills the form from a record, leaveTypeRequest turns the form back into a
 * request, and validLTRequest judges that request, so it sees amounts that are already converted.
 * validYOSRangeData works on the typed texts of one range instead, before it joins the list. Both
 * checks stop at the first fault, report it through onError and return false.
 */
import { toAmount } from '@/core/format/quantity';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { LeaveType, LeaveTypeRequest, YosRange } from '../data/leaveRecords';

/** A range of years of service as the form keeps it: its days are texts once they have been typed. */
export type RangeEntry = Omit<YosRange, 'leaveCount' | 'carryForward'> & { leaveCount: number | string; carryForward: number | string };

/** What has never been set stays out of the request. */
export interface LeaveTypeValues {
  labelColor?: string | null;
  ltName: string;
  /** Whether it is paid; the picker gives "true" or "false". */
  leaveType?: boolean | string | null;
  daysPerYear: string;
  leaveProrate?: string | null;
  leaveAccural?: string | null;
  leaveAccuralOn?: string | null;
  carryForwardLeave?: boolean | null;
  carryForwardLeaveDays: string;
  maxLeaveBalanceDays: string;
  ltDescription?: string | null;
  gender?: string | null;
  maritalStatus?: string | null;
  allUser?: boolean | null;
  allowForUnPaid?: boolean | null;
  maxConsecutiveDays: string;
  /**
   * Only false means inactive; an unset value is sent as Active.
   */
  activeLeave?: boolean;
  applyBeforeConfirmation?: boolean | null;
  yosEntitlement?: boolean | null;
  yosRange: RangeEntry[];
}

type OnError = (error: { title: string; message: string }) => void;

/**
 * Spreading this object copies the reference to its one yosRange array, so ranges must be added by
 * building a new array, never by pushing into this one.
 */
export const newLeaveType: LeaveTypeValues = {
  labelColor: 'green',
  ltName: '',
  leaveType: true,
  daysPerYear: '',
  leaveProrate: 'number_of_days',
  leaveAccural: 'monthly',
  leaveAccuralOn: 'first_day_of_month',
  carryForwardLeaveDays: '',
  maxLeaveBalanceDays: '',
  gender: 'all',
  maritalStatus: 'all',
  allUser: true,
  maxConsecutiveDays: '',
  activeLeave: true,
  applyBeforeConfirmation: true,
  yosRange: [],
};

/**
 * Null and undefined become an empty text, while 0 stays "0".
 */
export const textOf = (value?: number | string | null) => String(value ?? '');

/**
 * The trim test is needed because Number turns an empty or blank text into 0.
 */
export const isNumber = (text: string) => text.trim() !== '' && Number.isFinite(Number(text));

/**
 * Ranges get their place in the array as index, whatever was stored, because validYOSRangeData
 * finds the neighbours by it.
 */
export const valuesOf = (item: LeaveType): LeaveTypeValues => ({
  labelColor: item.colorCode,
  ltName: textOf(item.leaveType),
  leaveType: !!item.isPaid,
  daysPerYear: textOf(item.daysPerYear),
  leaveProrate: item.leaveProRate,
  leaveAccural: item.leaveAccrual,
  leaveAccuralOn: item.leaveAccrualOn,
  carryForwardLeave: item.isCarryForward,
  carryForwardLeaveDays: textOf(item.carryForwardDays),
  maxLeaveBalanceDays: textOf(item.maxLeaveBalance),
  ltDescription: item.leaveDescription,
  gender: item.gender,
  maritalStatus: item.maritalStatus,
  allUser: item.isApplicableToAll,
  allowForUnPaid: item.isAllowForUnpaidLeave,
  maxConsecutiveDays: textOf(item.maxConsecutiveDays),
  activeLeave: item.leaveStatus === 'Active',
  applyBeforeConfirmation: item.isApplyBeforeConfirmation,
  yosEntitlement: item.yosBaseEntitlement,
  yosRange: (item.yosRange ?? []).map((range, index) => ({ ...range, index })),
});

/**
 * `existing` is spread first, so fields that the form doesn't know, such as _id, survive an edit.
 * An empty maxConsecutiveDays becomes 1, but a typed 0 isn't replaced and is refused by
 * validLTRequest. isPaid takes the boolean as well as the picker's text: true and "true" give
 * true, null gives false. With yosEntitlement off an empty list is sent, even if the form still
 * holds ranges.
 */
export const leaveTypeRequest = (existing: LeaveType | undefined, form: LeaveTypeValues): LeaveTypeRequest => ({
  ...existing,
  leaveType: form.ltName,
  daysPerYear: toAmount(form.daysPerYear),
  leaveAccrual: form.leaveAccural,
  leaveAccrualOn: form.leaveAccuralOn,
  leaveProRate: form.leaveProrate,
  isCarryForward: form.carryForwardLeave,
  isPaid: String(form.leaveType).toLowerCase() === 'true',
  isAllowForUnpaidLeave: form.allowForUnPaid,
  leaveStatus: form.activeLeave === false ? 'Inactive' : 'Active',
  isApplyBeforeConfirmation: form.applyBeforeConfirmation,
  carryForwardDays: toAmount(form.carryForwardLeaveDays),
  maxLeaveBalance: toAmount(form.maxLeaveBalanceDays),
  leaveDescription: form.ltDescription,
  isApplicableToAll: form.allUser,
  maxConsecutiveDays: form.maxConsecutiveDays === '' ? 1 : toAmount(form.maxConsecutiveDays),
  yosBaseEntitlement: form.yosEntitlement,
  gender: form.gender,
  maritalStatus: form.maritalStatus,
  colorCode: form.labelColor,
  yosRange: form.yosEntitlement
    ? form.yosRange.map((range) => ({ ...range, leaveCount: toAmount(range.leaveCount), carryForward: toAmount(range.carryForward) }))
    : [],
});

/**
 * Returns false so that a check can report and end in one statement; without onError it refuses
 * silently.
 */
function refuse(onError: OnError | undefined, title: 'missing_field' | 'invalid_data', message: Extract<TextKey, `el_error_${string}`>) {
  onError?.({ title: strings(title), message: strings(message) });
  return false;
}

export function validLTRequest(request: LeaveTypeRequest, onError?: OnError) {
  if (!request.leaveType?.trim()) return refuse(onError, 'missing_field', 'el_error_lt_name');
  if (!request.daysPerYear) return refuse(onError, 'missing_field', 'el_error_lt_days_per_year');
  // While the switch is off, amounts left in these fields don't block the request.
  if (request.isCarryForward) {
    if (!request.carryForwardDays) return refuse(onError, 'missing_field', 'el_error_lt_carry_forward');
    if (request.carryForwardDays > request.daysPerYear) return refuse(onError, 'missing_field', 'el_error_max_lt_carry_forward');
    if (!request.maxLeaveBalance) return refuse(onError, 'missing_field', 'el_error_lt_max_allowed');
  }
  if (request.maxConsecutiveDays === 0) return refuse(onError, 'missing_field', 'el_error_lt_max_consecutive');
  if (request.yosBaseEntitlement && !request.yosRange?.length) return refuse(onError, 'missing_field', 'el_error_yos_range_missing');
  return true;
}

/** The two years of "2-5"; nothing for a text that is no range. */
function boundsOf(rangeText?: string | null) {
  // "2-5" gives two parts and "2" only one. "-1-3" gives three, because the leading minus splits
  // as well, so it is refused.
  const parts = textOf(rangeText).split('-');
  const [from = Number.NaN, to = Number.NaN] = parts.map(Number);
  // Empty parts are excluded by name, since Number('') is 0 and "-3" would otherwise read as 0 to
  // 3.
  return parts.length === 2 && !parts.includes('') && Number.isInteger(from) && Number.isInteger(to) && from < to ? { from, to } : undefined;
}

/** `editing` without an `index` is a new range, which goes behind the others. A range may share a year with each of its neighbours. */
export function validYOSRangeData(
  editing: Partial<RangeEntry> | undefined,
  ranges: RangeEntry[],
  rangeText: string,
  leaveCount: string,
  carryForward: string,
  daysPerYear: string,
  onError?: OnError,
) {
  const years = boundsOf(rangeText);
  if (!years) return refuse(onError, 'invalid_data', 'el_error_invalid_yos_range');
  if (!isNumber(leaveCount) || Number(leaveCount) <= 0) return refuse(onError, 'missing_field', 'el_error_enter_no_leaves');
  // An empty daysPerYear counts as 0 here, so any positive count is refused until it has been
  // filled in.
  if (Number(leaveCount) > Number(daysPerYear)) return refuse(onError, 'missing_field', 'el_error_max_no_leaves');
  if (!isNumber(carryForward)) return refuse(onError, 'missing_field', 'el_error_carry_forward');

  // A new range takes the place behind the last, so it has no range after it; at place 0 none
  // stands before. A missing neighbour sets no limit. The index must match the place in `ranges`,
  // or the wrong neighbours are compared.
  const position = editing?.index ?? ranges.length;
  const before = boundsOf(ranges[position - 1]?.yosRange);
  const after = boundsOf(ranges[position + 1]?.yosRange);
  // Between 2-5 and 10-20, the range 5-10 passes because it only touches both; 4-10 starts before
  // 5, and 6-11 ends after 10.
  if ((before && years.from < before.to) || (after && years.to > after.from)) return refuse(onError, 'invalid_data', 'el_error_invalid_range_order');
  return true;
}
