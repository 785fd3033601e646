import { PaymentStringType } from '@/core/constants/AppModules';
import { hasWHTOption } from '@/core/format/countryFeatures';
import { stringToDate, toServerFormat_YYYY_MM_DD } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode, roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { ChosenCurrency } from '@/features/settings/data/ChosenCurrency';
import { type PaymentMethod, paymentMethodOf } from '../data/paymentTypes';
import type { PaymentDesign } from './paymentDesigns';

export interface PaymentValues {
  amount: string;
  paymentType: PaymentMethod;
  date: Date;
  /**
   * The rate is the number of its units for one of the organisation's. A stored payment keeps the one that it was `paidAt`,
   * in units of the document's currency, until the user chooses anew: an edit on another day would change what it has settled.
   */
  currencyItem: { currencyCode: string; exchangeRate: number; paidAt?: number };
  account?: AccountName;
  whtApplicable: boolean;
  hasReferenceDate: boolean;
  referenceDate: Date;
  referenceNumber: string;
  /** The payment that is being edited, as it is stored. */
  stored?: PaymentRecord;
}

const currencyOf = ({ currency }: BusinessDocument | PaymentRecord) => currency || getCurrencyCode();

/** Today's rate. A currency that is no longer active keeps that of the document, or that of the payment, which is stored the other way round. */
function getExchangeRate(document: BusinessDocument, payment?: PaymentRecord) {
  const code = currencyOf(payment ?? document);
  const currencies = CurrencyManager.getCurrencyInstance().currencyConfig();
  const configured = toAmount(currencies.find(({ currencyCode }) => currencyCode === code)?.currencyExchangeRate);
  if (configured) return configured;
  if (code === currencyOf(document)) return document.exchangeRate || 1;
  return code === getCurrencyCode() ? 1 : 1 / (payment?.exchangeRate || 1);
}

/** The way through the organisation's currency rounds twice, which must not change an amount that stays in its own. */
const converted = (amount: number, from: number, to: number) => (from === to ? roundToScale(amount) : CurrencyUtils.convert(amount, from, to));

type Priced = Pick<PaymentValues, 'currencyItem' | 'stored'>;

export function getOutstandingInSelectedCurrency(document: BusinessDocument, { currencyItem: { exchangeRate, paidAt } }: Priced) {
  const due = Math.max(0, toAmount(document.dueAmount));
  return paidAt ? roundToScale(due / paidAt) : converted(due, getExchangeRate(document), exchangeRate);
}

const getStoredAmount = (document: BusinessDocument, { currencyItem, stored }: Priced) =>
  stored ? converted(toAmount(stored.amount), getExchangeRate(document, stored), currencyItem.exchangeRate) : 0;

/** An edited payment can be raised by what is still due. */
export const getMaxAllowedAmount = (document: BusinessDocument, values: Priced) =>
  roundToScale(getOutstandingInSelectedCurrency(document, values) + getStoredAmount(document, values));

function priced(document: BusinessDocument, values: Priced) {
  const amount = values.stored ? getStoredAmount(document, values) : getOutstandingInSelectedCurrency(document, values);
  return { ...values, amount: amount ? String(amount) : '' };
}

/** A new payment of all that is due, or the stored one. */
export function startValues({ side }: PaymentDesign, document: BusinessDocument, stored?: PaymentRecord): PaymentValues {
  const accountCode = stored?.[side.accountKey]?.trim();
  const paidAt = stored?.[side.linesKey]?.find(({ documentCode }) => documentCode === document[side.settles.codeKey])?.exchangeRate;
  const currencyItem = { currencyCode: currencyOf(stored ?? document), exchangeRate: getExchangeRate(document, stored), paidAt };
  return {
    ...priced(document, { stored, currencyItem }),
    paymentType: paymentMethodOf(stored?.paymentType) ?? 'Cheque',
    date: stringToDate(stored?.documentDate || new Date()),
    // The code stands for the name until that has been looked up.
    account: accountCode ? { code: accountCode, name: accountCode } : undefined,
    whtApplicable: !!stored?.whtApplicable,
    hasReferenceDate: true,
    referenceDate: stringToDate(stored?.referenceDate || new Date()),
    referenceNumber: stored?.referenceNumber ?? '',
  };
}

/** Accounts have a currency, so the account has to be picked again. */
export function inCurrency(document: BusinessDocument, { stored, currencyItem }: PaymentValues, chosen: ChosenCurrency): Partial<PaymentValues> {
  return { ...priced(document, { stored, currencyItem: { ...chosen, currencyCode: chosen.currencyCode ?? currencyItem.currencyCode } }), account: undefined };
}

export const paidBy = (paymentType: PaymentMethod): Partial<PaymentValues> => ({
  paymentType,
  ...(paymentType !== 'Cash' && { hasReferenceDate: paymentType === 'Cheque' }),
});

/** Units of the document's currency for one of the payment's. */
function getAllocationRate(document: BusinessDocument, { currencyItem: { exchangeRate, paidAt } }: PaymentValues) {
  if (paidAt) return paidAt;
  const documentRate = getExchangeRate(document);
  return exchangeRate === documentRate ? 1 : CurrencyUtils.convertExchangeRate(exchangeRate, documentRate);
}

/** What the document has left to pay once this payment is saved, in its own currency. */
export const getDueAfterwards = (document: BusinessDocument, values: PaymentValues) =>
  roundToScale((getMaxAllowedAmount(document, values) - toAmount(values.amount)) * getAllocationRate(document, values));

export function paymentBody(design: PaymentDesign, document: BusinessDocument, values: PaymentValues, code?: string): PaymentRecord {
  const { accountKey, linesKey, settles } = design.side;
  const { stored, currencyItem } = values;
  const amount = toAmount(values.amount);
  const allocation = {
    documentType: settles.documentType,
    documentCode: document[settles.codeKey],
    description: design.allocationText,
    exchangeRate: getAllocationRate(document, values),
    paymentAmount: amount,
  };
  return {
    code: stored && code,
    id: stored?.id,
    contactCode: document.contactCode,
    currency: currencyItem.currencyCode,
    // Rounded, a currency of very small units would be worth nothing.
    exchangeRate:
      (currencyItem.paidAt && stored?.exchangeRate) || CurrencyUtils.relativeExchangeRate(currencyItem.exchangeRate) || 1 / currencyItem.exchangeRate,
    referenceNumber: values.referenceNumber,
    amount,
    contactName: document.contact?.name ?? undefined,
    [accountKey]: values.account?.code,
    referenceDate: values.hasReferenceDate || design.sendsHiddenReferenceDate ? toServerFormat_YYYY_MM_DD(values.referenceDate) : undefined,
    documentDate: toServerFormat_YYYY_MM_DD(values.date),
    paymentType: PaymentStringType[values.paymentType],
    [linesKey]: [allocation],
    jeCode: stored?.jeCode,
    whtApplicable: hasWHTOption() ? values.whtApplicable : undefined,
  };
}
