/*
 * Closes the twelve months before the current one for the British business, oldest first. The
 * settings are added once, and each closing refers to that same record. The month being lived in
 * stays open, as the loop stops before it.
 */
import { closingSettingsOf, closingsOf } from '../engines/closings';
import { today } from '../engines/days';
import { lastDayOf, monthName, monthOf } from '../engines/fixedAssets';
import { Statements } from '../engines/statements';
import { codeOf } from '../reference/accounts';
import type { DemoRecords } from './records';

/** Fern & Field has closed each of the last twelve months. */
export const demoClosings: DemoRecords = ({ records }, { unitedKingdom: tenantId }) => {
  const fySettings = closingSettingsOf(records, tenantId).add({ closingPeriod: 'MONTHLY', retainedEarningAccount: codeOf('Retained Earnings') });
  const statements = new Statements(records, tenantId);
  const thisMonth = monthOf(today());
  for (let month = thisMonth - 12; month < thisMonth; month++) {
    const closingDate = lastDayOf(month);
    // The first eight characters are the year and month with their dashes, so adding 01 gives the
    // first day of the same month.
    const fromDate = `${closingDate.slice(0, 8)}01`;
    const period = monthName(month);
    // Months are counted in one running number, so 24303 gives the year 2025.
    const year = Math.floor(month / 12);
    const fyJEData = statements.closingEntry({ from: fromDate, to: closingDate });
    // Debits add and credits subtract: a debit of 500 and a credit of 320 give 180.
    const earned = fyJEData.reduce((sum, { accountAmount, cdType }) => sum + (cdType === 'DEBIT' ? accountAmount : -accountAmount), 0);
    const closing = {
      name: `${period[0]}${period.slice(1).toLowerCase()} ${year}`,
      closingPeriod: year,
      closingAmount: Number(earned.toFixed(2)),
      period,
      closingDate,
      toDate: closingDate,
      fromDate,
      fySettings,
      fyChecklist: { journalentryAdjustment: true, inventoryAdjustment: true, recurringDocument: true },
      fyPeriodDetails: { period, closingDate, fromDate },
      fyJEData,
    };
    closingsOf(records, tenantId).add(closing);
  }
};
