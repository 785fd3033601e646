/*
 * Looks up the statement's title and table builder, gives the builder the answer and the currency
 * symbol, and passes the finished page to the PDF writer.
 */
import { ShareUtils } from '@/core/files/ShareUtils';
import { getDisplayDate } from '@/core/format/dates';
import { getCurrencySymbol } from '@/core/format/money';
import { TokenManager } from '@/core/session/TokenManager';
import { daysOf, type Period } from '../data/period';
import { reportPage } from './reportPage';
import { type Statement, statementPages } from './statementPages';

/** Offers the server's answer as a PDF; an answer without a body gives a blank page. */
export async function shareStatement(statement: Statement, answer: unknown, period: Period, fileName: string) {
  const { title, tables } = statementPages[statement];
  const [from, to] = daysOf(period);
  const organisation = TokenManager.shared().getSelectedTenant()?.name;
  // Without a `fromDate` the first day stays empty, and the period's line then starts with the
  // dash.
  const days: [string, string] = [period.fromDate ? getDisplayDate(from) : '', getDisplayDate(to)];
  const html = answer ? reportPage(title, organisation, days, tables(answer, getCurrencySymbol())) : '';
  await new ShareUtils().writePdfAndShare(html, fileName);
}
