/** The values are stored in cached reports. */
export const ReportFooterType = { REGULAR: '1', BOLD: '2' } as const;

export interface ReportRecord {
  title: string;
  /** In the trial balance: the credit. */
  value?: number;
  subTitle?: string;
  /** In the trial balance: the debit. */
  subValue?: number;
}

export interface ReportFooter {
  title: string;
  value: number;
  type: (typeof ReportFooterType)[keyof typeof ReportFooterType];
}

export interface ReportGroup {
  title: string;
  records: ReportRecord[];
  footers: ReportFooter[];
}

export interface ReportSection extends ReportGroup {
  groups: ReportGroup[];
}

/** A statement as it is drawn and cached. */
export interface FinanceReport {
  sections: ReportSection[];
}

/** Amounts by account name, in the server's order. */
export type AccountAmounts = Record<string, number | null>;

/** Members of an answer, any of which the server may leave out. */
export type Members<Name extends string, Value> = { [Key in Name]?: Value | null };

export const parseRecords = (accounts?: AccountAmounts | null): ReportRecord[] =>
  Object.entries(accounts ?? {}).map(([title, value]) => ({ title, value: value ?? undefined }));

export const createFooter = (title: string, total?: number | null): ReportFooter => ({
  title: `Total ${title}`,
  value: total ?? 0,
  type: ReportFooterType.REGULAR,
});

export const createExtraFooter = (title: string, value?: number | null): ReportFooter => ({ title, value: value ?? 0, type: ReportFooterType.BOLD });
