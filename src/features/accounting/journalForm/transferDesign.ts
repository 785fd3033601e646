/*
 * Describes a fund transfer to the common form: opening a stored one, checking it, and building
 * its body with all the rates between the paying, the receiving and the organisation's currency.
 * Rates come from the session's currency settings through `ratio`, and `ratesOf` decides for an
 * edit which stored ones stay. `open` and `body` have to agree on the order of the two lines, the
 * receiving account first. Account ids and currencies travel beside the lines, not in them.
 */
import { PaymentStringType } from '@/core/constants/AppModules';
import { asDay, getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { type JournalEntry, JournalEntryType, type JournalLine } from '../data/journals/JournalEntry';
import { type CommonDraft, type JournalFormDesign, plainJournal } from './design';

const paymentTypes = ['Cheque', 'Bank_Transfer', 'Cash'] as const;

/** A picked account, or what a stored transfer tells of one. */
export interface TransferAccount {
  id?: number | null;
  code?: string | null;
  name?: string | null;
  description?: string | null;
  currency?: string | null;
  accountGroup?: string | null;
}

export interface TransferDraft extends CommonDraft {
  fromAccount?: TransferAccount;
  toAccount?: TransferAccount;
  /**
   * Text once typed, a number when opened from a stored transfer, and an empty string while
   * nothing has been entered.
   */
  amount: string | number;
  paymentType: (typeof paymentTypes)[number];
  referenceNumber?: string | null;
  referenceDate: Date;
  showsType: boolean;
  showsReference: boolean;
  showsReferenceDate: boolean;
}

/**
 * Without a line there is no account, even if the id is known, so `problem` asks for it again.
 */
const accountOf = (line?: JournalLine, id?: number | null, currency?: string | null): TransferAccount | undefined =>
  line && { id, currency, code: line.accountCode, name: line.accountName, description: line.description };

const configuredOf = (code?: string | null) =>
  CurrencyManager.getCurrencyInstance()
    .currencyConfig()
    .find(({ currencyCode }) => currencyCode === code);

/** One that the organisation uses, though nobody has set its rate. */
const isUnrated = (code?: string | null) => configuredOf(code)?.currencyExchangeRate === 0;

/** Units of one currency for one of the other; null where either has no rate. */
function ratio(one?: string | null, other?: string | null) {
  // A missing rate or one of 0 ends in null, which also avoids a division by zero. With 80
  // configured for `one` and 2 for `other` the result is 40.
  const [dividend, divisor] = [one, other].map((code) => configuredOf(code)?.currencyExchangeRate);
  return dividend && divisor ? CurrencyUtils.convertExchangeRate(divisor, dividend) : null;
}

/**
 * The order matters: `ratesOf` takes the first two as those between the paying currency and the
 * organisation's, which do not depend on the receiving account.
 */
const rateNames = ['exchangeRate', 'baseExchangeRate', 'toExchangeRate', 'bankToBaseExchangeRate', 'currencyExchangeRate'] as const;

/** Today's rates. An edit keeps the stored ones, so that it moves no money; those of another receiving currency are new. */
function ratesOf({ currency: from }: TransferAccount, { currency: to }: TransferAccount, stored?: JournalEntry) {
  const base = getCurrencyCode();
  const rates: Record<(typeof rateNames)[number], number | null> = {
    exchangeRate: ratio(from, base),
    baseExchangeRate: ratio(base, from),
    toExchangeRate: ratio(to, base),
    bankToBaseExchangeRate: ratio(base, to),
    currencyExchangeRate: ratio(to, from),
  };
  // A new transfer uses the configured rates as they are.
  if (!stored) return rates;
  const isOtherCurrency = to !== stored.toBankCurrency;
  // With the same receiving currency all five stored rates are kept, otherwise the first two. A
  // rate that was stored empty falls back to today's.
  for (const name of isOtherCurrency ? rateNames.slice(0, 2) : rateNames) rates[name] = stored[name] ?? rates[name];
  const { exchangeRate, toExchangeRate } = rates;
  // The cross rate computed above rests on today's rate for the paying currency, so it is made
  // again from the one that was kept. A kept `exchangeRate` of 2 and a new `toExchangeRate` of 6
  // give 3.
  if (isOtherCurrency && exchangeRate && toExchangeRate) rates.currencyExchangeRate = CurrencyUtils.convertExchangeRate(exchangeRate, toExchangeRate);
  return rates;
}

export const transferDesign: JournalFormDesign<TransferDraft> = {
  title: 'je_fund_transfer',
  finishType: 'Fund Xfer',
  logsSave: false,
  showsWhileLoading: false,

  open(stored) {
    // The same order as `lineItems` in `body`: reversing one without the other would swap the
    // accounts on each edit.
    const [to, from] = stored?.lineItems ?? [];
    return {
      date: asDay(stored?.jeDate),
      memo: stored?.memo,
      customField: stored?.customField ?? [],
      fromAccount: accountOf(from, stored?.fromAccount, stored?.fromBankCurrency),
      toAccount: accountOf(to, stored?.toAccount, stored?.toBankCurrency),
      amount: stored ? (stored.amount ?? CurrencyUtils.convertFromBase(to?.amount ?? 0, stored.exchangeRate ?? 1)) : '',
      paymentType: paymentTypes.find((type) => PaymentStringType[type] === stored?.transferType) ?? 'Cheque',
      referenceNumber: stored?.transferNumber,
      referenceDate: asDay(stored?.chequeDate),
      showsType: !!stored,
      showsReference: !!stored,
      showsReferenceDate: false,
    };
  },

  // Follows the rows from top to bottom, then compares the accounts and looks at their rates. A
  // reference of blanks counts as missing, and a hidden one is not asked for. The last check names
  // the first currency whose configured rate is exactly 0; a currency that is not configured at
  // all passes it.
  problem({ fromAccount, toAccount, showsReference, paymentType, referenceNumber, amount }) {
    if (!fromAccount) return strings('select_pay_from_account');
    if (showsReference && paymentType !== 'Cash' && !referenceNumber?.trim()) return strings('Please add reference number');
    if (!toAccount) return strings('select_to_account');
    if (amount === '') return strings('please_enter_amount');
    if (toAccount.code === fromAccount.code) return strings('different_account_alert');
    const currency = [fromAccount, toAccount].map((account) => account.currency).find(isUnrated);
    return currency ? strings('no_exchange_rate', { currency }) : undefined;
  },

  // An account without a currency needs no rate, nor does one in the organisation's own.
  needsRates: ({ fromAccount, toAccount }) => [fromAccount, toAccount].some((account) => account?.currency && account.currency !== getCurrencyCode()),

  // The empty defaults satisfy the types; before a save, `problem` has already refused a draft
  // that lacks an account.
  body({ date, memo, customField, fromAccount: from = {}, toAccount: to = {}, amount, paymentType, referenceNumber, referenceDate }, stored) {
    const jeDate = getDateInDDMMYYYYFormat(date);
    // Both lines carry the amount as entered, in the paying currency; the conversion is left to
    // the rates in the body.
    const line = ({ code, name, description }: TransferAccount, cdType: string) => ({ accountCode: code, accountName: name, description, amount, cdType });
    return {
      ...plainJournal,
      type: JournalEntryType.BANK_TRANSFER,
      id: stored?.id ?? null,
      jeCode: stored?.jeCode ?? null,
      jeDate,
      transferDate: jeDate,
      memo,
      customField,
      recurringStatus: null,
      chequePrinted: false,
      bankTransferExchangeRate: null,
      foreignBankToBaseExchangeRate: null,
      fromAccount: from.id,
      fromBankCurrency: from.currency,
      toAccount: to.id,
      toBankCurrency: to.currency,
      currency: stored ? stored.currency : from.currency,
      ...ratesOf(from, to, stored),
      amount,
      // The server books by `fromAccount` and `toAccount`, and wants the sides of the lines this way round.
      lineItems: [line(to, 'CREDIT'), line(from, 'DEBIT')],
      transferType: PaymentStringType[paymentType],
      transferNumber: referenceNumber,
      chequeDate: getDateInDDMMYYYYFormat(referenceDate),
    };
  },

  // The paying currency's rate to the organisation's, as the lines are in the paying currency. At
  // a rate of 2, a line of 100 becomes 50 in `asStored`; a null rate leaves it at 100.
  rateOf: (body) => body.exchangeRate,
};
