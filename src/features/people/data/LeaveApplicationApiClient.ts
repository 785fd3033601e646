import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { LeaveApplication, LeaveBalances, LeavePage, LeaveRequest } from './leaveRecords';

/** Applying for leave. */
export class LeaveApplicationApiClient extends BaseApiClient {
  getPath() {
    return 'eleave';
  }

  applyLeave(request: LeaveRequest) {
    return this.post<unknown>('/applications', request, { mayBeEmpty: true });
  }

  updateLeave(request: LeaveRequest) {
    return this.put<unknown>(`/applications/${request._id}`, request, { mayBeEmpty: true });
  }

  /** The types that the user may take, with their balances. */
  getLeaveType() {
    return this.get<LeaveBalances>('/applications/leavebalance/list');
  }

  /** The user's leave that shares a day with the range, but for the application `id`. */
  checkLeaveDate(id: string, fromDate: string, toDate: string) {
    return this.get<LeavePage<LeaveApplication>>(`/applications?module=applications&id=${id}&fromDate=${fromDate}&toDate=${toDate}`);
  }
}
