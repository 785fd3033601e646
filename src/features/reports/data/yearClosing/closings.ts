/**
 * Gives the shapes that the requests for closing a financial year send and receive. The period
 * options and the checklist keys are constants from which types are derived, so a new entry in
 * either widens its type. A log entry carries its settings, checklist and journal entry rows
 * within it.
 */
export const FinancialYearLogClosePeriodOption = { MONTHLY: 'MONTHLY', YEARLY: 'YEARLY', QUARTERLY: 'QUARTERLY', CUSTOM: 'CUSTOM' } as const;
export type PeriodType = keyof typeof FinancialYearLogClosePeriodOption;

/** Without an `id` the organisation has none yet. */
export interface ClosingSettings {
  id?: number | null;
  retainedEarningAccount?: string | null;
  closingPeriod?: PeriodType | null;
}

/** YYYY-MM-DD; for a custom period DD-MM-YYYY. */
export interface ClosingRange {
  startDate: string;
  endDate: string;
}

export interface ClosingJeRow {
  accountName: string;
  accountAmount: number;
  cdType: string;
}

export const checklistKeys = [
  'journalentryAdjustment',
  'inventoryAdjustment',
  'documentRevalution',
  'assetDepreciation',
  'recurringDocument',
  'differenceOpening',
] as const;
export type Checklist = { [Key in (typeof checklistKeys)[number]]?: boolean };

export interface FyClosingLog {
  name: string;
  /** The year. */
  closingPeriod: string | number;
  closingAmount: number;
  period: string;
  closingDate: string;
  toDate: string;
  fromDate: string;
  fySettings: ClosingSettings;
  fyChecklist?: Checklist | null;
  fyPeriodDetails: { period: string; closingDate: string; fromDate: string };
  fyJEData: ClosingJeRow[];
}

/**
 * An entry has its `id` only once it is listed; `createClosingLog` takes one without.
 */
export type ListedClosing = FyClosingLog & { id: number };
