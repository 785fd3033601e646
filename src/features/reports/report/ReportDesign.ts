import type { ComponentType } from 'react';
import type { Sort } from '@/component/documentList/SortModalComponent';
import type { ProfitAndLossEvents } from '@/features/accounting/data/events';
import type { Period } from '../data/period';
import type { ReportSource } from '../data/ReportApiClient';
import type { Statement } from '../sharedPage/statementPages';

export interface BodyProps<Report> {
  report: Report;
  sort?: Sort;
}

/** What sets one report apart from the others. */
export interface ReportDesign<Answer, Report> extends ReportSource<Answer, Report> {
  title(): string;
  firstPeriod(): Period;
  /** The words for a chosen range. A report without them is of one day, counted from the first period's start. */
  chip?(from: Date, to: Date): string;
  sortable?: true;
  /** The first wait stands in the list, not over the whole screen. */
  waitsInList?: true;
  /** Whether another period is waited for behind the loader. */
  laterLoader: 'always' | 'first';
  events?: typeof ProfitAndLossEvents;
  Body: ComponentType<BodyProps<Report>>;
  /** What the round button hands out: a page that is made here, or the server's workbook. */
  file: { name: string; page: Statement } | { name: string; path(): string };
}
