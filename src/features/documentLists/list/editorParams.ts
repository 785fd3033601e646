import { AppModules } from '@/core/constants/AppModules';
import type { AddDocumentParams } from '@/features/documentEditor/data/editorParams';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { userEmail } from '@/features/documents/data/approval/rules';
import { type DocumentType, documentDesigns, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import { getTableData } from '@/features/documents/data/tables/columns';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import type { ListDesign } from '../data/listDesigns';
import type { ListedDraft } from './DocumentListPresenter';

/** The rules of a type, and whether the first of them names the user. Rules that didn't load stay absent. */
export function approvalOf(type: DocumentType, all: ApprovalRules) {
  const isOfType = ({ field_type }: { field_type?: string }) => field_type === documentDesigns[type].serverType;
  const approvalConditions = all?.filter(({ fields }) => fields?.some(isOfType));
  const authors = approvalConditions?.[0]?.fields?.find(isOfType)?.approvalFor?.split(',');
  return { approvalConditions, draftFlag: !!authors?.some((author) => author === userEmail()) };
}

export function paramsOfNew(design: ListDesign, type: DocumentType, rules: ApprovalRules): AddDocumentParams {
  const { approvalConditions, draftFlag } = approvalOf(design.type, rules);
  return {
    type,
    approvalConditions,
    ...(type === AppModules.PurchaseInvoiceExpense ? { saveAsDraft: false } : { saveAsDraft: draftFlag, tableId: getTableData('DRAFT')?._id }),
    ...(!design.omitsApprovalStatus && { approvalStatus: draftFlag ? 'PENDING_FOR_APPROVAL' : 'NOT_REQUIRED' }),
  };
}

/** The lines go as they are stored: they hold no rates, which the editor fetches before it calculates. */
export function paramsOfDraft({ type }: ListDesign, { draft, table }: ListedDraft, rules: ApprovalRules): AddDocumentParams {
  const { approvalConditions, draftFlag } = approvalOf(type, rules);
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
