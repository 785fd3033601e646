import type { Fields, Store } from './store';

const rulesIn = (records: Store, tenantId: number) => records.collection<{ fields: Fields[] }>('approvalRules', tenantId);

/** Oldest first, as the workflow service answers them. A new organisation has none. */
export function approvalRulesOf(records: Store, tenantId: number) {
  return rulesIn(records, tenantId)
    .rows.toReversed()
    .map(({ id, fields }) => ({ wf_graph_id: id, fields }));
}

/** In place of those that it has. Each is the field of one rule: `field_type`, `approvalFor`, `approver` or levels, `conditions`. */
export function setApprovalRules(records: Store, tenantId: number, ...fields: Fields[]) {
  const rules = rulesIn(records, tenantId);
  rules.rows = [];
  for (const field of fields) rules.add({ fields: [field] });
}
