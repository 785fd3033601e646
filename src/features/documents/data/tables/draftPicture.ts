import type { DocumentType } from '@/core/constants/AppModules';
import type { BaseException } from '@/core/errors/BaseException';
import { tellUnfinished } from '@/core/errors/tellUnfinished';
import { attempt } from '@/core/errors/unexpected';
import { AttachmentApiClient, type PickedFile } from '@/core/files/AttachmentApiClient';
import type { StoredFile } from '@/core/files/openStoredFile';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { files } from '@/platform/files';
import type { BusinessDocument } from '../BusinessDocument';
import { getAddDocumentRepository } from '../services/documentRepositories';
import type { Cells } from './columns';

/** What a scanned page says that it comes to, how much of that is tax, and when it is due: on a day, or so many days after its date. */
export interface Paper {
  /** Below zero on a credit note. */
  total: number;
  /** The page tells no total: this one is what its lines came to. */
  lacksTotal?: boolean;
  tax: number;
  /** DD-MM-YYYY, where the page tells it. */
  due?: string;
  termDays?: number;
  /** Where the page names one. */
  currency?: string;
  /** Where the page names one kind alone: that between states, or that within one. */
  gst?: 'IGST' | 'CGST';
}

interface ScannedPage extends StoredFile {
  paper?: Paper;
}

/** The page that a draft was scanned from. The server keeps it until there is a document to attach it to. */
export const pictureOf = (cells: Cells = {}) => cells.picture as ScannedPage | undefined;

/** Among the cells of a draft's row. */
export const pictureCell = (cells?: Cells): Cells => ({ picture: pictureOf(cells) });

/** Sends the picture ahead of its draft, and answers the cell that leads to it. */
export async function keepPicture(picture: PickedFile, paper?: Paper): Promise<Result<Cells>> {
  const answer = await new AttachmentApiClient().uploadFile(picture);
  if (!answer.success) return answer;
  return answered({ picture: { relativePath: answer.data.relativePath, name: picture.fileName || 'scan.jpg', paper } satisfies ScannedPage });
}

/** The document is there, but without the page that it was scanned from. The retry sends that alone. */
export const tellPictureMissing = (error: BaseException, retry: () => void) =>
  tellUnfinished(strings('scan_picture_missing'), strings('scan_saved_without_picture'), error, retry);

/** Attaches it to the document that was made of the draft. A failure is told, and only this is tried again. */
export async function attachPicture(type: DocumentType, cells?: Cells, document?: BusinessDocument) {
  const picture = pictureOf(cells);
  if (!picture || !document?.id) return;
  const { id } = document;
  const { success, error } = await attempt(() => attach(type, picture, id));
  if (!success) tellPictureMissing(error, () => void attachPicture(type, cells, document));
}

async function attach(type: DocumentType, { relativePath, name }: StoredFile, id: number): Promise<Result<unknown>> {
  const repository = getAddDocumentRepository(type);
  const attached = await repository.getAttachments(id);
  // An earlier try may have come through without its answer.
  if (!attached.success || attached.data.some((attachment) => attachment.name === name)) return attached;
  const link = await new AttachmentApiClient().downloadFile(relativePath);
  if (!link.success) return link;
  const uri = await files.download(link.data, `scan_${id}`);
  const answer = await repository.addAttachment({ uri, fileName: name }, id);
  files.remove(uri).catch(() => {});
  return answer;
}
