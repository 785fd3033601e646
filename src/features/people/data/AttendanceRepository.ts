import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { AttendanceApiClient } from './AttendanceApiClient';

/** A punch goes on after its screen has closed, and belongs to the organisation in which it was made. */
export class AttendanceRepository {
  private readonly attendance = new AttendanceApiClient().keepSession();
  private readonly attachments = new AttachmentApiClient().keepSession();

  readonly getAttendanceSelf = forwarded(this.attendance, 'getAttendanceSelf');
  readonly getGeolocations = forwarded(this.attendance, 'getGeolocations');
  readonly postAttendance = forwarded(this.attendance, 'postAttendance');
  readonly getWorkingHours = forwarded(this.attendance, 'getWorkingHours');
  readonly getCurrentUserShifts = forwarded(this.attendance, 'getCurrentUserShifts');
  readonly getAttendanceReport = forwarded(this.attendance, 'getAttendanceReport');
  readonly uploadFile = forwarded(this.attachments, 'uploadFile');
}
