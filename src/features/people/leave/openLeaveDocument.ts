import { FileRepository } from '@/core/files/FileRepository';
import { LeaveApplicationRepository } from '../data/LeaveApplicationRepository';
import type { LeaveDocument } from '../data/leaveRecords';

/** Fetches an attachment through its link, and hands it to the device's viewer. */
export async function openLeaveDocument({ relativePath, name }: LeaveDocument) {
  const link = await new LeaveApplicationRepository().downloadFile(relativePath);
  return link.success ? new FileRepository().openFile(link.data, name) : link;
}
