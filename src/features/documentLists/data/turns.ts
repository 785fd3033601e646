import { type ApprovalRules, fieldOf } from '@/features/documents/data/approval/ApprovalRule';
import { isApproverButtonShow, userEmail } from '@/features/documents/data/approval/rules';
import type { Draft } from '@/features/documents/data/tables/payload';

/** The draft waits for somebody else, as far as the list knows, but the user decides at another level: a colleague may have brought it there since. */
export function mayHaveBecomeTurn(rules: ApprovalRules, draft: Draft) {
  if (draft.approvalStatus !== 'PENDING_FOR_APPROVAL' || isApproverButtonShow(rules, draft.documentType, draft, 'APPROVED')) return false;
  const levels = (rules ?? []).flatMap((rule) => fieldOf(rule).multiApprovalDetails ?? []);
  return levels.some(({ approver }) => approver?.includes(userEmail() ?? ''));
}
