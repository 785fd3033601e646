export interface RuleCondition {
  code: string;
  /** A token of `OPERATOR_LIST`. */
  opr: string;
  value?: unknown;
}

export interface ApprovalLevel {
  /** The first is 1. */
  level: number;
  approver?: string[];
  /** Whether one approval completes the level, or only those of all its approvers. */
  condition?: 'ANY' | 'ALL';
  levelLabel?: string;
}

/** Whose documents need approval, when, and by whom. Its texts hold e-mail addresses with commas between them. */
export interface RuleField {
  field_type?: string;
  approvalFor?: string;
  /** Any one of these decides. Empty where the rule has levels. */
  approver?: string | null;
  multiApprovalDetails?: ApprovalLevel[] | null;
  conditions?: RuleCondition[] | null;
  /** "and", or else one condition is enough. */
  logicalOperator?: string;
}

/** Only its first field counts. */
export type ApprovalRule = { wf_graph_id?: number | string; fields?: RuleField[] };

/** Absent when they could not be loaded. */
export type ApprovalRules = ApprovalRule[] | null | undefined;

export const OPERATOR_LIST = {
  EQUAL: { displayName: 'Equals to (==)', symbol: '==', token: 'eq' },
  CONTAINS: { displayName: 'Contains (=>)', symbol: '=>', token: 'c' },
  GREATER: { displayName: 'Greater than (>)', symbol: '>', token: 'gt' },
  LESSER: { displayName: 'Less than (<)', symbol: '<', token: 'lt' },
  GREATER_EQUAL: { displayName: 'Greater than Equal(>=)', symbol: '(>=)', token: 'gteq' },
} as const;

export const fieldOf = (rule: ApprovalRule | undefined): RuleField => rule?.fields?.[0] ?? {};

export const levelOf = (rule: ApprovalRule | undefined, level: number | undefined) =>
  fieldOf(rule).multiApprovalDetails?.find((entry) => entry.level === level);

/** The level that decides about what has come to `level`. That one may have left the rule since, or lost its approvers. */
export function decidingLevelOf(rule: ApprovalRule | undefined, level: number): ApprovalLevel | undefined {
  const levels = (fieldOf(rule).multiApprovalDetails ?? []).filter(({ approver }) => approver?.length).sort((one, other) => one.level - other.level);
  return levels.find((entry) => entry.level >= level) ?? levels.at(-1);
}
