/*
 * Reads, decides on and cancels leave applications, and names the cache entries under which the
 * lists are kept. The key functions are exported because the repository reads the cache with the
 * same keys that are written here; a key built elsewhere by hand would miss its entry.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { LeaveApplication, LeaveBalances, LeaveDecision, LeaveModule, LeavePage } from './leaveRecords';

type Applications = LeavePage<LeaveApplication>;

const { getLeaveApplicationList, getLeaveList } = CacheConstants.PeopleClient;

export const applicationListKey = (status: string) => getLeaveApplicationList + status;
/** A manager's own leave and that of the staff are kept apart. */
export const leavesListKey = (module: LeaveModule, status: string) => getLeaveList + status + (module === 'requests' ? module : '');

/** Leave that has been applied for. */
export class ELeavesApiClient extends BaseApiClient {
  getPath() {
    return 'eleave/applications';
  }

  /** Of every status, where that is empty. */
  getApplicationList(status: string, page: number, limit: number, module: LeaveModule) {
    // An application list is asked for with the most recently updated first, in the page size the
    // caller chooses.
    const query = queryOf({ limit, status, page, module, sort_order: 'desc', sort_field: 'updatedAt' });
    return this.getByQuery<LeaveApplication[]>(query, { field: 'data', list: true, cacheAs: applicationListKey(status) });
  }

  getLeavesList(module: LeaveModule, page: number, status: string) {
    return this.getByQuery<Applications>(queryOf({ limit: 10, page, status, sort_field: 'updatedAt', sort_order: 'desc', module }), {
      cacheAs: leavesListKey(module, status),
      // Only the first page is stored, since a later one would overwrite it under the same key and
      // a screen would then open in the middle of the list.
      cacheIf: (answer) => (answer as Applications).page === 1,
      // Stores the bare list without its paging data, in the form the repository hands to
      // onCached; a missing list is stored as an empty one.
      cacheForm: ({ data }: Applications) => data ?? [],
    });
  }

  updateLeaves(request: LeaveDecision) {
    return this.patch<unknown>('/requests', request, { mayBeEmpty: true });
  }

  cancelLeaves(applicationId: string) {
    // The endpoint takes a list of ids, so the single one is wrapped.
    return this.remove<unknown>('', { application_ids: [applicationId] });
  }

  callLeaveData(iamUserId: number | string) {
    return this.get<LeaveBalances>(`/leavebalance/iam/${iamUserId}`);
  }
}
