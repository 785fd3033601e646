import { AttachmentApiClient } from './AttachmentApiClient';
import { FileRepository } from './FileRepository';

/** A file that the server keeps under a path, and that belongs to no record of its own. */
export interface StoredFile {
  relativePath: string;
  name: string;
}

/** Fetches it through its link, and hands it to the device's viewer. */
export async function openStoredFile({ relativePath, name }: StoredFile) {
  const link = await new AttachmentApiClient().downloadFile(relativePath);
  return link.success ? new FileRepository().openFile(link.data, name) : link;
}
