import { APPROVAL_STATUS, type DocumentType } from '@/core/constants/AppModules';
import { type BaseException, getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import type { PickedFile } from '@/core/files/AttachmentApiClient';
import { roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { answered, type Failure, failed, noneIfMissing, noneIfRefused, type Result, type Success } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { getApprovers, isApprovalColumn, isApprovalRequired, userEmail } from '@/features/documents/data/approval/rules';
import type { ApprovalDetails, ApprovalStatus, BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getStringDocumentType } from '@/features/documents/data/DocumentDesign';
import type { SourceTerms } from '@/features/documents/data/lines/sourceTerms';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { addDraft } from '@/features/documents/data/tables/addDraft';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import type { Cells } from '@/features/documents/data/tables/columns';
import { createFromDraft, findByNumber, giveWayTo, madeBefore, type StoredDraft } from '@/features/documents/data/tables/createFromDraft';
import { toDraftDocument } from '@/features/documents/data/tables/draftDocuments';
import { attachPicture, keepPicture, type Paper, pictureCell } from '@/features/documents/data/tables/draftPicture';
import { cellsWithPayload, contentOf, draftIn } from '@/features/documents/data/tables/draftRows';
import { AddEditDataProvider } from './AddEditDataProvider';
import type { DocumentEditorState } from './DocumentEditorState';

/** What the editor's caller tells it about drafts and approval. Table and configuration default to the session's. */
export interface DraftParams {
  /** An approval rule of the type names the user. */
  saveAsDraft?: boolean;
  tableId?: string;
  draftConfigData?: TableConfiguration;
  approvalConditions?: ApprovalRules;
  /** The row that holds the opened document, with its cells and how far its approval has come. */
  recordId?: string;
  draftCells?: Cells;
  approvalStatus?: ApprovalStatus;
  multiApprovalDetails?: ApprovalDetails | null;
  /** What the document was scanned from. A draft keeps it; a document gets it from the scanner. */
  picture?: PickedFile;
  paper?: Paper;
}

export interface SaveRequest extends DocumentEditorState, DraftParams {
  /** A typed number. A format goes before it. */
  documentSequenceCode?: string;
  sequenceFormat?: BusinessDocument['sequenceFormat'];
  customField?: BusinessDocument['customField'];
  /** The user has changed something of what was opened. */
  changed?: boolean;
  /** How the document that this is made from stood, as far as the user knows. A draft keeps it. */
  sourceTerms?: SourceTerms;
  /** The question about other taxes to which the user has said no. A draft keeps it, and isn't asked about again. */
  keptTaxes?: unknown;
  /** The lines whose taxes were chosen by hand, which a draft's own lines don't tell. */
  chosenTaxes?: string[];
  /** The row was deleted, and the user saves the draft once more. */
  anew?: boolean;
}

export interface Saved {
  /** "draft": kept as a row of the drafts' table, unfinished or waiting for approval. It has no code to view it by. */
  outcome: 'created' | 'updated' | 'draft';
  /** The server's answer. */
  document?: BusinessDocument;
  /** It waits for approval, by these as far as the rules tell. */
  approvers?: string[];
  /** The document exists, but its draft does not know, and could be saved once more: show the error, with this as its retry. */
  draftLeft?: { error: BaseException; retry(): Promise<Result<unknown>> };
}

/** With the row that it was opened from, as that is now. */
type LatestRequest = SaveRequest & { stored?: StoredDraft };

/** Whether the editor changes this document, rather than making a new one from it. */
export const isEditOf = (opened?: BusinessDocument) => (opened?.id ?? 0) > 0 || !!opened?.isEdit;

/** Saves what the editor holds: as a document, as a draft or for approval. `opened` is the document that it started from. */
export async function saveDocument(type: DocumentType, opened: BusinessDocument | undefined, asked: SaveRequest): Promise<Result<Saved>> {
  const latest = await withLatestRow(type, opened, asked);
  if (!latest.success) return latest;
  const { stored, ...request } = latest.data;
  const body = bodyOf(type, opened, request, isEditOf(opened));
  if (opened?.id) return ended('updated', await getAddDocumentRepository(type).update({ id: opened.id, request: body }));

  const newBody = bodyOf(type, opened, request, false);
  const status = statusAsDraft(request, body);
  // What was made of it unnoticed can neither stay a draft nor wait for approval. `createFromDraft` looks for that by itself.
  const made = stored && status ? await madeBefore(stored) : answered(undefined);
  if (!made.success) return made;
  if (made.data && stored && request.draft) return giveWayTo(made.data, stored);

  if (status && !made.data) {
    const picture = request.picture ? await keepPicture(request.picture, request.paper) : answered({});
    if (!picture.success) return picture;
    const waiting = withApprovalFor(status, { ...request, draftCells: { ...request.draftCells, ...picture.data } }, opened, body);
    const kept = ended('draft', await writeRow(type, waiting, toDraftDocument(type, body, status)));
    if (!kept.success || request.draft || status !== APPROVAL_STATUS.PENDING_FOR_APPROVAL) return kept;
    const { approvalConditions, multiApprovalDetails } = waiting;
    return { ...kept, data: { ...kept.data, approvers: getApprovers(approvalConditions, { ...body, multiApprovalDetails }) } };
  }

  const created = ended('created', await (stored ? createFromDraft(stored, newBody) : getAddDocumentRepository(type).create({ request: newBody })));
  if (!created.success) return created;
  if (!stored) {
    await attachPicture(type, request.draftCells, created.data.document);
    return created;
  }
  const marked = { ...created.data.document, approvalStatus: APPROVAL_STATUS.APPROVED, documentSequenceCode: undefined };
  // A row that is gone by then can't be saved once more.
  const retry = async () => noneIfMissing(await writeRow(type, request, marked), null);
  const { error } = await retry();
  return error ? { ...created, data: { ...created.data, draftLeft: { error, retry } } } : created;
}

/** The document that a new one with a typed number has become, although nobody heard of it. */
export const findSaved = (type: DocumentType, request: SaveRequest) => findByNumber(bodyOf(type, undefined, request, false), type);

/**
 * Others decide about a draft while it is edited, and change it. What they have approved must not come back as a draft, nor their
 * decisions get lost. One that the table doesn't tell of stands as it was opened. Saved anew, it waits as before.
 */
async function withLatestRow(type: DocumentType, opened: BusinessDocument | undefined, request: SaveRequest): Promise<Result<LatestRequest>> {
  const { recordId, draftCells, sourceTerms, keptTaxes, chosenTaxes } = request;
  const withTerms = (given?: Cells): Cells => ({
    ...given,
    ...(sourceTerms && { sourceTerms }),
    ...(!!keptTaxes && { keptTaxes }),
    ...(!!(chosenTaxes?.length || given?.chosenTaxes) && { chosenTaxes }),
  });
  // For a new document the caller's status tells only what it expects.
  if (!recordId) return answered({ ...request, draftCells: withTerms(draftCells), approvalStatus: undefined });
  if (request.anew) {
    const { approvalStatus = opened?.approvalStatus, multiApprovalDetails = opened?.multiApprovalDetails } = request;
    return answered({ ...request, recordId: undefined, draftCells: withTerms(pictureCell(draftCells)), approvalStatus, multiApprovalDetails, changed: true });
  }
  const repository = new CRMTableRepository();
  const found = await repository.getDraftTable(request.draftConfigData);
  if (!found.success) return found;
  const table = found.data;
  if (!table) return failed(getFallbackErrorMessageByCode(404));
  const answer = noneIfRefused(await repository.readDraft(table, type, recordId), undefined);
  if (!answer.success) return answer;
  const { data: row = draftIn(table, recordId, draftCells ?? {}) } = answer;
  const { approvalStatus, multiApprovalDetails } = row;
  const cells = withTerms(row.cells);
  if (approvalStatus === 'APPROVED') return conflict(strings('draft_approved'));
  const changed = request.changed || (!!draftCells && contentOf(table, draftCells) !== contentOf(table, cells));
  return answered({ ...request, draftCells: cells, approvalStatus, multiApprovalDetails, changed, stored: { table, type, row: { ...row, cells } } });
}

function bodyOf(type: DocumentType, opened: BusinessDocument = {}, request: SaveRequest, asUpdate: boolean): BusinessDocument {
  const provider = new AddEditDataProvider(type);
  provider.setDocument(opened);
  const { sequenceFormat, documentSequenceCode, customField } = request;
  const number = { sequenceFormat, documentSequenceCode: sequenceFormat ? undefined : documentSequenceCode };
  // The number of a stored document is settled, that of a draft is not.
  const own = { documentType: getStringDocumentType(type), customField, ...(!opened.id && number) };
  if (asUpdate) return { ...provider.getUpdatedDocument(opened, request), ...own, attachments: undefined, isEdit: undefined };
  return { ...provider.getNewDocument(request), ...own };
}

/** The status with which it goes into the drafts' table; none when it becomes a document. */
function statusAsDraft({ draft, approvalStatus, approvalConditions: rules }: SaveRequest, body: BusinessDocument): ApprovalStatus | undefined {
  const { NOT_REQUIRED, PENDING_FOR_APPROVAL } = APPROVAL_STATUS;
  const before = approvalStatus ?? NOT_REQUIRED;
  if (draft) return before;
  if (isApprovalRequired(rules, body)) return PENDING_FOR_APPROVAL;
  // What waits, or was rejected, goes to its approvers again, whoever saves it and however it was changed, unless there are surely none.
  return before !== NOT_REQUIRED && (!rules || isApprovalColumn(rules, body.documentType)) ? PENDING_FOR_APPROVAL : undefined;
}

/**
 * What was decided about a document counts no more once it is another one, or comes back after it was rejected. It then waits under
 * the rules of whoever has changed it, if there are any.
 */
function withApprovalFor(status: ApprovalStatus, request: SaveRequest, opened: BusinessDocument | undefined, body: BusinessDocument): SaveRequest {
  const { approvalStatus: before = APPROVAL_STATUS.NOT_REQUIRED, multiApprovalDetails: details, draftCells, approvalConditions } = request;
  const isOther = request.changed || roundToScale(body.totalAmount ?? 0) !== roundToScale(opened?.totalAmount ?? 0);
  const hasBegun = before !== APPROVAL_STATUS.NOT_REQUIRED || !!details;
  if (hasBegun && !isOther && before === status) return request;
  const isOwn = status === APPROVAL_STATUS.PENDING_FOR_APPROVAL && isApprovalRequired(approvalConditions, body);
  const author = isOwn && { approvalRequiredFor: userEmail() };
  if (!hasBegun) return author ? { ...request, multiApprovalDetails: { currentLevel: 1, ...author } } : request;
  const multiApprovalDetails = { ...details, currentLevel: 1, approverUsers: {}, rejectedUsers: {}, ...author };
  return { ...request, multiApprovalDetails, draftCells: { ...draftCells, approvalStatus: status, multiApprovalDetails } };
}

async function writeRow(type: DocumentType, request: SaveRequest, document: BusinessDocument): Promise<Result<unknown>> {
  const repository = new CRMTableRepository();
  const found = await repository.getDraftTable(request.draftConfigData);
  if (!found.success) return found;
  const table = found.data;
  if (!table) return failed(getFallbackErrorMessageByCode(404));
  const { tableId = table._id, recordId, draftCells, multiApprovalDetails = document.multiApprovalDetails } = request;
  const payload = { ...document, multiApprovalDetails };
  if (!recordId) return addDraft({ ...table, _id: tableId }, type, payload, draftCells);
  return repository.updateDraftObject({ tableId, recordId, request: { cells: cellsWithPayload(table, draftCells ?? {}, payload) } });
}

function ended(outcome: Saved['outcome'], answer: Result<unknown>): Success<Saved> | Failure {
  if (!answer.success) return answer;
  return { ...answer, data: { outcome, document: outcome === 'draft' ? undefined : (answer.data as BusinessDocument) } };
}
