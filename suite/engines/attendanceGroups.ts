import type { Store } from './store';

/** Each organisation has one group. */
export function attendanceGroupOf(records: Store, tenantId: number) {
  const groups = records.collection<{ name: string }>('attendance-groups', tenantId, 301);
  return groups.rows[0] ?? groups.add({ name: 'Everybody' });
}

/** Their ids are far from those of users, so that nobody gets away with one for the other. */
export const attendanceMembersOf = (records: Store, tenantId: number) =>
  records.collection<{ user_id: number; attendance_group_id: number }>('attendance-group-members', tenantId, 90_001);
