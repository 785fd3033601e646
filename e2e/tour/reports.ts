/*
 * Names ways through the financial statements and tax reports. The organisation signed in to
 * differs by report: the American one serves sales tax, the default one GST.
 */
import { signedIn } from '../guide/way';

const profitAndLoss = signedIn().open('ProfitAndLossScreen');
const balanceSheet = signedIn('unitedKingdom').open('BalanceSheetScreen');
const trialBalance = signedIn('unitedKingdom').open('TrialBalanceScreen');
const gst = signedIn().open('GSTSummaryListScreen');
const salesTax = signedIn('unitedStates').open('USTaxReportScreen');
const sorting = profitAndLoss.tap('leftAction');

/**
 * The sorted range entry builds on the open sorting choice, then picks days ending in -01 and -20,
 * whatever month the calendar shows.
 */
export default {
  'profit and loss': profitAndLoss,
  'profit and loss, sorting': sorting,
  'profit and loss, sorted and of a range': sorting.tap(
    'sortChoice_0',
    'expandableSectionHeaderExpenses',
    'rightAction',
    /^calendarDay_.*-01$/,
    /^calendarDay_.*-20$/,
  ),
  'balance sheet': balanceSheet.tap('expandableSectionHeaderLiabilities'),
  'balance sheet, day': balanceSheet.tap('asOf'),
  'trial balance': trialBalance,
  'trial balance, totals': trialBalance.scroll(),
  'GST returns': gst,
  'GSTR-1': gst.tap('GSTR-1'),
  'GSTR-3B': gst.tap('GSTR-3B'),
  'sales tax': salesTax,
  'sales tax, a state': salesTax.tap('usTaxState_California'),
};
