import type { PeopleId } from '@/core/session/records';
import type { PeoplePaging } from './peopleRecords';

/** Where an employee may clock in and out. */
export interface ClockingPlace {
  name: string;
  latitude: number | string;
  longitude: number | string;
  /** In metres. */
  radius: number | string;
}

export interface WorkDay {
  /** "MONDAY", in any letter case. */
  day: string;
  isWorkingDay?: boolean | null;
  startTime?: string | null;
  endTime?: string | null;
}

export interface Shift {
  name: string;
  /** With any value the shift is everybody's. */
  applicableTo?: unknown;
  employeeDetails?: { userId: PeopleId }[] | null;
  shiftWorkWeek?: { day: string; inTime?: string | null; outTime?: string | null }[] | null;
}

/** Times are local, "YYYY-MM-DD HH:mm". */
export interface Punch {
  punchAt: string;
  /** That of the open record; the time of the tap where there is none. */
  clockIn: string;
  type: 'CLOCK_IN' | 'CLOCK_OUT';
  latitude: number;
  longitude: number;
  timeZone: string;
  attachments?: string[];
}

/** From a clock-in to its clock-out, which is absent while it is open. */
export interface Attendance {
  clockIn?: string | null;
  clockOut?: string | null;
  workPeriodStartTime?: string | null;
  workPeriodEndTime?: string | null;
  employeeName?: string | null;
  employeeId?: string | null;
  clockInLatitude?: number | string | null;
  clockInLongitude?: number | string | null;
  clockOutLatitude?: number | string | null;
  clockOutLongitude?: number | string | null;
}

export type AttendancePage = PeoplePaging & { attendances?: Attendance[] | null };

export interface PunchPhoto {
  uri: string;
  width: number;
  height: number;
  fileName?: string;
  fileSize?: number;
}
