/*
 * Works out what one decision does to a draft's approval, without writing anything. The rule and
 * the current level are found first, the user is then added to the level's deciders and to the
 * history, and from that follow the next level and whether more decisions are awaited. The user is
 * taken from the session.
 */
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import type { ApprovalDetails, BusinessDocument, Decision } from '../BusinessDocument';
import { type ApprovalRules, decidingLevelOf, fieldOf } from './ApprovalRule';
import { currentLevelOf, decidersOf, getDecidingRule, getUserSpecificAutomation, isComplete, userEmail } from './rules';

export interface Outcome {
  /** Whether more decisions are needed after this one. */
  multiApproveRequired: boolean;
  multiApprovalHistory: ApprovalDetails;
}

const decisions: Decision[] = ['APPROVED', 'REJECTED'];

/** What the user's decision about a draft leads to. */
export function checkMultiApprovalRequired(
  { populateFormData: draft }: { populateFormData: BusinessDocument },
  decision: Decision,
  rules: ApprovalRules,
): Outcome {
  // Where no rule decides, the one found for the user steps in; its "nothing found" may be false,
  // which `fieldOf` is spared.
  const rule = getDecidingRule(rules, draft.documentType, draft) ?? (getUserSpecificAutomation(rules, draft, true) || undefined);
  const { approver: oneStep, multiApprovalDetails: levels } = fieldOf(rule);
  const level = currentLevelOf(draft);
  const entry = oneStep ? undefined : decidingLevelOf(rule, level);
  const before = draft.multiApprovalDetails ?? {};
  // Nobody has decided at any level yet, going by the lists or what stands in for them.
  const isFirst = !decisions.some((earlier) => Object.values(decidersOf(before, earlier)).some((users) => users.length));
  const details = withDecision(isFirst ? firstDetails(before, level) : laterDetails(before), level, decision);

  const isLast = !!oneStep || level >= (levels?.length || 1);
  const complete = isComplete(entry, details.approverUsers?.[level] ?? []);
  // Where all must approve, one rejection ends nothing, unless nobody else has a say.
  const awaitsOthers = entry?.condition === 'ALL' && !complete && (entry.approver?.length ?? 0) > 1;
  // `details` is spread last and would overwrite the level just computed, so `firstDetails` and
  // `laterDetails` must leave `currentLevel` out. Completing level 1 of 2 gives level 2;
  // completing level 2 stays at 2.
  return { multiApproveRequired: !isLast || awaitsOthers, multiApprovalHistory: { currentLevel: complete && !isLast ? level + 1 : level, ...details } };
}

/** The history may go back to what the document was before. */
function firstDetails({ approvalHistory, approvalRequiredFor }: ApprovalDetails, level: number): ApprovalDetails {
  // Both lists get an entry for the level, so the one that this decision doesn't touch is written
  // as empty, not left out.
  const nobody = { approverUsers: { [level]: [] }, rejectedUsers: { [level]: [] } };
  return { currentLevelName: '', approvalHistory, ...nobody, approvalRequiredFor: approvalRequiredFor ?? '' };
}

function laterDetails(details: ApprovalDetails): ApprovalDetails {
  const { approvalHistory, approvalRequiredFor } = details;
  const deciders = { approverUsers: decidersOf(details, 'APPROVED'), rejectedUsers: decidersOf(details, 'REJECTED') };
  return { approvalHistory, ...deciders, approvalRequiredFor: approvalRequiredFor ?? '' };
}

function withDecision(details: ApprovalDetails, level: number, status: Decision): ApprovalDetails {
  const user = userEmail() ?? '';
  const entry = { level, approvedBy: user, approvedDate: getDateInDDMMYYYYFormat(new Date()), status, Remarks: '' };
  const approvalHistory = [...(details.approvalHistory ?? []), entry];
  const { approverUsers, rejectedUsers } = details;
  // The set keeps somebody who decides twice from being listed twice.
  const withUser = (users?: Record<number, string[]>) => ({ ...users, [level]: [...new Set([...(users?.[level] ?? []), user])] });
  if (status === 'REJECTED') return { ...details, approvalHistory, rejectedUsers: withUser(rejectedUsers) };
  // Approving withdraws the user's own earlier rejection at this level; the history keeps both.
  const rejected = rejectedUsers?.[level]?.filter((email) => email !== user);
  return { ...details, approvalHistory, approverUsers: withUser(approverUsers), rejectedUsers: { ...rejectedUsers, ...(rejected && { [level]: rejected }) } };
}
