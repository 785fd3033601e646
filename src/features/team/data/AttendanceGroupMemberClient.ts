/*
 * Reads, deletes and creates memberships of attendance groups. Deleting needs ids that the reading
 * call supplies, so a caller who knows only the users has to read first.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';

type Id = number | string;

export class AttendanceGroupMemberClient extends BaseApiClient {
  getPath() {
    return 'attendance/attendance-group-member';
  }

  getMemberByAttendanceGroup(body: { attendance_group_id: string[] }) {
    // The rows sit under a data field of the answer. That field may be null, and so may a row's
    // id.
    return this.post<{ data?: { id?: Id | null; user_id?: Id }[] | null }>('/get-attendance-group-member-by-attendance-group-id', body, { always: true });
  }

  /** The ids are the memberships' own, not those of their users. */
  deleteAttendanceGroupMember(body: { attendance_group_member_id: Id[] }) {
    return this.post('/delete', body, { always: true, mayBeEmpty: true });
  }

  create(body: { user_id: string; attendance_group_id: Id; short_code: string; is_tracking: boolean; role_code: string }) {
    return this.post('/create', body, { always: true, mayBeEmpty: true });
  }
}
