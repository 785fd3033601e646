import { getDocumentAttachmentsRepository } from '@/features/documents/data/services/documentRepositories';
import { tellPictureMissing } from '@/features/documents/data/tables/draftPicture';
import type { ScannedType } from './scannedDocument';

export class DocScannerAttachmentHelper {
  /** Hangs the picture on its document, which has just been made and so has none. A failure is told, and can be tried again after the scanner has closed. */
  async addAttachment(documentType: ScannedType, file: { uri: string; fileName: string }, documentId: number | undefined) {
    const answer = await getDocumentAttachmentsRepository(documentType)?.addAttachment(file, documentId, []);
    if (answer?.success === false) tellPictureMissing(answer.error, () => void this.addAttachment(documentType, file, documentId));
  }
}
