import { PaymentStringType } from '@/core/constants/AppModules';
import { hasWHTOption } from '@/core/format/countryFeatures';
import { asDay, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode, roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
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
   * A choice keeps the rate that the document's currency had then (`documentRate`), by which the amounts that show were worked
   * out. Today's may change while the form is open.
   */
  currencyItem: { currencyCode: string; exchangeRate: number; paidAt?: number; documentRate?: number };
  account?: AccountName;
  whtApplicable: boolean;
  hasReferenceDate: boolean;
  referenceDate: Date;
  referenceNumber: string;
  /** The payment that is being edited, as it is stored. */
  stored?: PaymentRecord;
  allocation?: { paymentAmount: number; exchangeRate: number; others: PaymentLine[] };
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

type Priced = Pick<PaymentValues, 'currencyItem' | 'stored' | 'allocation'>;

/** An amount in the document's currency, in that of the payment. The way through the organisation's rounds twice, which must not change what stays in its own. */
function inPaymentCurrency(document: BusinessDocument, amount: number, { currencyItem }: Priced) {
  const { currencyCode, exchangeRate, paidAt, documentRate = getExchangeRate(document) } = currencyItem;
  if (paidAt || currencyCode === currencyOf(document)) return roundToScale(amount / (paidAt || 1));
  return CurrencyUtils.convert(amount, documentRate, exchangeRate);
}

const dueOn = ({ dueAmount }: BusinessDocument) => Math.max(0, toAmount(dueAmount));

export const getOutstandingInSelectedCurrency = (document: BusinessDocument, values: Priced) => inPaymentCurrency(document, dueOn(document), values);

/** What the stored payment has settled of the document, in the document's currency: it can be settled anew. */
const getSettled = ({ allocation }: Pick<PaymentValues, 'allocation'>) => (allocation ? allocation.paymentAmount * allocation.exchangeRate : 0);

/** The whole payment, as long as it stays in its currency. In another one it is worth what it has settled. */
const getStoredAmount = (document: BusinessDocument, values: Priced) =>
  values.stored && values.currencyItem.currencyCode === currencyOf(values.stored)
    ? toAmount(values.stored.amount)
    : inPaymentCurrency(document, getSettled(values), values);

/** An edited payment can be raised by what is still due. */
export function getMaxAllowedAmount(document: BusinessDocument, values: Priced) {
  if (values.stored && values.currencyItem.paidAt) return roundToScale(getOutstandingInSelectedCurrency(document, values) + toAmount(values.stored.amount));
  return inPaymentCurrency(document, dueOn(document) + getSettled(values), values);
}

/** It settles other documents too, or is booked with a rest that settles none. */
export const isSharedOut = ({ stored, allocation }: Pick<PaymentValues, 'stored' | 'allocation'>) =>
  !!allocation && (allocation.others.length > 0 || roundToScale(allocation.paymentAmount - toAmount(stored?.amount)) !== 0);

/** What of the payment settles the document: all, or as much more or less than before as the whole payment is. */
export const getAllocatedAmount = ({ amount, stored, allocation }: Pick<PaymentValues, 'amount' | 'stored' | 'allocation'>) =>
  allocation && isSharedOut({ stored, allocation }) ? roundToScale(allocation.paymentAmount + toAmount(amount) - toAmount(stored?.amount)) : toAmount(amount);

/** What the form fills in: all that is due, or what the stored payment is worth. */
export function offeredAmount(document: BusinessDocument, values: Priced) {
  const amount = values.stored ? getStoredAmount(document, values) : getOutstandingInSelectedCurrency(document, values);
  return amount ? String(amount) : '';
}

const priced = (document: BusinessDocument, values: Priced) => ({ ...values, amount: offeredAmount(document, values) });

/** How a stored payment settles the document, and the lines by which it settles others. */
function allocationOf({ side }: PaymentDesign, document: BusinessDocument, stored: PaymentRecord) {
  const lines = stored[side.linesKey] ?? [];
  const own = lines.find(({ documentCode }) => documentCode === document[side.settles.codeKey]);
  const others = lines.filter((line) => line !== own);
  const item = { currencyCode: currencyOf(stored), exchangeRate: getExchangeRate(document, stored) };
  return {
    paymentAmount: own?.paymentAmount ?? others.reduce((rest, line) => rest - toAmount(line.paymentAmount), toAmount(stored.amount)),
    exchangeRate: own?.exchangeRate || getAllocationRate(document, item),
    others,
  };
}

/** What a stored payment has settled of the document, in the document's currency. */
export const settledBy = (design: PaymentDesign, document: BusinessDocument, stored: PaymentRecord) =>
  getSettled({ allocation: allocationOf(design, document, stored) });

/** A new payment of all that is due, or the stored one. */
export function startValues(design: PaymentDesign, document: BusinessDocument, stored?: PaymentRecord): PaymentValues {
  const accountCode = stored?.[design.side.accountKey]?.trim();
  const allocation = stored && allocationOf(design, document, stored);
  const currencyItem = { currencyCode: currencyOf(stored ?? document), exchangeRate: getExchangeRate(document, stored), paidAt: allocation?.exchangeRate };
  return {
    ...priced(document, { stored, allocation, currencyItem }),
    paymentType: paymentMethodOf(stored?.paymentType) ?? 'Cheque',
    date: asDay(stored?.documentDate?.slice(0, 10)),
    // The code stands for the name until that has been looked up.
    account: accountCode ? { code: accountCode, name: accountCode } : undefined,
    whtApplicable: !!stored?.whtApplicable,
    hasReferenceDate: true,
    referenceDate: asDay(stored?.referenceDate?.slice(0, 10)),
    referenceNumber: stored?.referenceNumber ?? '',
  };
}

/** A rate alone leaves a typed amount and the account as they are. Accounts have a currency, so with another one the account has to be picked again. */
export function inCurrency(document: BusinessDocument, values: PaymentValues, chosen: ChosenCurrency): Partial<PaymentValues> {
  const { stored, allocation, currencyItem, amount } = values;
  const item = { ...chosen, currencyCode: chosen.currencyCode ?? currencyItem.currencyCode, documentRate: getExchangeRate(document) };
  const now = { stored, allocation, currencyItem: item };
  if (item.currencyCode !== currencyItem.currencyCode) return { ...priced(document, now), account: undefined };
  return amount === offeredAmount(document, values) ? priced(document, now) : now;
}

export const paidBy = (paymentType: PaymentMethod): Partial<PaymentValues> => ({
  paymentType,
  ...(paymentType !== 'Cash' && { hasReferenceDate: paymentType === 'Cheque' }),
});

/** Units of the document's currency for one of the payment's: one between equals, whatever rate was typed for the payment. */
function getAllocationRate(document: BusinessDocument, currencyItem: PaymentValues['currencyItem']) {
  const { currencyCode, exchangeRate, paidAt, documentRate = getExchangeRate(document) } = currencyItem;
  if (paidAt) return paidAt;
  return currencyCode === currencyOf(document) ? 1 : CurrencyUtils.convertExchangeRate(exchangeRate, documentRate);
}

/** What one unit of the payment's currency is worth. No amount that shows hangs on the rate until a currency is chosen. */
const getWorthOfOne = (document: BusinessDocument, { currencyItem, stored }: Priced) =>
  (currencyItem.paidAt && stored?.exchangeRate) ||
  CurrencyUtils.worthOfOne(currencyItem.documentRate ? currencyItem.exchangeRate : getExchangeRate(document, stored));

/** For the chooser: the currency, and the rate at which the payment was made or is to be booked. */
export const chooserParams = (document: BusinessDocument, values: Priced) => ({
  docCurrency: values.currencyItem.currencyCode,
  exchangeRate: 1 / getWorthOfOne(document, values),
});

/** What the document has left to pay once this payment is saved, in its own currency. */
export const getDueAfterwards = (document: BusinessDocument, values: PaymentValues) =>
  roundToScale((getMaxAllowedAmount(document, values) - toAmount(values.amount)) * getAllocationRate(document, values.currencyItem));

export function paymentBody(design: PaymentDesign, document: BusinessDocument, values: PaymentValues, code?: string): PaymentRecord {
  const { accountKey, linesKey, settles } = design.side;
  const { stored, currencyItem } = values;
  const allocation = {
    documentType: settles.documentType,
    documentCode: document[settles.codeKey],
    description: design.allocationText,
    exchangeRate: getAllocationRate(document, currencyItem),
    paymentAmount: getAllocatedAmount(values),
  };
  return {
    code: stored && code,
    id: stored?.id,
    contactCode: document.contactCode,
    currency: currencyItem.currencyCode,
    exchangeRate: getWorthOfOne(document, values),
    referenceNumber: values.referenceNumber,
    amount: toAmount(values.amount),
    contactName: document.contact?.name ?? undefined,
    [accountKey]: values.account?.code,
    referenceDate: values.hasReferenceDate || design.sendsHiddenReferenceDate ? getDateInYYYYMMDDFormat(values.referenceDate) : undefined,
    documentDate: getDateInYYYYMMDDFormat(values.date),
    paymentType: PaymentStringType[values.paymentType],
    [linesKey]: [allocation, ...(values.allocation?.others ?? [])],
    jeCode: stored?.jeCode,
    whtApplicable: hasWHTOption() ? values.whtApplicable : undefined,
  };
}
