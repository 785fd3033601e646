/*
 * Gathers what is needed to correct a balance from three clients: the corrections themselves, the
 * employees to choose from and an employee's present leave balances. Each call is forwarded
 * unchanged, with no caching in between.
 */
import { forwarded } from '@/core/network/forwarded';
import { ELeavesApiClient } from './ELeavesApiClient';
import { LeaveAdjustmentApiClient } from './LeaveAdjustmentApiClient';
import { PeopleApiClient } from './PeopleApiClient';

export class LeaveAdjustmentRepository {
  private readonly client = new LeaveAdjustmentApiClient();
  private readonly people = new PeopleApiClient();
  private readonly leaves = new ELeavesApiClient();

  readonly getLeaveAdjustmentList = forwarded(this.client, 'getLeaveAdjustmentList');
  readonly saveLeaveAdjustment = forwarded(this.client, 'saveLeaveAdjustment');
  readonly getEmployeeData = forwarded(this.people, 'getEmployeeData');
  readonly callLeaveData = forwarded(this.leaves, 'callLeaveData');
}
