/*
 * Opens and deletes the files of one record. The record's type decides which repository gives the
 * list and the download address, while deletion goes through a repository that serves all types
 * and needs only the file's id. Deleting, and failing to get an address, both renew the list in
 * the background.
 */
import { parseHttpError } from '@/core/errors/httpErrors';
import { FileRepository } from '@/core/files/FileRepository';
import { Presenter } from '@/core/screen/Presenter';
import type { DocumentAttachment } from '@/features/documents/data/BusinessDocument';
import { AttachmentsRepository, type RepositoryWithAttachments } from '@/features/documents/data/services/AttachmentsRepository';
import { getDocumentAttachmentsRepository } from '@/features/documents/data/services/documentRepositories';

export interface AttachmentListView {
  showAttachments(attachments: DocumentAttachment[]): void;
  onDeleted(attachment: DocumentAttachment): void;
}

export class AttachmentListPresenter extends Presenter<AttachmentListView> {
  private readonly files = new FileRepository();
  private readonly attachments = new AttachmentsRepository();
  private readonly repository: RepositoryWithAttachments;

  constructor(
    view: AttachmentListView,
    type: string,
    private readonly documentId?: number | string,
  ) {
    super(view);
    const repository = getDocumentAttachmentsRepository(type);
    // A type without attachments fails here, when the screen is created, so the other methods can
    // rely on `repository` being set.
    if (!repository) throw new Error(`Records of the type ${type} have no attachments.`);
    this.repository = repository;
  }

  openFile({ id, name }: DocumentAttachment) {
    return this.send(async () => {
      const address = await this.repository.downloadAttachment(id);
      if (!address.success) {
        // The failure may mean that the file is gone. The list is renewed, and the failed answer
        // still goes back to `send`.
        this.renewList();
        return address;
      }
      // A successful answer can lack an address; it then becomes an error result instead of a file
      // to open.
      return typeof address.data === 'string' ? this.files.openFile(address.data, name) : parseHttpError();
    });
  }

  deleteAttachment(attachment: DocumentAttachment, tellOpener?: () => void) {
    const request = async () => {
      const answer = await this.attachments.deleteAttachment(attachment.id);
      // Not awaited, so the answer to the deletion does not wait for the new list.
      this.renewList();
      return answer;
    };
    const deleted = () => {
      this.view.onDeleted(attachment);
      // On leaving, the opener has asked for the files too early.
      if (!this.isOpen) tellOpener?.();
    };
    // The file's id is the key under which the screen finds this request and disables the bin of
    // that one row.
    return this.send(request, deleted, { key: attachment.id, loader: 'never' });
  }

  /** Also after a refusal: a colleague may have removed the file. */
  private renewList() {
    // `showAttachments` is handed over without its object, so a view must not rely on `this` in
    // it.
    this.load(() => this.repository.getAttachments(this.documentId), this.view.showAttachments, { loader: 'never', onError: 'silent' });
  }
}
