import type { CustomFieldDimension, CustomFieldInput } from '@/component/customFields/data/records';
import type { BudgetCheck } from '../data/AccountApiClient';
import type { JournalBody, JournalEntry } from '../data/journals/JournalEntry';
import type { RecurrenceSchedule } from '../data/recurrence/schedule';

/** What both forms hold. */
export interface CommonDraft {
  date: Date;
  memo?: string | null;
  customField: CustomFieldInput[];
  recurringData?: RecurrenceSchedule;
}

/** What differs between the form of a journal entry and that of a fund transfer. */
export interface JournalFormDesign<Draft extends CommonDraft> {
  title: 'je_normal' | 'je_fund_transfer';
  finishType: 'Normal' | 'Fund Xfer';
  /** Counts each tap on "Save", not only the request. */
  logsSave: boolean;
  showsWhileLoading: boolean;
  open(stored?: JournalEntry): Draft;
  /** The first check that fails, before those of the custom fields. */
  problem(draft: Draft): string | undefined;
  /** Whether it is booked at the rates of the organisation's currencies. */
  needsRates?(draft: Draft): boolean;
  /** What the budgets are asked before it is booked. */
  budget?(body: JournalBody, definitions: CustomFieldDimension[]): BudgetCheck;
  body(draft: Draft, stored?: JournalEntry): JournalBody;
  /** What the server divides the lines' amounts by. */
  rateOf(body: JournalBody): number | null | undefined;
}

/** The journal after an update: lines are sent in its own currency, and stored in the organisation's. */
export function asStored(body: JournalBody, stored: JournalEntry, rate?: number | null): JournalEntry {
  const lineItems = body.lineItems?.map((line) => ({ ...line, amount: Number(line.amount) / (rate || 1) }));
  return { ...stored, ...body, id: stored.id, jeCode: stored.jeCode, lineItems };
}

export const plainJournal = { recurringJE: false, recurringActivated: false, generateCNDN: false, includeGSTReport: false };
