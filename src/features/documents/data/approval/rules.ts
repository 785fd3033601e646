import { APPROVAL_STATUS_LIST } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import type { ApprovalDetails, BusinessDocument, Decision } from '../BusinessDocument';
import { type ApprovalLevel, type ApprovalRule, type ApprovalRules, decidingLevelOf, fieldOf, levelOf } from './ApprovalRule';
import { appliesTo, hasConditions } from './conditions';

export const userEmail = () => TokenManager.shared().getZelkUser()?.email || undefined;

export const currentLevelOf = (draft: BusinessDocument) => draft.multiApprovalDetails?.currentLevel || 1;

/**
 * Who has decided so, by level. The history also holds decisions about what the document was before it was changed, so it
 * counts only in rows that lack the map.
 */
export function decidersOf(details: ApprovalDetails | null | undefined, decision: Decision): Record<number, string[]> {
  const kept = decision === 'APPROVED' ? details?.approverUsers : details?.rejectedUsers;
  if (kept) return kept;
  const deciders: Record<number, string[]> = {};
  for (const { level, approvedBy, status } of details?.approvalHistory ?? []) {
    if (status === decision) deciders[level] = [...new Set([...(deciders[level] ?? []), approvedBy])];
  }
  return deciders;
}

/** Addresses are compared exactly: one after ", " is nobody's. */
function names(addresses: string | string[] | null | undefined, email: string | undefined) {
  return email !== undefined && !!(typeof addresses === 'string' ? addresses.split(',') : addresses)?.includes(email);
}

const ofType = (rules: ApprovalRules, type: string | undefined) => (type ? (rules ?? []).filter((rule) => fieldOf(rule).field_type === type) : []);

const governing = (rules: ApprovalRules, document: BusinessDocument, author: string | undefined) =>
  ofType(rules, document.documentType).filter((rule) => names(fieldOf(rule).approvalFor, author));

const bestOf = (candidates: ApprovalRule[], document: BusinessDocument) => candidates.find((rule) => appliesTo(rule, document)) ?? candidates[0];

export const isApprovalColumn = (rules: ApprovalRules, type: string | undefined) => ofType(rules, type).length > 0;

/** Whether the user's document has to wait for approval instead of being created. */
export function isApprovalRequired(rules: ApprovalRules, document: BusinessDocument) {
  return governing(rules, document, userEmail()).some((rule) => appliesTo(rule, document));
}

/** The rule that governs a draft for the user: as its author, or as an approver. */
export function getUserSpecificAutomation(rules: ApprovalRules, draft: BusinessDocument, forApprover: boolean): ApprovalRule | false {
  const mayApprove = (rule: ApprovalRule) => {
    const { approver, multiApprovalDetails } = fieldOf(rule);
    return approver ? names(approver, userEmail()) : !!multiApprovalDetails;
  };
  return bestOf(forApprover ? ofType(rules, draft.documentType).filter(mayApprove) : governing(rules, draft, userEmail()), draft) ?? false;
}

/**
 * The rules that a draft waits under: those that govern its author. Some rows don't tell whose they are, and rules change; then all
 * of the type count.
 */
function rulesOver(draft: BusinessDocument, rules: ApprovalRules, type: string | undefined) {
  const all = ofType(rules, type);
  const ofAuthor = all.filter((rule) => names(fieldOf(rule).approvalFor, draft.multiApprovalDetails?.approvalRequiredFor || undefined));
  const possible = ofAuthor.length ? ofAuthor : all;
  const applying = possible.filter((rule) => appliesTo(rule, draft));
  // What waits may have been changed until no rule applies to it. Then every one does, or nobody could decide.
  return applying.length ? applying : possible;
}

const approversOf = (rule: ApprovalRule, draft: BusinessDocument) =>
  (fieldOf(rule).approver || decidingLevelOf(rule, currentLevelOf(draft))?.approver?.join(',') || '').split(',').filter(Boolean);

/** The rule that asks the user for a decision at the draft's level. It also says what that decision leads to. */
export function getDecidingRule(rules: ApprovalRules, type: string | undefined, draft: BusinessDocument): ApprovalRule | undefined {
  return rulesOver(draft, rules, type).find((rule) => names(approversOf(rule, draft), userEmail()));
}

/** Whether the user has decided so at this level. */
export const hasDecided = (draft: BusinessDocument, decision: Decision, level: number) =>
  names(decidersOf(draft.multiApprovalDetails, decision)[level], userEmail());

/** Whether the user is offered this decision. Who has rejected can still approve; who has approved has had their say. */
export function isApproverButtonShow(rules: ApprovalRules, type: string | undefined, draft: BusinessDocument, decision: Decision) {
  if (!draft.approvalStatus || draft.approvalStatus === 'NOT_REQUIRED' || !getDecidingRule(rules, type, draft)) return false;
  const decided: Decision[] = decision === 'APPROVED' ? ['APPROVED'] : ['APPROVED', 'REJECTED'];
  return !decided.some((earlier) => hasDecided(draft, earlier, currentLevelOf(draft)));
}

export function isComplete(level: ApprovalLevel | undefined, approvedBy: string[]) {
  const approvers = level?.approver ?? [];
  const hasApproved = (email: string) => approvedBy.includes(email);
  return approvers.length > 0 && (level?.condition === 'ALL' ? approvers.every(hasApproved) : approvers.some(hasApproved));
}

/** The addresses of those who are asked for the next decision. */
export function getApprovers(rules: ApprovalRules, draft: BusinessDocument) {
  return [...new Set(rulesOver(draft, rules, draft.documentType).flatMap((rule) => approversOf(rule, draft)))];
}

/** Who is to decide next, by the id of each rule that applies. */
export function getApproverEmail(rules: ApprovalRules, document: BusinessDocument) {
  const kept = governing(rules, document, document.multiApprovalDetails?.approvalRequiredFor || userEmail()).filter((rule) => appliesTo(rule, document));
  const inOrder = [...kept.filter((rule) => !hasConditions(rule)), ...kept.filter(hasConditions)];
  return new Map(inOrder.map((rule) => [String(rule.wf_graph_id), approversOf(rule, document).join(',')]));
}

/** What follows the status of a draft that waits or was rejected: " at level 2". */
export function getApprovalLevel(rules: ApprovalRules, draft: BusinessDocument, label: string) {
  if (label !== APPROVAL_STATUS_LIST.PENDING_FOR_APPROVAL && label !== APPROVAL_STATUS_LIST.REJECTED) return '';
  const { approvalRequiredFor = '', approvalHistory } = draft.multiApprovalDetails ?? {};
  const entry = levelOf(bestOf(governing(rules, draft, approvalRequiredFor), draft), currentLevelOf(draft));
  return entry ? ` at ${entry.levelLabel}` : ` at level ${approvalHistory?.length ? currentLevelOf(draft) : 1}`;
}
