import { BaseRepository } from '@/core/cache/BaseRepository';
import { type Attachment, AttachmentApiClient, type AttachmentModule, type PickedFile } from '@/core/files/AttachmentApiClient';
import type { Result } from '@/core/network/result';
import type { DocumentAttachment } from '../BusinessDocument';

type RecordId = number | string | undefined;

export class AttachmentJSONConverter {
  toAttachments(entries: Attachment[]) {
    return entries.map((entry) => this.toAttachment(entry));
  }

  toAttachment({ attachmentId, attachmentFileName }: Attachment): DocumentAttachment {
    return { id: attachmentId, name: attachmentFileName };
  }
}

export class AttachmentsRepository {
  private readonly apiClient = new AttachmentApiClient();
  private readonly converter = new AttachmentJSONConverter();

  addAttachment(file: PickedFile, entityId: RecordId, entityName: AttachmentModule) {
    return this.apiClient.uploadImage(file, entityId, entityName);
  }

  async getAttachments(entityId: RecordId, entityName: AttachmentModule): Promise<Result<DocumentAttachment[]>> {
    const answer = await this.apiClient.getAttachmentId(entityId, entityName);
    return answer.success ? { ...answer, data: this.converter.toAttachments(answer.data) } : answer;
  }

  deleteAttachment(attachmentId: number) {
    return this.apiClient.deleteAttachment(attachmentId);
  }

  /** Answers the address of the file. */
  downloadAttachment(attachmentId: number, entityName: AttachmentModule) {
    return this.apiClient.downloadAttachment(attachmentId, entityName);
  }
}

/** The repository of records that files can be attached to. */
export class RepositoryWithAttachments extends BaseRepository {
  private readonly attachmentRepo = new AttachmentsRepository();

  constructor(readonly entityType: AttachmentModule) {
    super();
  }

  addAttachment(file: PickedFile, documentId: RecordId) {
    return this.attachmentRepo.addAttachment(file, documentId, this.entityType);
  }

  getAttachments(documentId: RecordId) {
    return this.attachmentRepo.getAttachments(documentId, this.entityType);
  }

  downloadAttachment(attachmentId: number) {
    return this.attachmentRepo.downloadAttachment(attachmentId, this.entityType);
  }
}
