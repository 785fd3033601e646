/*
 * Holds the values of the adjustment form and the arithmetic on them. Every figure passes through
 * `days` first, so the comparison with a newer balance, the result shown in the form and the body
 * sent to the service rest on the same rounding.
 */
import { roundQuantity, toAmount } from '@/core/format/quantity';
import type { LeaveAdjustmentRequest, LeaveBalance } from '../data/leaveRecords';
import type { Employee } from '../data/peopleRecords';

export interface AdjustmentValues {
  employee?: Employee;
  leaveType?: LeaveBalance;
  isAdded: boolean;
  /** The days, as typed. */
  adjustment: string;
}

export const days = (figure?: number | string | null) => roundQuantity(toAmount(figure));

/** What the form tells of a balance, each with its label. */
export const figures = [
  ['total_leave', 'entitledLeaves'],
  ['earned_leaves', 'earnedLeaves'],
  ['leaves_taken', 'takenLeaves'],
  ['leave_balance', 'balanceLeaves'],
  ['total_adjusted_leaves', 'adjustedLeaves'],
] as const;

/**
 * Compares all the figures the form shows, so a change in any one of them counts as a new balance.
 */
export const isSameBalance = (one: LeaveBalance, other: LeaveBalance) => figures.every(([, figure]) => days(one[figure]) === days(other[figure]));

/**
 * With a balance of 10 and 3 days typed, subtracting gives 10 + (-1) * 3 = 7 and adding gives 13.
 * The sum is rounded again, since adding fractions can bring in tiny errors.
 */
export const balanceAfter = ({ leaveType, isAdded, adjustment }: AdjustmentValues) =>
  days(days(leaveType?.balanceLeaves) + (isAdded ? 1 : -1) * days(adjustment));

/**
 * The adjustment goes out as typed, without a sign for subtraction; `isAdded` tells its direction.
 */
export function adjustmentBody(values: AdjustmentValues): LeaveAdjustmentRequest {
  const { employee, leaveType, isAdded, adjustment } = values;
  return {
    leaveTypeId: leaveType?._id ?? '',
    totalLeaves: days(leaveType?.entitledLeaves),
    earnedLeaves: days(leaveType?.earnedLeaves),
    leavesTaken: days(leaveType?.takenLeaves),
    balanceLeaves: days(leaveType?.balanceLeaves),
    userId: employee?.iamUserId,
    lastAdjustedDate: String(Date.now()),
    adjustedLeaves: days(adjustment),
    // Despite its name, the service is sent the balance here.
    totalAdjustedLeaves: days(leaveType?.balanceLeaves),
    isAdded,
    balanceAfterAdjustment: balanceAfter(values),
    iamUserId: employee?.iamUserId,
    erpTenantId: employee?.erpTenantId,
  };
}
