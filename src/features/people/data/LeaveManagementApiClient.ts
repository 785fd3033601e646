/*
 * Manages leave types, from listing to switching them on and off, and looks up compensatory days
 * off. Calls that change a type by create, update or status share one set of options, and their
 * answers are typed as unknown, so a caller learns of success but gets no record back.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { CompOffFilter, LeavePage, LeaveType, LeaveTypeRequest, LeaveTypeSort } from './leaveRecords';

const unread = { mayBeEmpty: true };

/** Leave types, and the days off that were given for work on a free day. */
export class LeaveManagementApiClient extends BaseApiClient {
  protected readonly refusesInText = true;

  getPath() {
    return 'eleave/management';
  }

  getLeaveTypes(page: number, sort?: LeaveTypeSort) {
    // Without a chosen sort the latest updated types come first.
    const query = queryOf({ limit: AppConstants.Api.Default_Limit, page, sort_order: sort?.dir ?? 'desc', sort_field: sort?.key ?? 'updatedAt' });
    return this.get<LeavePage<LeaveType>>(`/leaves${query}`);
  }

  getLeaveManagementDetails(id: string) {
    return this.get<LeaveType>(`/leaves/${id}`, { needs: '_id' });
  }

  deleteLeaveType(id: string) {
    return this.remove<unknown>('/leaves', { leave_ids: [id] });
  }

  leaveStatusChange(id: string, status: 'Active' | 'Inactive') {
    // The new status travels in the query; the body stays empty.
    return this.patch<unknown>(`/leaves/${id}?leaveStatus=${status}`, {}, unread);
  }

  create(record: LeaveTypeRequest) {
    return this.post<unknown>('/leaves', record, unread);
  }

  update(record: LeaveTypeRequest) {
    // The id in the path is taken from the record, so it must be set before an update.
    return this.put<unknown>(`/leaves/${record._id}`, record, unread);
  }

  getCompOffDetails(filter: CompOffFilter) {
    return this.post<{ data?: unknown }>('/employee-compoff-filter', filter, { looksUp: true });
  }
}
