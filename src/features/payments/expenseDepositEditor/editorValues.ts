/*
 * Turns a stored payment record, or none, into the values of the editor's form, and works out what
 * those values come to. startValues comes first and sends stored lines through prepareForEdit,
 * which fills in rates and totals. totalsOf then takes the form's values and either asks the tax
 * calculator or adds up what the lines already hold. The flag calculates decides between the two:
 * it starts true for a new record and false for a stored one.
 */
import { type AccountLine, newLocalId } from '@/component/accountLines/AccountLine';
import type { CustomFieldInput } from '@/component/customFields/data/records';
import { fromDatePickerFormat, getMaxOfTodayOrBBDate } from '@/core/format/dates';
import { getCurrencyCode, roundToScale } from '@/core/format/money';
import { sumOf, toAmount } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact } from '@/features/contacts/data/Contact';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
import type { MoneySide } from '@/features/documents/data/MoneySide';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { TaxDetail } from '@/features/documents/data/tax/Tax';
import { getTaxCalculator } from '@/features/documents/data/tax/TaxCalculatorImpl';
import { getTotalAmount } from '../data/expenseDeposits';
import { getLocalPaymentType, getServerPaymentType, type PaymentTypeLabel } from '../data/paymentTypes';

export interface ExpenseDepositLine extends AccountLine {
  /** What the line was loaded from. */
  stored?: PaymentLine;
  taxCode?: string | null;
  taxRate?: number;
  taxAmount?: number;
}

export interface ExpenseDepositFormData {
  payee?: Contact;
  account?: { code: string; name: string };
  paymentType: PaymentTypeLabel;
  /** What is sent for it. A stored one that the form has no label for stays until the user picks another. */
  serverPaymentType?: string;
  accountItems: ExpenseDepositLine[];
  /** False until an amount or a tax of a stored record changes: a tax's rate may be another by now. */
  calculates: boolean;
  date: Date;
  desc: string;
  refDesc: string;
  refDate?: Date;
  currencyCode: string;
  exchangeRate: number;
  customField: CustomFieldInput[];
  unitPriceGstInclusive: boolean;
}

export interface Totals {
  accountItems: ExpenseDepositLine[];
  summary: { totalAmount: number; taxAmount: number; taxDetails?: TaxDetail[] };
}

/**
 * The line that an empty form starts with. Its _localId is new on each call, so two blank lines
 * can be told apart before they have an id.
 */
export const getDefaultItem = (): ExpenseDepositLine => ({ _localId: newLocalId(), amount: 0, paymentAmount: 0, taxAmount: 0 });

/**
 * Sets the label and the value that is sent for it together, so that the two can't disagree after
 * a choice.
 */
export const paidBy = (paymentType: PaymentTypeLabel) => ({ paymentType, serverPaymentType: getServerPaymentType(paymentType) });

export function startValues(side: MoneySide, record?: PaymentRecord): ExpenseDepositFormData {
  // Takes the first ten characters, the day without a time of day; an empty or absent text gives
  // undefined.
  const dayOf = (text?: string) => (text ? fromDatePickerFormat(text.slice(0, 10)) : undefined);
  const unitPriceGstInclusive = !!record?.unitPriceGstInclusive;
  const accountCode = record?.[side.accountKey];
  // A record without lines gives an empty list here, which is replaced by one default line below,
  // so the form starts with at least one.
  const lines = (record?.[side.linesKey] ?? []).map((line) => prepareForEdit(line, unitPriceGstInclusive));
  return {
    payee: record?.contactCode || record?.contactName ? { code: record.contactCode, name: record.contactName } : undefined,
    account: accountCode ? { code: accountCode, name: record[side.accountNameKey] || record.accountName || accountCode } : undefined,
    ...(record ? { paymentType: getLocalPaymentType(record.paymentType), serverPaymentType: record.paymentType } : paidBy('Cheque')),
    accountItems: lines.length ? lines : [getDefaultItem()],
    calculates: !record,
    date: dayOf(record?.documentDate) ?? getMaxOfTodayOrBBDate(),
    desc: record?.memo ?? '',
    refDesc: record?.referenceNumber ?? '',
    refDate: dayOf(record?.referenceDate),
    currencyCode: record?.currency || getCurrencyCode(),
    exchangeRate: record?.exchangeRate || 1,
    customField: record?.customField ?? [],
    unitPriceGstInclusive,
  };
}

/**
 * Makes a form line from a stored one and keeps the stored line beside it, so that saving can send
 * back the fields that the form doesn't show.
 */
function prepareForEdit(stored: PaymentLine, inclusive: boolean): ExpenseDepositLine {
  const [amount, taxAmount] = [toAmount(stored.paymentAmount), toAmount(stored.taxAmount)];
  // The rate that the amounts imply is a share of the amount before tax. With tax included, 110
  // with a tax of 10 leaves 100 and gives 10%; with tax on top, 100 with a tax of 10 gives 10%
  // too. Where nothing is left before tax, the rate is 0 instead of a division by zero.
  const beforeTax = inclusive ? amount - taxAmount : amount;
  return {
    stored,
    id: stored.id,
    _localId: newLocalId(),
    accountCode: stored.documentCode,
    accountName: stored.accountName,
    amount,
    paymentAmount: amount,
    taxCode: stored.taxCode,
    taxName: stored.taxName ?? stored.taxCode ?? undefined,
    // A tax that couldn't be looked up has the rate that the amounts imply.
    taxRate: stored.taxRate ?? (beforeTax ? (taxAmount / beforeTax) * 100 : 0),
    taxAmount,
    totalAmount: getTotalAmount(stored, inclusive),
  };
}

/** The lines with their taxes and totals, and what they come to. */
export function totalsOf({ accountItems, calculates, unitPriceGstInclusive, payee }: ExpenseDepositFormData): Totals {
  const shippingAddressOrg = chosenAddress(TokenManager.shared().getSelectedTenant()?.shippingAddresses);
  // Gives false while calculates is off. That, or a calculator that returns nothing, leads to the
  // sums below.
  const calculated = calculates && getTaxCalculator().computeExpenseDepositItems(accountItems, { unitPriceGstInclusive, contact: payee, shippingAddressOrg });
  if (calculated) return calculated;
  // Adds up the totals and taxes that the lines carry, without applying a rate. Lines of 110 and
  // 50 give 160, even if the first one's tax has another rate today.
  const sum = (key: 'totalAmount' | 'taxAmount') => roundToScale(sumOf(accountItems, (line) => line[key]));
  return { accountItems, summary: { totalAmount: sum('totalAmount'), taxAmount: sum('taxAmount') } };
}
