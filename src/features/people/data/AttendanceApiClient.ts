/*
 * Asks the server for everything that attendance needs: places, punches, working hours, shifts and
 * the report. Each method only builds a path and names the answer's type; sending is left to the
 * base class. The lists are typed as possibly missing or null, so callers must allow for that.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf, typed } from '@/core/network/requests';
import { TokenManager } from '@/core/session/TokenManager';
import type { Attendance, AttendancePage, ClockingPlace, Punch, Shift, WorkDay } from './attendanceRecords';

export class AttendanceApiClient extends BaseApiClient {
  getPath() {
    return 'people/';
  }

  getGeolocations() {
    // Places are looked up by the iamUserId of the user whom TokenManager holds at the time of the
    // call.
    return this.get<{ geolocations?: ClockingPlace[] | null }>(`users/geolocations/iam/${TokenManager.shared().getZelkUser()?.iamUserId}`);
  }

  postAttendance(record: Punch) {
    return this.post<Attendance>('attendance', record);
  }

  /** The user's latest record of the day in which this local time lies. */
  getAttendanceSelf(clockIn: string) {
    return this.get<{ content?: Attendance[] | null }>(
      `attendance/self?limit=1&sort=updatedOn&sortDir=desc&fromDashboard=true&query=clockIn=${typed(clockIn)}`,
    );
  }

  getWorkingHours() {
    return this.get<{ workweek?: WorkDay[] | null }>('tenants/workweek');
  }

  getCurrentUserShifts() {
    return this.get<{ data?: Shift[] | null }>('tenants/shifts?orderBy.field=updatedAt&orderBy.order=desc');
  }

  /** Pages count from 0. */
  getAttendanceReport(page: number, query: string) {
    // A page holds 20 entries of all user types, the latest created first.
    return this.get<AttendancePage>(`attendance/${queryOf({ limit: 20, query, page, sortDir: 'desc', sort: 'createdOn', userType: 'all' })}`);
  }
}
