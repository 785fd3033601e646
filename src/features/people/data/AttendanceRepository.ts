import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { AttendanceApiClient } from './AttendanceApiClient';

export class AttendanceRepository {
  private readonly attendance = new AttendanceApiClient();
  private readonly attachments = new AttachmentApiClient();

  readonly getAttendanceSelf = forwarded(this.attendance, 'getAttendanceSelf');
  readonly getGeolocations = forwarded(this.attendance, 'getGeolocations');
  readonly postAttendance = forwarded(this.attendance, 'postAttendance');
  readonly getWorkingHours = forwarded(this.attendance, 'getWorkingHours');
  readonly getCurrentUserShifts = forwarded(this.attendance, 'getCurrentUserShifts');
  readonly getAttendanceReport = forwarded(this.attendance, 'getAttendanceReport');
  readonly uploadFile = forwarded(this.attachments, 'uploadFile');
}
