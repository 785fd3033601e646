import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import type { ApprovalDetails, BusinessDocument, Decision } from '../BusinessDocument';
import { type ApprovalRules, fieldOf, levelOf } from './ApprovalRule';
import { currentLevelOf, getDecidingRule, getUserSpecificAutomation, isComplete, userEmail } from './rules';

export interface Outcome {
  /** Whether more decisions are needed after this one. */
  multiApproveRequired: boolean;
  multiApprovalHistory: ApprovalDetails;
}

/** What the user's decision about a draft leads to. */
export function checkMultiApprovalRequired(
  { populateFormData: draft }: { populateFormData: BusinessDocument },
  decision: Decision,
  rules: ApprovalRules,
): Outcome {
  const rule = getDecidingRule(rules, draft.documentType, draft) ?? (getUserSpecificAutomation(rules, draft, true) || undefined);
  const { approver: oneStep, multiApprovalDetails: levels } = fieldOf(rule);
  const level = currentLevelOf(draft);
  const entry = oneStep ? undefined : levelOf(rule, level);
  const before = draft.multiApprovalDetails ?? {};
  const isFirst = !before.approvalHistory?.length;
  const details = withDecision(isFirst ? firstDetails(before, level) : laterDetails(before), level, decision);

  const isLast = !!oneStep || level >= (levels?.length || 1);
  const complete = isComplete(entry, details.approverUsers?.[level] ?? []);
  // Where all must approve, one rejection ends nothing: unless it is the first word of the level's only approver.
  const awaitsOthers = entry?.condition === 'ALL' && !complete && (!isFirst || (entry.approver?.length ?? 0) > 1);
  return { multiApproveRequired: !isLast || awaitsOthers, multiApprovalHistory: { currentLevel: complete && !isLast ? level + 1 : level, ...details } };
}

function firstDetails({ approvalRequiredFor }: ApprovalDetails, level: number): ApprovalDetails {
  return { currentLevelName: '', approverUsers: { [level]: [] }, rejectedUsers: { [level]: [] }, approvalRequiredFor: approvalRequiredFor ?? '' };
}

function laterDetails({ approvalHistory, approverUsers, rejectedUsers, approvalRequiredFor }: ApprovalDetails): ApprovalDetails {
  return { approvalHistory, approverUsers: approverUsers ?? {}, rejectedUsers: rejectedUsers ?? {}, approvalRequiredFor: approvalRequiredFor ?? '' };
}

function withDecision(details: ApprovalDetails, level: number, status: Decision): ApprovalDetails {
  const user = userEmail() ?? '';
  const entry = { level, approvedBy: user, approvedDate: getDateInDDMMYYYYFormat(new Date()), status, Remarks: '' };
  const approvalHistory = [...(details.approvalHistory ?? []), entry];
  const deciders = [...new Set(approvalHistory.filter((other) => other.level === level && other.status === status).map(({ approvedBy }) => approvedBy))];
  if (status === 'REJECTED') return { ...details, approvalHistory, rejectedUsers: { ...details.rejectedUsers, [level]: deciders } };
  const rejected = details.rejectedUsers?.[level]?.filter((email) => email !== user);
  return {
    ...details,
    approvalHistory,
    approverUsers: { ...details.approverUsers, [level]: deciders },
    rejectedUsers: { ...details.rejectedUsers, ...(rejected && { [level]: rejected }) },
  };
}
