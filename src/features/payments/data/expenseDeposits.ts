import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import { currencyCodeToSymbol, roundToScale, wholeAmountWithSymbol } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { hasPermissionFor } from '@/core/permissions/permissions';
import { type MoneySide, moneySides } from '@/features/documents/data/MoneySide';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { DepositRepository, ExpenseRepository, type MoneyRepository } from '@/features/documents/data/services/MoneyRepository';
import { ExpenseDepositEventsAnalyticsConstants } from './ExpenseDepositEventsAnalyticsConstants';

// What the lists, the details and the editor of expenses and deposits share.

export const getRepository = (side: MoneySide): MoneyRepository => (side === moneySides.out ? new ExpenseRepository() : new DepositRepository());

export const may = (side: MoneySide, action: 'create' | 'edit' | 'delete' | 'attachfile') => hasPermissionFor(`${side.permission}_${action}`);

/** What a stored line comes to with its tax. */
export const getTotalAmount = ({ paymentAmount, taxAmount }: PaymentLine, inclusive?: boolean) =>
  roundToScale(toAmount(paymentAmount) + (inclusive ? 0 : toAmount(taxAmount)));

/** How much of an advance has been applied to documents, in words. Nothing where none has. */
export function appliedOf(side: MoneySide, { amount, amountDue, currency, [side.linesKey]: lines }: PaymentRecord) {
  const isAdvance = lines?.some(({ documentType }) => documentType === side.kinds.advance);
  const applied = isAdvance ? roundToScale(toAmount(amount) - toAmount(amountDue)) : 0;
  return applied > 0 ? wholeAmountWithSymbol(applied, currencyCodeToSymbol(currency)) : undefined;
}

const { Name, Action } = ExpenseDepositEventsAnalyticsConstants;

export type TapEvent = keyof typeof Name & keyof typeof Action;

export const trackTap = tapsOf(ExpenseDepositEventsAnalyticsConstants);
