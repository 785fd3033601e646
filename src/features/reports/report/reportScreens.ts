import { reportScreen } from './ReportScreen';
import { reports } from './reports';

// These load through one file: what they share would otherwise be fetched at the start.

export const ProfitAndLossScreen = reportScreen(reports.profitAndLoss);
export const BalanceSheetScreen = reportScreen(reports.balanceSheet);
export const TrialBalanceScreen = reportScreen(reports.trialBalance);
export const GSTReportFormOneScreen = reportScreen(reports.gstFormOne);
export const GSTReportFormThreeScreen = reportScreen(reports.gstFormThree);
