/*
 * Describes the reports as data for one common screen: where each is fetched, how its answer is
 * converted, the days it opens with, how it is drawn and what is handed out. The statements spread
 * in shared settings, and the GST returns come from one function. Titles, paths and first periods
 * are functions, so language, session and date are read when needed and not when the module loads.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import {
  formatDateRange,
  formatShownDate,
  fromDatePickerFormat,
  getCurrentMonthFirstDate,
  getCurrentMonthLastDate,
  getYearEndDate,
  getYearStartDate,
  toServerFormat,
  validateDate,
} from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { BalanceSheetEvents, ProfitAndLossEvents, TrialBalanceEvents } from '@/features/accounting/data/events';
import { type BalanceSheetAnswer, toBalanceSheet } from '../data/balanceSheet';
import type { FinanceReport } from '../data/FinanceReport';
import { type GSTReport, type GSTRow, toGSTReport } from '../data/gstReturn';
import { type Period, periodOf } from '../data/period';
import { type ProfitAndLossAnswer, toProfitAndLoss } from '../data/profitAndLoss';
import { type TrialBalanceAnswer, toTrialBalance } from '../data/trialBalance';
import { FinanceSections } from '../statements/FinanceSections';
import { TrialBalanceList } from '../statements/TrialBalanceList';
import { GSTReportList } from '../taxReports/GSTReportList';
import type { ReportDesign } from './ReportDesign';

/**
 * `as const` keeps 'always' a literal; widened to string, it wouldn't fit the type of
 * `laterLoader`.
 */
const statement = { dateKeys: ['fromDate', 'toDate'], laterLoader: 'always' } as const;
/**
 * For reports over a range. Having a `chip` is what makes the screen show the range bar instead of
 * the row for a single day.
 */
const overThisYear = { firstPeriod: () => periodOf(getYearStartDate(), getYearEndDate()), chip: formatDateRange, waitsInList: true } as const;

function sinceBookBeginning(): Period {
  // If no valid date comes out of the tenant's setting, `fromDate` stays undefined and the request
  // carries an end day only. With a beginning of 1 January 2025 it is '01-01-2025'.
  const beginning = validateDate(fromDatePickerFormat(TokenManager.shared().getSelectedTenant()?.bookBeginningStartDate));
  return { fromDate: beginning ? toServerFormat(beginning) : undefined, toDate: toServerFormat(new Date()) };
}

const profitAndLoss: ReportDesign<ProfitAndLossAnswer, FinanceReport> = {
  ...statement,
  ...overThisYear,
  title: () => strings('profit_and_loss'),
  path: () => 'account/reports/pnl/',
  cacheKey: CacheConstants.Report.PnL,
  convert: toProfitAndLoss,
  Body: FinanceSections,
  sortable: true,
  events: ProfitAndLossEvents,
  file: { name: 'ProfileAndLoss', page: 'profitAndLoss' },
};

/**
 * Leaves out `overThisYear`, so it has no chip, lets the user pick one day, and has its first wait
 * over the whole screen.
 */
const balanceSheet: ReportDesign<BalanceSheetAnswer, FinanceReport> = {
  ...statement,
  firstPeriod: sinceBookBeginning,
  title: () => strings('balance_sheet'),
  path: () => 'account/reports/balance-sheet/',
  cacheKey: CacheConstants.Report.BS,
  convert: toBalanceSheet,
  Body: FinanceSections,
  events: BalanceSheetEvents,
  file: { name: 'BalanceSheet', page: 'balanceSheet' },
};

/**
 * Takes ranges like the profit and loss, but without `sortable` the bar gets no sort action.
 */
const trialBalance: ReportDesign<TrialBalanceAnswer, FinanceReport> = {
  ...statement,
  ...overThisYear,
  title: () => strings('trail_balance'),
  path: () => 'account/reports/trial-balance/',
  cacheKey: CacheConstants.Report.TnB,
  convert: toTrialBalance,
  Body: TrialBalanceList,
  events: TrialBalanceEvents,
  file: { name: 'TrialBalance', page: 'trialBalance' },
};

function gstReturn(form: string, title: 'gstr1_title' | 'gstr38_title', cacheKey: string, fileName: string): ReportDesign<GSTRow[], GSTReport> {
  // Gives back a function, so the prefix is read from the token at each request. For a tenant in
  // India, 'form-one' with 'data' ends in reports/in/form-one/export/data, and 'excel' changes
  // just the last part.
  const exported = (what: string) => () => `reports${TokenManager.shared().getPrefixUsingIdToken()}/${form}/export/${what}`;
  return {
    title: () => strings(title),
    path: exported('data'),
    dateKeys: ['startDate', 'endDate'],
    list: true,
    cacheKey,
    convert: toGSTReport,
    firstPeriod: () => periodOf(getCurrentMonthFirstDate(), getCurrentMonthLastDate()),
    // The chip leaves out the year: 1 to 30 April 2024 reads '01 Apr-30 Apr'.
    chip: (from, to) => `${formatShownDate(from, 'DD MMM')}-${formatShownDate(to, 'DD MMM')}`,
    laterLoader: 'first',
    Body: GSTReportList,
    file: { name: fileName, path: exported('excel') },
  };
}

export const reports = {
  profitAndLoss,
  balanceSheet,
  trialBalance,
  gstFormOne: gstReturn('form-one', 'gstr1_title', CacheConstants.Report.GSTR1, 'GSTR1.xlsx'),
  gstFormThree: gstReturn('form-three', 'gstr38_title', CacheConstants.Report.GST3B, 'GSTR3.xlsx'),
};
