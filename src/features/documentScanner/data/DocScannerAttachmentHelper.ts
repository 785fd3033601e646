import { tellUnfinished } from '@/core/errors/tellUnfinished';
import { strings } from '@/core/localisation/strings';
import { getDocumentAttachmentsRepository } from '@/features/documents/data/services/documentRepositories';
import type { ScannedType } from './scannedDocument';

export class DocScannerAttachmentHelper {
  /** Hangs the picture on its document, which has just been made and so has none. A failure is told, and can be tried again after the scanner has closed. */
  async addAttachment(documentType: ScannedType, file: { uri: string; fileName: string }, documentId: number | undefined) {
    const answer = await getDocumentAttachmentsRepository(documentType)?.addAttachment(file, documentId, []);
    if (!answer || answer.success) return;
    const retry = () => void this.addAttachment(documentType, file, documentId);
    tellUnfinished(strings('scan_picture_missing'), strings('scan_saved_without_picture'), answer.error, retry);
  }
}
