/*
 * Builds the parameters with which the editor opens, for a new document or for a stored draft.
 * Both ways ask the approval rules of the list's type whether saving makes a draft; a new document
 * then starts with a fresh status, while a draft brings its own status, cells and place in its
 * table.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import type { AddDocumentParams } from '@/features/documentEditor/data/editorParams';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { approvalOf } from '@/features/documents/data/approval/approvalOf';
import { documentDesigns, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import { getTableData } from '@/features/documents/data/tables/columns';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import type { ListDesign } from '../data/listDesigns';
import type { ListedDraft } from './DocumentListPresenter';

/**
 * Two types are at work: the approval follows the list's design, while the chosen type decides
 * whether drafts are possible at all.
 */
export function paramsOfNew(design: ListDesign, type: DocumentType, rules: ApprovalRules): AddDocumentParams {
  const { approvalConditions, draftFlag } = approvalOf(design.type, rules);
  // A type without a draft text is never saved as a draft, whatever the flag says. With the flag
  // set, a type that has one gets saveAsDraft true and the status PENDING_FOR_APPROVAL, unless the
  // design leaves the status out.
  return {
    type,
    approvalConditions,
    ...(documentDesigns[type].draftText ? { saveAsDraft: draftFlag, tableId: getTableData('DRAFT')?._id } : { saveAsDraft: false }),
    ...(!design.omitsApprovalStatus && { approvalStatus: draftFlag ? 'PENDING_FOR_APPROVAL' : 'NOT_REQUIRED' }),
  };
}

/** The lines go as they are stored: they hold no rates, which the editor fetches before it calculates. */
export function paramsOfDraft({ type }: ListDesign, { draft, table }: ListedDraft, rules: ApprovalRules): AddDocumentParams {
  const { approvalConditions, draftFlag } = approvalOf(type, rules);
  // The table and record ids name the stored row that the draft was read from, and the status and
  // details are those the presenter put into the listed draft, possibly newer than the row in the
  // list.
  return {
    type,
    document: getFormattedDocumentForDraft(type, getDocumentLines(type, draft), draft.contact, draftFlag, draft),
    saveAsDraft: draftFlag,
    draftCells: draft.cells,
    tableId: table._id,
    recordId: draft._id,
    draftConfigData: table,
    approvalStatus: draft.approvalStatus,
    multiApprovalDetails: draft.multiApprovalDetails,
    approvalConditions,
  };
}
