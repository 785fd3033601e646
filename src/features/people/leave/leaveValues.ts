import { fromDatePickerFormat } from '@/core/format/dates';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { DayPart, LeaveApplication, LeaveBalance, LeaveDocument, LeaveRequest, LeaveType } from '../data/leaveRecords';
import { dayOf, type WorkCalendar } from '../data/workCalendar';
import { type LeaveEnd, type SettledRange, settle } from './leaveRange';

export type Half = Omit<LeaveEnd, 'date'>;

export interface LeaveValues {
  leaveType?: LeaveType;
  dates?: { from: Date; to: Date };
  from: Half;
  to: Half;
  leaveReason: string;
  documents: LeaveDocument[];
}

/** A row of the leave types' sheet. `data` is the days available. */
export interface LeaveOption {
  itemData: LeaveBalance;
  name: string;
  data: number;
}

export function startValues(edited?: LeaveApplication): LeaveValues {
  const [from, to] = [fromDatePickerFormat(edited?.fromDate), fromDatePickerFormat(edited?.toDate)];
  return {
    leaveType: edited?.leaveTypeDetails ?? undefined,
    dates: dayOf(from) && dayOf(to) ? { from, to } : undefined,
    from: { whole: !edited?.fromDateHalf, secondHalf: edited?.fromDateAmPmID === 2 },
    to: { whole: !edited?.toDateHalf, secondHalf: edited?.toDateAmPmID === 2 },
    leaveReason: edited?.leaveReason ?? '',
    documents: edited?.documents ?? [],
  };
}

/** The days of the application that is being edited count as free. */
export const optionsOf = (balances: LeaveBalance[], edited?: LeaveApplication): LeaveOption[] =>
  balances.map((itemData) => {
    const own = itemData._id === edited?.leaveTypeDetails?._id ? edited?.duration : 0;
    return { itemData, name: itemData.leaveType, data: roundQuantity(toAmount(itemData.balanceLeaves) - toAmount(itemData.appliedLeaves) + toAmount(own)) };
  });

export const rangeOf = ({ dates, from, to }: LeaveValues, calendar: WorkCalendar) =>
  dates && settle({ from: { ...from, date: dates.from }, to: { ...to, date: dates.to } }, calendar);

const optionOf = ({ leaveType }: LeaveValues, options: LeaveOption[]) => options.find(({ itemData }) => itemData._id === leaveType?._id);

/** How many of the days the balance doesn't cover. */
export function shortfallOf(values: LeaveValues, days: number, options: LeaveOption[] = []) {
  const option = optionOf(values, options);
  return option ? Math.max(roundQuantity(days - option.data), 0) : 0;
}

/**
 * The first thing that keeps the application from being sent. Without the options only what needs none of their rules.
 * What was applied for keeps its type, also once that is no longer offered.
 */
export function faultOf(values: LeaveValues, days: number, options?: LeaveOption[], edited?: LeaveApplication) {
  const rules = optionOf(values, options ?? [])?.itemData;
  const most = rules?.maxConsecutiveDays;
  if (!values.leaveReason) return strings('reason_required');
  if (days <= 0) return strings('please_select_date');
  if (!values.leaveType) return strings('please_select_leave_type');
  if (options && !rules && values.leaveType._id !== edited?.leaveTypeDetails?._id) return strings('leave_type_gone', { type: values.leaveType.leaveType });
  if (shortfallOf(values, days, options) && !rules?.isAllowForUnpaidLeave) return strings('msg_err_bal_leave_exceed');
  if (rules?.isAttachmentMandatory && !values.documents.length) return strings('msg_upload_leave_doc');
  if (most && most < days) return strings('leave_too_long', { days: most });
}

const partOf = ({ whole, secondHalf }: Half): DayPart => (whole ? 0 : secondHalf ? 2 : 1);

export function buildLeaveRequest(
  { leaveType, leaveReason, documents }: LeaveValues,
  { from, to, days }: SettledRange,
  edited?: LeaveApplication,
): LeaveRequest {
  return {
    _id: edited?._id || '',
    duration: days,
    ampmId: 0,
    documents,
    fromDate: dayOf(from.date),
    fromDateAmPmID: partOf(from),
    fromDateHalf: !from.whole,
    leaveReason,
    leaveTypeId: leaveType?._id ?? '',
    status: 'pending',
    toDate: dayOf((to ?? from).date),
    toDateAmPmID: partOf(to ?? from),
    toDateHalf: !!to && !to.whole,
    iamUserId: TokenManager.shared().getZelkUser()?.iamUserId,
  };
}

/** What an application is judged by. The balances hold the rules of their types. */
export type LeaveRules = WorkCalendar & { balances: LeaveBalance[] };

export interface Judgement {
  /** Keeps the application from being sent. */
  fault?: string;
  /** Days that the balance doesn't cover. */
  unpaid: number;
  request?: LeaveRequest;
}

export function judge(values: LeaveValues, rules: WorkCalendar & Partial<LeaveRules>, edited?: LeaveApplication): Judgement {
  const options = rules.balances && optionsOf(rules.balances, edited);
  const range = rangeOf(values, rules);
  const days = range?.days ?? 0;
  return {
    fault: faultOf(values, days, options, edited),
    unpaid: shortfallOf(values, days, options),
    request: range && buildLeaveRequest(values, range, edited),
  };
}
