import type { ClaimStatusSummary } from '../data/claims';

export interface Figures {
  count: number;
  amount: number;
}

/** A summary leaves out the statuses that no claim has. */
export function figuresOf(summary: ClaimStatusSummary[], status: string): Figures {
  const entry = summary.filter((other) => other.status === status).pop();
  return { count: entry?.count ?? 0, amount: entry?.totalAmount ?? 0 };
}
