/*
 * Offers the leave management calls to the screens under the client's own names. Nothing is cached
 * or reshaped here, so a new call needs a method in the client and a forwarded field below it.
 */
import { forwarded } from '@/core/network/forwarded';
import { LeaveManagementApiClient } from './LeaveManagementApiClient';

export class LeaveManagementRepository {
  private readonly client = new LeaveManagementApiClient();

  readonly getLeaveTypes = forwarded(this.client, 'getLeaveTypes');
  readonly getLeaveManagementDetails = forwarded(this.client, 'getLeaveManagementDetails');
  readonly deleteLeaveType = forwarded(this.client, 'deleteLeaveType');
  readonly leaveStatusChange = forwarded(this.client, 'leaveStatusChange');
  readonly create = forwarded(this.client, 'create');
  readonly update = forwarded(this.client, 'update');
  readonly getCompOffDetails = forwarded(this.client, 'getCompOffDetails');
}
