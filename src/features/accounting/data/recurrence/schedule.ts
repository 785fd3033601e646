export const RecurrenceIntervalType = { Yearly: 'YEARLY', Monthly: 'MONTHLY', Weekly: 'WEEKLY', Custom: 'CUSTOM' } as const;
export const CustomRecurrenceIntervalType = { days: 'DAYS', weeks: 'WEEKS', months: 'MONTHS' } as const;

/** When the server makes copies of a document. One that is switched off holds nothing else. */
export interface RecurrenceSchedule {
  active: boolean;
  /** It never ends. */
  infinite?: boolean | null;
  interval?: string | null;
  /** DD-MM-YYYY, like the ending date. */
  firstDocumentDate?: string | null;
  endingDate?: string | null;
  /** The unit of a custom interval, and how many of them lie between two documents. */
  customInterval?: string | null;
  customPeriod?: number | string | null;
  /** Such as "+05:30". */
  timeZoneOffset?: string;
  documentType?: string;
  documentCode?: string;
}
