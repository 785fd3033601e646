/*
 * Serves the leave application form: the types on offer, the check for overlapping dates, sending
 * or changing the request, and its attachments. Files go through a client of their own, so
 * uploading one and applying for leave are separate calls.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { LeaveApplicationApiClient } from './LeaveApplicationApiClient';

export class LeaveApplicationRepository extends BaseRepository {
  private readonly client = new LeaveApplicationApiClient();
  private readonly attachments = new AttachmentApiClient();

  readonly getLeaveType = forwarded(this.client, 'getLeaveType');
  readonly checkLeaveDate = forwarded(this.client, 'checkLeaveDate');
  readonly applyLeave = forwarded(this.client, 'applyLeave');
  readonly updateLeave = forwarded(this.client, 'updateLeave');
  readonly downloadFile = forwarded(this.attachments, 'downloadFile');
  readonly uploadFile = forwarded(this.attachments, 'uploadFile');
}
