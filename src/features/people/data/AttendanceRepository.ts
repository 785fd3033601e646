import { AttachmentApiClient, type PickedFile } from '@/core/files/AttachmentApiClient';
import { AttendanceApiClient } from './AttendanceApiClient';
import { forwarded } from './forwarded';

export class AttendanceRepository {
  private readonly attendance = new AttendanceApiClient();
  private readonly attachments = new AttachmentApiClient();

  readonly getAttendanceSelf = forwarded(this.attendance, 'getAttendanceSelf');
  readonly getGeolocations = forwarded(this.attendance, 'getGeolocations');
  readonly postAttendance = forwarded(this.attendance, 'postAttendance');
  readonly getWorkingHours = forwarded(this.attendance, 'getWorkingHours');
  readonly getCurrentUserShifts = forwarded(this.attendance, 'getCurrentUserShifts');
  readonly getAttendanceReport = forwarded(this.attendance, 'getAttendanceReport');

  uploadFile(file: PickedFile) {
    return this.attachments.uploadFile(file);
  }
}
