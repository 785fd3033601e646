/** The documents of one month, or of one day, in the organisation's currency. */
export interface SummaryPoint {
  year: number | string;
  /** "JANUARY" to "DECEMBER". */
  month: string;
  /** Only in a summary by days. */
  day?: number;
  count?: number;
  amount?: number;
  due?: number;
}

export type SummaryBucket =
  | 'drafts'
  | 'open'
  | 'expired'
  | 'processed'
  | 'overdue'
  | 'pendingPayment'
  | 'pendingReceipt'
  | 'paid'
  | 'total'
  | 'unbilled'
  | 'billedNotReceived'
  | 'receivedNotBilled'
  | 'closed'
  | 'pending'
  | 'received';

/** What a dashboard draws: the documents of a type by their state and date. */
export type DocumentSummary = Partial<Record<SummaryBucket, { data: SummaryPoint[] }>>;
