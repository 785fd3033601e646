/*
 * Describes what the leave service sends and takes: leave types, balances, applications, decisions
 * and adjustments; nothing runs here. Records that are read leave many fields optional or null, so
 * readers need a fallback for them. `LeaveType` is the base from which the balance and the request
 * for a type are made, and `LeaveApplication` is derived from `LeaveRequest`, so a field changed
 * in either base changes the others too.
 */
import type { PeopleUser } from '@/core/session/records';

/** The user's own leave, or that of others on which the user decides. */
export type LeaveModule = 'applications' | 'requests';
export type LeaveStatus = 'pending' | 'approved' | 'rejected';

/** A page of the leave service, counted from 1. */
export interface LeavePage<Row> {
  /**
   * `readLeavePage` takes null as no rows, and a missing `totalPages` as 0, which makes whatever
   * page was read the last.
   */
  data?: Row[] | null;
  page?: number | null;
  totalPages?: number | null;
}

export interface YosRange {
  /** Years of service, "2-5". */
  yosRange: string;
  leaveCount: number;
  carryForward: number;
  index?: number;
}

export interface LeaveType {
  _id: string;
  /** Its name. */
  leaveType: string;
  daysPerYear?: number | null;
  leaveAccrual?: string | null;
  leaveAccrualOn?: string | null;
  leaveProRate?: string | null;
  isCarryForward?: boolean | null;
  isPaid?: boolean | null;
  isAllowForUnpaidLeave?: boolean | null;
  leaveStatus?: 'Active' | 'Inactive';
  isApplyBeforeConfirmation?: boolean | null;
  isAttachmentMandatory?: boolean | null;
  carryForwardDays?: number | null;
  maxLeaveBalance?: number | null;
  leaveDescription?: string | null;
  isApplicableToAll?: boolean | null;
  maxConsecutiveDays?: number | null;
  yosBaseEntitlement?: boolean | null;
  gender?: string | null;
  maritalStatus?: string | null;
  colorCode?: string | null;
  yosRange?: YosRange[] | null;
}

/**
 * `_id` is optional so that one shape serves a type that has no id yet and one that is being
 * changed.
 */
export type LeaveTypeRequest = Omit<LeaveType, '_id'> & { _id?: string };

export interface LeaveTypeSort {
  key: string;
  dir: 'asc' | 'desc';
}

/** A leave type with one employee's days. */
export interface LeaveBalance extends LeaveType {
  entitledLeaves?: number | null;
  earnedLeaves?: number | null;
  takenLeaves?: number | null;
  /** Pending days are still in it. */
  balanceLeaves?: number | null;
  /** Pending days. */
  appliedLeaves?: number | null;
  adjustedLeaves?: number | null;
}

export interface LeaveBalances {
  leaveDetails?: LeaveBalance[] | null;
}

export interface LeaveDocument {
  name: string;
  relativePath: string;
  fileSize?: number;
  fileType?: string;
}

/** 0 the whole day, 1 its first half, 2 its second. */
export type DayPart = 0 | 1 | 2;

export interface LeaveRequest {
  /** Empty for a new application. */
  _id: string;
  duration: number;
  ampmId: 0;
  documents: LeaveDocument[];
  fromDate: string;
  fromDateAmPmID: DayPart;
  fromDateHalf: boolean;
  leaveReason: string;
  leaveTypeId: string;
  /**
   * An application can only be sent as pending; the other two statuses are given through a
   * `LeaveDecision`.
   */
  status: 'pending';
  toDate: string;
  toDateAmPmID: DayPart;
  toDateHalf: boolean;
  iamUserId?: number | string;
}

/**
 * `Partial` makes the request's fields optional, then `_id` is required again. The three fields
 * left out come back wider: `status` as any string, the reason and the documents also as null.
 */
export interface LeaveApplication extends Partial<Omit<LeaveRequest, 'status' | 'documents' | 'leaveReason'>> {
  _id: string;
  /** A `LeaveStatus`, or another word of the server's. */
  status: string;
  leaveReason?: string | null;
  documents?: LeaveDocument[] | null;
  user?: PeopleUser | null;
  leaveTypeDetails?: LeaveType | null;
}

/**
 * One status holds for all the ids: three ids with "approved" approve all three. A mixed decision
 * needs two of these.
 */
export interface LeaveDecision {
  application_ids: string[];
  status: 'approved' | 'rejected';
}

/**
 * `userId` may hold undefined entries. Written as JSON, such an entry becomes `null` and keeps its
 * place in the list.
 */
export interface CompOffFilter {
  page: number;
  limit: number;
  condition: { colId: string; opr: string; key: string; value: string; type: string }[];
  userId: (number | string | undefined)[];
}

/**
 * `leaveType` is an object here and not the name itself, so the name is read as
 * `leaveType?.leaveType`.
 */
export interface LeaveAdjustment {
  _id: string;
  createdOn?: string | null;
  user?: PeopleUser | null;
  leaveType?: Pick<LeaveType, 'leaveType'> | null;
  isAdded?: boolean | null;
  adjustedLeaves?: number | null;
}

export interface LeaveAdjustmentRequest {
  leaveTypeId: string;
  totalLeaves?: number | null;
  earnedLeaves?: number | null;
  leavesTaken?: number | null;
  balanceLeaves?: number | null;
  /** The employee's `iamUserId` here too. */
  userId?: number | string;
  /** Milliseconds since 1970. */
  lastAdjustedDate: string;
  adjustedLeaves: number;
  totalAdjustedLeaves?: number | null;
  isAdded: boolean;
  balanceAfterAdjustment: number;
  iamUserId?: number | string;
  erpTenantId?: number | string;
}
