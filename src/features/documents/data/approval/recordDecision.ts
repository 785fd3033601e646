import { conflict, outdatedDecision } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import type { TableConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument, Decision } from '../BusinessDocument';
import { getAddDocumentRepository } from '../services/documentRepositories';
import { CRMTableRepository } from '../tables/CRMTableRepository';
import { getTableData, type TableRow } from '../tables/columns';
import { createFromDraft, madeBefore, othersHaveWritten, type StoredDraft } from '../tables/createFromDraft';
import { cellsWithPayload, contentOf, designOfDraft } from '../tables/draftRows';
import type { Draft } from '../tables/payload';
import { ApprovalRepository } from './ApprovalRepository';
import type { ApprovalRules } from './ApprovalRule';
import { checkMultiApprovalRequired } from './decisions';
import { currentLevelOf, getApprovers, hasDecided, isApproverButtonShow } from './rules';

let lastDecision: Promise<unknown> = Promise.resolve();

/** Decisions take turns: a second tap finds what the first one has left. */
export function recordDecision(...decision: Parameters<typeof decide>) {
  const result = lastDecision.then(() => decide(...decision));
  lastDecision = result.catch(() => {});
  return result;
}

async function decide(decision: Decision, seen: Draft, table: TableConfiguration): Promise<Result<unknown>> {
  const answer = await new ApprovalRepository().getApprovalConditions();
  // Last, since the decision is written over it: others may be changing the draft.
  const start = Date.now();
  const fresh = await readAgain(decision, seen, table);
  // The session has those that the decision was offered by.
  const found = noneIfRefused<ApprovalRules, ApprovalRules>(answer, TokenManager.shared().getApprovalConditionData());
  if (!fresh.success || !fresh.data) return fresh;
  if (!found.success) return found;
  const rules = found.data;
  const { draft, stored } = fresh.data;
  if (!isApproverButtonShow(rules, draft.documentType, draft, decision)) return outdatedDecision(false);
  if (decision === 'REJECTED') {
    const made = await madeBefore(stored);
    if (!made.success) return made;
    if (made.data) return refusal('approval_already_created');
  }

  const { multiApproveRequired, multiApprovalHistory: multiApprovalDetails } = checkMultiApprovalRequired({ populateFormData: draft }, decision, rules);
  const write = (named: object, ...payload: [BusinessDocument, 'component'?]) =>
    writeRow({ _id: draft._id, cells: cellsWithPayload(table, { ...draft.cells, ...named, multiApprovalDetails }, ...payload) }, table._id);
  if (multiApproveRequired) {
    const noted = await write({ approvalStatus: decision === 'REJECTED' ? decision : 'PENDING_FOR_APPROVAL' }, { ...draft, multiApprovalDetails });
    if (!noted.success || getApprovers(rules, draft).length < 2) return noted;
    await othersHaveWritten(start);
    const after = await new CRMTableRepository().readDraft(table, stored.type, draft._id);
    // A colleague who has decided at the same moment knew nothing of this decision, and has written over it.
    const isLost = after.data && !isIn(after.data, multiApprovalDetails.approvalHistory?.at(-1));
    return isLost ? decide(decision, seen, table) : noted;
  }

  const final = { approvalStatus: decision, multiApprovalDetails };
  if (decision === 'REJECTED') return write(final, { ...draft, ...final }, 'component');
  const created = await createFromDraft(stored, requestOf({ ...draft, ...final }));
  if (!created.success) return created;
  return write({ ...final, documentCode: created.data.documentSequenceCode }, { ...created.data, ...final });
}

const isIn = ({ multiApprovalDetails }: Draft, decision: unknown) => multiApprovalDetails?.approvalHistory?.some((entry) => isSameInput(entry, decision));

/**
 * The list that the approver looks at may be old: others decide too, and the author can still edit. So may its rules.
 * Nothing where the decision is recorded already, by an earlier try whose answer was lost.
 */
async function readAgain(decision: Decision, seen: Draft, table: TableConfiguration): Promise<Result<{ draft: Draft; stored: StoredDraft } | undefined>> {
  const design = designOfDraft(table, seen);
  if (!design) return refusal('approval_unknown_type');
  const answer = noneIfRefused(await new CRMTableRepository().readDraft(table, design.type, seen._id), seen);
  if (!answer.success) return answer;
  const draft = answer.data;
  if (!draft) return outdatedDecision(false);
  const isApproved = draft.approvalStatus === 'APPROVED';
  // Whom it is for and what is in it count as much as its total.
  if (!isApproved && contentOf(table, draft.cells) !== contentOf(table, seen.cells)) return outdatedDecision(true);
  // Others may have approved what the user has rejected.
  const isOverruled = isApproved && decision === 'REJECTED';
  if (!isOverruled && hasDecided(draft, decision, currentLevelOf(seen))) return answered(undefined);
  if (isApproved) return outdatedDecision(false);
  return answered({ draft: { ...draft, documentType: design.serverType }, stored: { table, type: design.type, row: draft } });
}

/** The row's own fields are no part of the document, and it may have been saved as a draft last. */
const requestOf = ({ _id, cells: _cells, ...request }: Partial<Draft>): BusinessDocument => ({
  ...request,
  ...(request.draft && { draft: false }),
  ...(request.status === 'DRAFT' && { status: 'OPEN' }),
});

export async function createDocument(draft: Partial<Draft>, table = getTableData('DRAFT')): Promise<Result<BusinessDocument>> {
  const design = designOfDraft(table, draft);
  return design ? getAddDocumentRepository(design.type).create({ request: requestOf(draft) }) : refusal('approval_unknown_type');
}

export function writeRow({ _id, cells }: TableRow, tableId: string) {
  return new CRMTableRepository().updateDraftObject({ tableId, recordId: _id, request: { cells } });
}

const refusal = (message: `approval_${'already_created' | 'unknown_type'}`) => conflict(strings(message), strings('approval_not_recorded'));
