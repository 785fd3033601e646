/*
 * Passes attachment calls on to the API client and turns the entries it lists into the id and name
 * that documents hold. `AttachmentsRepository` must be told the kind of record with each call,
 * while `RepositoryWithAttachments` holds that kind once and adds it for its subclasses.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { type Attachment, AttachmentApiClient, type AttachmentModule, type PickedFile } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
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
  /**
   * Has to stand above the forwarded calls: fields are set in the order they are written, and
   * those read `this.apiClient` straight away.
   */
  private readonly apiClient = new AttachmentApiClient();
  private readonly converter = new AttachmentJSONConverter();

  readonly addAttachment = forwarded(this.apiClient, 'uploadImage');
  readonly deleteAttachment = forwarded(this.apiClient, 'deleteAttachment');
  /** Answers the address of the file. */
  readonly downloadAttachment = forwarded(this.apiClient, 'downloadAttachment');

  async getAttachments(entityId: RecordId, entityName: AttachmentModule): Promise<Result<DocumentAttachment[]>> {
    const answer = await this.apiClient.getAttachmentId(entityId, entityName);
    // Only the data of a successful answer is converted; its other fields are kept, and a failed
    // answer goes back as it came.
    return answer.success ? { ...answer, data: this.converter.toAttachments(answer.data) } : answer;
  }
}

/** The repository of records that files can be attached to. */
export class RepositoryWithAttachments extends BaseRepository {
  private readonly attachmentRepo = new AttachmentsRepository();

  /**
   * Fixed for the life of the repository, so callers give just the id of the record or the
   * attachment.
   */
  constructor(readonly entityType: AttachmentModule) {
    super();
  }

  addAttachment(file: PickedFile, documentId: RecordId, before?: number[]) {
    return this.attachmentRepo.addAttachment(file, documentId, this.entityType, before);
  }

  getAttachments(documentId: RecordId) {
    return this.attachmentRepo.getAttachments(documentId, this.entityType);
  }

  downloadAttachment(attachmentId: number) {
    return this.attachmentRepo.downloadAttachment(attachmentId, this.entityType);
  }
}
