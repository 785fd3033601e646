/*
 * Describes a manual journal entry to the common form: how a stored one becomes editable lines,
 * what must hold before it is saved, and which body goes to the server. The draft keeps debit and
 * credit lines in separate lists, in the journal's own currency, and `body` joins them again.
 * Stored amounts are in the organisation's currency, so `open` converts them by the journal's
 * rate. That same rate is sent back with the lines.
 */
import { asDay, getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode, isMultiCurrencyEnabled, roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { Side } from '../data/accounts';
import { JournalEntryType, type JournalLine, splitLines, totalOf } from '../data/journals/JournalEntry';
import { type CommonDraft, type JournalFormDesign, plainJournal } from './design';

/** The key stays with a line while others are removed. */
export interface DraftLine extends JournalLine {
  key: number;
}

export interface EntryDraft extends CommonDraft, Record<Side, DraftLine[]> {
  currency: string;
  exchangeRate: number;
}

/**
 * Shared by all entry forms and only counted up, so a key is not used again after its line is
 * removed.
 */
let lastKey = 0;
export const emptyLine = (cdType: Side): DraftLine => ({ key: ++lastKey, id: null, cdType, amount: 0 });

/**
 * Rounded before it is compared with zero: 0.1 + 0.2 against 0.3 leaves a tiny remainder in
 * floating point, which would otherwise block a balanced entry. The sign is dropped, so 100
 * against 80 and 80 against 100 both give 20.
 */
export const unbalancedAmountOf = ({ DEBIT, CREDIT }: EntryDraft) => Math.abs(roundToScale(totalOf(DEBIT) - totalOf(CREDIT)));

const newEntry = {
  ...plainJournal,
  type: JournalEntryType.MANUAL_JE,
  id: null,
  jeCode: null,
  contactCode: null,
  nextJEDate: null,
  documentCode: null,
  journalCnDn: null,
  journalEntryRecurringDto: null,
  parentJeId: null,
  reverseJeId: null,
  fromAccount: null,
  toAccount: null,
  transferType: null,
  transferNumber: null,
  chequeDate: null,
};

/**
 * The order decides which message wins: missing amounts are reported before missing accounts.
 */
const needed = [
  { field: 'amount', both: 'please_enter_amount', debit: 'please_enter_debit_amount', credit: 'please_enter_credit_amount' },
  { field: 'accountName', both: 'please_enter_accounts', debit: 'please_enter_debit_account', credit: 'please_enter_credit_account' },
] as const;

export const entryDesign: JournalFormDesign<EntryDraft> = {
  title: 'je_normal',
  finishType: 'Normal',
  logsSave: true,
  showsWhileLoading: true,

  open(stored) {
    // A missing rate and a rate of 0 both count as 1, which leaves amounts as they are.
    const exchangeRate = stored?.currencyExchangeRate || 1;
    // The rate goes back with the lines, so it applies also where multi-currency has since been switched off.
    const converts = isMultiCurrencyEnabled() || exchangeRate !== 1;
    const typed = (amount: number) => (converts ? CurrencyUtils.convertFromBase(amount, exchangeRate) : amount);
    const lines = stored?.lineItems?.map((line) => ({ ...line, key: ++lastKey, amount: typed(line.amount ?? 0) }));
    return {
      ...splitLines(lines ?? [emptyLine('DEBIT'), emptyLine('CREDIT')]),
      date: asDay(stored?.jeDate),
      memo: stored ? stored.memo : '',
      customField: stored?.customField ?? [],
      currency: stored?.currency || getCurrencyCode(),
      exchangeRate,
    };
  },

  problem(draft) {
    if (unbalancedAmountOf(draft)) return strings('debit_credit_amount_should_be_same');
    for (const { field, both, debit, credit } of needed) {
      // An amount of 0 counts as missing. A new entry has 0 on both sides, so it passes the
      // balance check above and is stopped here with the message for both.
      const [inDebit, inCredit] = [draft.DEBIT, draft.CREDIT].map((lines) => lines.some((line) => !line[field]));
      if (inDebit) return strings(inCredit ? both : debit);
      if (inCredit) return strings(credit);
    }
  },

  budget({ jeDate, jeCode, lineItems, customField }, definitions) {
    // Of the custom fields, only those defined as a dropdown are sent to the budgets. With none
    // left, `customField` is omitted from the question altogether.
    const chosen = (customField ?? []).filter((input) => definitions.some(({ code, fieldType }) => code === input.code && fieldType === 'DROPDOWN'));
    return {
      documentDate: jeDate ?? '',
      jeCode,
      data: splitLines(lineItems).DEBIT.map(({ accountCode, amount }) => ({ accountCode: accountCode ?? undefined, amount: Number(amount ?? 0) })),
      ...(chosen.length > 0 && { customField: Object.fromEntries(chosen.map(({ code, value }) => [String(code), value])) }),
    };
  },

  // Starting from the stored journal preserves fields that the form does not show. `key` exists
  // for the draft alone and is taken off each line.
  body: ({ date, memo, customField, currency, exchangeRate, DEBIT, CREDIT }, stored) => ({
    ...(stored ?? newEntry),
    jeDate: getDateInDDMMYYYYFormat(date),
    memo,
    customField,
    currency,
    currencyExchangeRate: exchangeRate,
    lineItems: [...CREDIT, ...DEBIT].map(({ key: _key, ...line }) => line),
  }),

  rateOf: (body) => body.currencyExchangeRate,
};
