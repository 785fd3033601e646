/*
 * Lists balance corrections page by page, the latest updated first, and saves new ones. Both calls
 * go to the same path, so the list adds only a query and saving adds nothing.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { LeaveAdjustment, LeaveAdjustmentRequest, LeavePage } from './leaveRecords';

/** Corrections of employees' balances. */
export class LeaveAdjustmentApiClient extends BaseApiClient {
  getPath() {
    return 'eleave/management/leave-adjustment';
  }

  getLeaveAdjustmentList(limit: number, page: number) {
    return this.getByQuery<LeavePage<LeaveAdjustment>>(queryOf({ limit, page, sort_field: 'updatedOn', sort_order: 'DESC' }));
  }

  saveLeaveAdjustment(body: LeaveAdjustmentRequest) {
    return this.post<unknown>('', body, { mayBeEmpty: true });
  }
}
